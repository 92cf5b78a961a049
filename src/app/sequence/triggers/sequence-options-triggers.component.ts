/*
 * Translates between a stored trigger and the single value by which the chooser tells its options
 * apart. Since one property can be offered with several edges, that value joins both, as in
 * "property|edge". getValue and storedChoice build it with the same function, so that the stored
 * trigger is found among the options, and store splits it again. The result is emitted as a list
 * of triggers; saving is left to the listener.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EDGES } from '../../../../theme/box-words';
import { OptionEntry } from '../../../../theme/theme';
import { ActionProperties } from '../../device-action-selector/action-properties';
import { DeviceActionSelectorLoaderComponent } from '../../device-action-selector/device-action-selector-loader.component';
import { OptionChooser } from '../options/option-chooser';
import { SequenceInformation, SequenceTrigger, withElement } from '../sequence-elements';
import { ShowChoiceDirective } from '../../tavrino/frames/show-choice.directive';

/** The page for choosing the change of a device or feature that starts the sequence. */
@Component({
  selector: 'sq-sequence-options-triggers',
  imports: [DeviceActionSelectorLoaderComponent, ShowChoiceDirective, TranslatePipe],
  templateUrl: '../options/option-chooser.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceOptionsTriggersComponent extends OptionChooser {
  readonly triggerId = input.required<string>();
  readonly triggersChange = output<SequenceTrigger[]>();

  protected readonly list = 'triggers';
  protected readonly name = 'trigger';
  protected readonly labelPrefix = 'SEQUENCES.OPERATIONS.TRIGGER.MAIN.';

  protected getValue({ parameters }: OptionEntry): string {
    return choiceKey(parameters);
  }

  protected storedChoice({ triggers }: SequenceInformation): ActionProperties | undefined {
    const stored = triggers.find(({ id }) => id === this.triggerId())?.configuration;
    // Without a stored property there is nothing to preselect, as for a trigger that isn't in the
    // list yet.
    if (!stored?.property) return undefined;
    return { property: choiceKey(stored), value: stored.thresholdValue };
  }

  protected store(choice: ActionProperties, { triggers }: SequenceInformation): void {
    // For a key without "|", edgeOperator is undefined and is left out of the configuration below.
    const [property, edgeOperator] = choice.property!.split('|');
    // A chosen value wins. Otherwise an edge implies a boolean threshold: "true" for the rising
    // edge, "false" for another one. With neither, the trigger is stored without a threshold.
    const thresholdValue = choice.value || (edgeOperator && getThresholdValue(edgeOperator));
    this.triggersChange.emit(
      withElement(triggers, {
        type: `${this.subject()}_CHANGED`,
        id: this.triggerId(),
        configuration: {
          property,
          uid: this.uid(),
          ...(edgeOperator && { edgeOperator }),
          ...(thresholdValue && { thresholdValue }),
        },
      }),
    );
  }
}

/**
 * Filtering drops a missing edge, so the key is then the bare property without a trailing "|". The
 * property must not contain that character itself.
 */
const choiceKey = ({ property, edgeOperator }: SequenceTrigger['configuration']) =>
  [property, edgeOperator].filter(Boolean).join('|');

/** The threshold for a boolean property, in contrast to a number. */
const getThresholdValue = (edgeOperator: string) => String(edgeOperator === EDGES.RISING);
