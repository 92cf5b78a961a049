/*
 * Supplies the condition-specific parts of the option chooser: how an option becomes a key, which
 * option is stored, and how a choice is stored. The key made from an option is taken apart again
 * when storing, so both methods must agree on its format. The changed list is emitted rather than
 * saved here, which leaves saving to the parent.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OptionEntry } from '../../../../theme/theme';
import { ActionProperties } from '../../device-action-selector/action-properties';
import { DeviceActionSelectorLoaderComponent } from '../../device-action-selector/device-action-selector-loader.component';
import { OptionChooser } from '../options/option-chooser';
import {
  SequenceCondition,
  SequenceInformation,
  unfoldConditions,
  withCondition,
} from '../sequence-elements';
import { findCondition } from './find-condition';
import { ShowChoiceDirective } from '../../tavrino/frames/show-choice.directive';

/** The page for choosing a condition on a device or a feature. */
@Component({
  selector: 'sq-sequence-options-conditions',
  imports: [DeviceActionSelectorLoaderComponent, ShowChoiceDirective, TranslatePipe],
  templateUrl: '../options/option-chooser.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceOptionsConditionsComponent extends OptionChooser {
  readonly conditionId = input.required<string>();
  readonly conditionsChange = output<SequenceCondition[]>();

  protected readonly list = 'conditions';
  protected readonly name = 'condition';
  protected readonly labelPrefix = 'SEQUENCES.OPERATIONS.CONDITION.';

  /**
   * An option for isOn == true becomes isOn|==|true; one without a value ends after the operator.
   */
  protected getValue({ parameters: { property, operator, value } }: OptionEntry): string {
    return [property, operator, value].filter(Boolean).join('|');
  }

  protected storedChoice(
    { conditions }: SequenceInformation,
    entries: OptionEntry[],
  ): ActionProperties | undefined {
    const stored = unfoldConditions(conditions).find(({ id }) => id === this.conditionId());
    // An option without a value matches whatever is stored, so the stored value is returned beside
    // the key, which doesn't contain it.
    const entry = stored?.configuration?.property && findCondition(entries, stored.configuration);
    return entry
      ? { property: this.getValue(entry), value: stored.configuration.value }
      : undefined;
  }

  protected store(choice: ActionProperties, { conditions }: SequenceInformation): void {
    // Reverses getValue. If the key has no third part, the value must come from the choice, which
    // also takes precedence over the option's own value.
    const [property, operator, ownValue = ''] = choice.property!.split('|');
    const type = `${this.subject()}_CONDITION`;
    this.conditionsChange.emit(
      withCondition(conditions, {
        id: this.conditionId(),
        type,
        configuration: {
          ...(type !== 'PRESENCE_SIMULATION_CONDITION' && { uid: this.uid() }),
          operator,
          property,
          value: choice.value || ownValue,
        },
      }),
    );
  }
}
