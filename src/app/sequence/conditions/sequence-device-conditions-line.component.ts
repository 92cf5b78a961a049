import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { OptionEntry } from '../../../../theme/theme';
import { VALUE_TYPE } from '../../services-api/sequences/sequence.constants';
import { parseList } from '../../utils/parse-list';
import { ElementLineComponent } from '../rows/element-line.component';
import { RowSubject, featureOf, sentence } from '../rows/row-subject';
import { ConditionWithInformation } from '../sequence-elements';
import { findCondition } from './find-condition';

/** A condition on a device or a feature in plain words: the inside of its row in the editor. */
@Component({
  selector: 'sq-sequence-device-conditions-line',
  imports: [ElementLineComponent],
  template: `
    @if (subject.deviceId() || subject.feature()) {
      <sq-element-line [subject]="subject" [icon]="icon()" [text]="text()" />
    }
  `,
  styles: ':host { display: contents }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceDeviceConditionsLineComponent {
  readonly conditionWithInformation = input.required<ConditionWithInformation>();

  private readonly translate = inject(TranslateService);
  private readonly configuration = computed(
    () => this.conditionWithInformation().condition.configuration,
  );

  protected readonly subject = new RowSubject(
    computed(() => {
      const { condition, uid } = this.conditionWithInformation();
      return {
        deviceId: condition.type === 'DEVICE_CONDITION' ? uid : undefined,
        feature: featureOf(condition, '_CONDITION'),
      };
    }),
  );

  protected readonly icon = computed(() =>
    this.subject.icon(this.configuration().property, this.configuration().value),
  );

  protected readonly text = computed(() => {
    const { property = '', value = '' } = this.configuration();
    const options = this.subject.options('conditions');
    const option = findCondition(options, this.configuration())?.parameters;
    if (!option) return '';

    const isFeature = !!this.subject.feature();
    const description =
      isFeature &&
      options.find(({ parameters }) => parameters.property === property)?.parameters.description;
    const kind = checkValueType(value, property);
    const namesProperty = kind === 'GENERIC' || (kind === 'NUMBER' && !isFeature);
    return sentence(
      description && (this.translate.instant(description) as string),
      namesProperty && `${this.say(property.toUpperCase())}:`,
      this.say(getLabel(option, value)),
      kind === 'GENERIC' && value,
      // The numbers of a colour tell nobody anything
      kind === 'NUMBER' && !parseList(value) && this.subject.withUnit(value, option.format),
    );
  });

  private say(name: string): string {
    return this.translate.instant(`SEQUENCES.OPERATIONS.CONDITION.MAIN.${name}`) as string;
  }
}

/** Each mode has words of its own. */
const getLabel = ({ label = '', modes }: OptionEntry['parameters'], value: string) =>
  modes?.some((mode) => mode.value === value)
    ? `${label}_${value.toUpperCase().replaceAll('"', '')}`
    : label;

function checkValueType(value: string, property: string): VALUE_TYPE {
  if (property === 'valueAsString') return 'GENERIC';
  return isNaN(Number(parseList(value)?.[0] ?? value)) ? 'BOOLEAN' : 'NUMBER';
}
