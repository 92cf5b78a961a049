/*
 * Turns a stored condition into the icon and text of its row. The stored configuration is first
 * brought into the theme's spelling, then the row subject supplies the options, icon and units for
 * it. The text is the first non-empty result of three attempts: the label of a matching option,
 * the negated label for "not equal", and a plain comparison. Everything is derived from the one
 * input by computed signals, so the row follows each change of the condition.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { OPERATORS } from '../../../../theme/box-words';
import { propertyName2CamelCase } from '../../services-api/items/item-properties';
import { VALUE_TYPE } from '../../services-api/sequences/sequence.constants';
import { parseList } from '../../utils/parse-list';
import { ElementLineComponent } from '../rows/element-line.component';
import { RowSubject, sentence } from '../rows/row-subject';
import {
  ConditionWithInformation,
  SequenceCondition,
  featureOf,
  isAboutDevice,
} from '../sequence-elements';
import { findCondition, hasMode } from './find-condition';

const WORDS = 'SEQUENCES.OPERATIONS.CONDITION.MAIN.';

/**
 * The value is mandatory here because the text replaces a missing one with an empty string before
 * passing it on.
 */
type Condition = SequenceCondition['configuration'] & { value: string };

/** The content of a condition's row, for conditions on a device or a feature. */
@Component({
  selector: 'sq-sequence-device-conditions-line',
  imports: [ElementLineComponent],
  template: `
    <sq-element-line kind="CONDITION" [subject]="subject" [icon]="icon()" [text]="text()" />
  `,
  styles: ':host { display: contents }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceDeviceConditionsLineComponent {
  readonly conditionWithInformation = input.required<ConditionWithInformation>();

  /** Other clients store names with dots. */
  private readonly configuration = computed(() => {
    const { configuration } = this.conditionWithInformation().condition;
    // Works on a copy, so the stored condition keeps its own spelling.
    return { ...configuration, property: propertyName2CamelCase(configuration.property ?? '') };
  });

  protected readonly subject = new RowSubject(
    computed(() => {
      const { condition, uid } = this.conditionWithInformation();
      return {
        deviceId: isAboutDevice(condition) ? uid : undefined,
        feature: featureOf(condition, '_CONDITION'),
      };
    }),
  );

  protected readonly icon = computed(() =>
    this.subject.icon(this.configuration().property, this.configuration().value),
  );

  /** The text for the condition. Other clients store texts in quotes, and also use other comparisons. */
  protected readonly text = computed(() => {
    const { property, operator, value = '' } = this.configuration();
    const isText = property === 'valueAsString';
    // Without its quotes, a stored "RAIN" equals the option value RAIN. Real texts keep their
    // quotes, as these may belong to the text.
    const condition = { property, operator, value: isText ? value : value.replaceAll('"', '') };
    // The order matters: an empty string means that an attempt found no text, and the last attempt
    // is the least specific.
    return (
      this.describe(condition) ||
      (operator === OPERATORS.NOT_EQUAL && this.negate(condition)) ||
      this.compare(condition)
    );
  });

  constructor(private readonly translate: TranslateService) {}

  /** Uses the label of the matching option, if there is one. */
  private describe(condition: Condition): string {
    const { property = '', value } = condition;
    const options = this.subject.options('conditions', property);
    const option = findCondition(options, condition)?.parameters;
    // An option without a value matches each value, so its modes must still be checked: with the
    // modes A and B, the value C gives no text here.
    if (!option || !hasMode(option, value)) return '';

    const isFeature = !!this.subject.feature();
    // The description comes from the first option of the property, not from the matching one. The
    // list can't be empty, since a match was found in it.
    const description = isFeature && options[0].parameters.description;
    const kind = checkValueType(value, property);
    // A feature's description takes the place of the property name for numbers.
    const namesProperty = kind === 'GENERIC' || (kind === 'NUMBER' && !isFeature);
    return sentence(
      description && (this.translate.instant(description) as string),
      namesProperty && this.withColon(this.say(property.toUpperCase())),
      this.say(option.modes ? `${option.label}_${value.toUpperCase()}` : option.label!),
      kind === 'GENERIC' && value,
      // No value for colours, whose numbers would be meaningless
      kind === 'NUMBER' && !parseList(value) && this.subject.withUnit(value, option.format),
    );
  }

  /** For "not true", uses the label of "false", and vice versa. */
  private negate({ property, value }: Condition): string {
    // The opposite exists only for true and false: isOn != true is described as isOn == false.
    // Other values get their label wrapped in the text for "not".
    const [operator, opposite] = [OPERATORS.EQUAL, { true: 'false', false: 'true' }[value]];
    if (opposite) return this.describe({ property, operator, value: opposite });
    const state = this.describe({ property, operator, value });
    // An empty state is returned as it is, so that the comparison gets its turn.
    return state && this.translate.instant('SEQUENCES.OPERATIONS.CONDITION.NOT', { state });
  }

  /** Property, comparison and value, as far as there are texts for them. */
  private compare({ property = '', operator = '', value }: Condition): string {
    const key = property.toUpperCase();
    // The translation service returns the key itself if it has no text for it; such a property
    // stays unnamed.
    const name = this.translate.instant(`${WORDS}${key}`) === `${WORDS}${key}` ? '' : this.say(key);
    const comparison = COMPARISONS[operator];
    // An empty value needs its own check because Number('') is 0. For a value such as RAIN, only
    // the name remains.
    if (!comparison || !value || isNaN(Number(value))) return name;
    const [option] = this.subject.options('conditions', property);
    return sentence(
      name && this.withColon(name),
      this.say(comparison),
      this.subject.withUnit(value, option?.parameters.format),
    );
  }

  private withColon(name: string): string {
    return this.translate.instant('WITH_COLON', { name }) as string;
  }

  private say(name: string): string {
    return this.translate.instant(WORDS + name) as string;
  }
}

/** Translation keys of comparisons. */
const COMPARISONS: Partial<Record<string, string>> = {
  '==': 'IS',
  '!=': 'IS_NOT',
  '>': 'IS_OVER',
  '>=': 'IS_AT_LEAST',
  '<': 'IS_UNDER',
  '<=': 'IS_AT_MOST',
};

function checkValueType(value: string, property: string): VALUE_TYPE {
  if (property === 'valueAsString') return 'GENERIC';
  // A list is judged by its first entry: [255,0,0] counts as a number because of 255. Anything
  // that isn't numeric counts as BOOLEAN, not just true and false.
  return isNaN(Number(parseList(value)?.[0] ?? value)) ? 'BOOLEAN' : 'NUMBER';
}
