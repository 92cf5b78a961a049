/*
 * Shows one trigger as a line of text, in one of three forms: a manual launch if there is no
 * trigger, a time with its repetition or date, or a change of a device or feature. Everything is
 * derived from the trigger input through computed signals, so a new trigger updates the whole
 * line. For a change, the text comes from the option that matches the stored property and edge,
 * and falls back to all options on that property if none matches.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { EDGES } from '../../../../theme/box-words';
import { propertyName2CamelCase } from '../../services-api/items/item-properties';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { FormatValuePipe } from '../../tavrino/format/format-pipes';
import { ElementLineComponent } from '../rows/element-line.component';
import { RowSubject, sentence } from '../rows/row-subject';
import { SequenceTrigger, featureOf, isAboutDevice } from '../sequence-elements';
import { ICONS, isTimeTrigger, momentOf } from './time/time-trigger';
import { TimeWordsService } from './time/time-words.service';

/** The content of a trigger's row in the editor. */
@Component({
  selector: 'sq-sequence-device-triggers-line',
  imports: [ElementLineComponent, FormatValuePipe, RoundButtonComponent, TranslatePipe],
  template: `
    @if (!trigger()) {
      <span class="tn-row-text">{{ 'SEQUENCES.MANUAL_LAUNCH' | translate }}</span>
    } @else if (time(); as time) {
      <span class="tn-small-tile" inert
        ><tn-round-button [icon]="time.icon" [clickable]="false"
      /></span>
      <span class="tn-row-text">
        <b>{{ time.repetition || (time.date | formatValue) }}</b>&ngsp;<span class="words">{{
          time.label
        }}</span>
      </span>
    } @else {
      <sq-element-line kind="TRIGGER" [subject]="subject" [icon]="icon()" [text]="text()" />
    }
  `,
  styleUrl: '../rows/row.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceDeviceTriggersLineComponent {
  /**
   * Left out for the row that stands for starting the sequence by hand.
   */
  readonly trigger = input<SequenceTrigger>();

  /**
   * The arrow function reads the translate service when it is called, not when the field is set
   * up.
   */
  private readonly say = (key: string) => this.translate.instant(key) as string;
  /** Other clients store names with dots. */
  private readonly configuration = computed(() => {
    const configuration = this.trigger()?.configuration;
    // Spreading a missing configuration gives an empty object, so readers of this signal need no
    // check for a missing trigger; the property is then derived from an empty string.
    return { ...configuration, property: propertyName2CamelCase(configuration?.property ?? '') };
  });

  /**
   * A device id is given only for triggers about a device; for others it stays undefined and the
   * feature has to identify the subject. The suffix is the one that the options page appends to
   * the subject when it stores a trigger's type.
   */
  protected readonly subject = new RowSubject(
    computed(() => {
      const trigger = this.trigger();
      return {
        deviceId: trigger && isAboutDevice(trigger) ? this.configuration().uid : undefined,
        feature: featureOf(trigger, '_CHANGED'),
      };
    }),
  );

  /**
   * Undefined for triggers that don't depend on time, which makes the template fall through to the
   * element line.
   */
  protected readonly time = computed(() => {
    const [trigger, configuration] = [this.trigger(), this.configuration()];
    if (!trigger || !isTimeTrigger(trigger)) return undefined;
    return {
      icon: ICONS[momentOf(configuration).mode],
      date: configuration.date,
      repetition: this.timeWords.getRepetitionLabel(trigger),
      label: this.timeWords.getTimeLabel(configuration),
    };
  });

  protected readonly icon = computed(() =>
    this.subject.icon(this.configuration().property, this.configuration().thresholdValue),
  );

  /**
   * The order of the checks matters: no matching option, then no threshold, then a boolean, then a
   * named mode, and last a plain value with its unit.
   */
  protected readonly text = computed(() => {
    const { edgeOperator, thresholdValue: value } = this.configuration();
    const option = this.option();
    if (!option) return this.anyChange();
    const { label, description, modes, format } = option;
    const words = this.say(description ?? `SEQUENCES.OPERATIONS.TRIGGER.${label}`);
    // An edge without a threshold is complete as it is, so "any value" is added only if there is
    // no edge either. The threshold "0" is a non-empty string and doesn't end here.
    if (!value) return sentence(words, !edgeOperator && this.say('SEQUENCES.TRIGGERS.ANY_VALUE'));
    // For a boolean property, the label already contains the value
    if (value === 'true' || value === 'false') return words;
    // A value that stands for a mode is shown by the mode's label instead of the raw value.
    const mode = modes?.find((one) => one.value === value);
    return sentence(words, mode ? this.say(mode.label) : this.subject.withUnit(value, format));
  });

  constructor(
    private readonly translate: TranslateService,
    private readonly timeWords: TimeWordsService,
  ) {}

  /**
   * First looks for an option with the same edge, where a missing edge equals an empty one. If
   * that fails, a boolean threshold implies the edge: "true" without an edge finds the option for
   * the rising edge. A threshold such as "21" implies none, so the result can be undefined.
   */
  private option() {
    const { edgeOperator, thresholdValue } = this.configuration();
    const flagEdge = { true: EDGES.RISING, false: EDGES.FALLING }[thresholdValue ?? ''];
    const options = this.optionsOnProperty();
    return (
      options.find((option) => (option.edgeOperator ?? '') === (edgeOperator ?? '')) ??
      (flagEdge && options.find((option) => option.edgeOperator === flagEdge))
    );
  }

  private optionsOnProperty() {
    return this.subject
      .options('triggers', this.configuration().property)
      .map(({ parameters }) => parameters);
  }

  /** The text for triggers of other clients that fire on each change: "Turns on / Turns off". */
  private anyChange(): string {
    // Options with a format take their text from the property's name: "humidity" gives
    // SEQUENCES.OPERATIONS.CONDITION.MAIN.HUMIDITY. The others use their own label.
    const words = this.optionsOnProperty().map(({ label, format, property }) =>
      this.say(
        `SEQUENCES.OPERATIONS.${format ? `CONDITION.MAIN.${property.toUpperCase()}` : `TRIGGER.${label}`}`,
      ),
    );
    // The set drops repeated words and keeps the order of the options. Without options, the text
    // is empty.
    return [...new Set(words)].join(' / ');
  }
}
