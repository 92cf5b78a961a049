/*
 * Supplies what `OptionChooser` needs to know about actions: which options to leave out, how an
 * option is identified, and how a choice is read from and written to the sequence. Reading and
 * writing must stay in step, because a choice has two stored forms. Grouping commands keep
 * `operation` and `sonosUIDList`, and the others keep `action` and `arguments`. A new choice isn't
 * saved here: `store` emits the changed list through `actionsChange` and leaves the rest to the
 * parent.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, combineLatest, map } from 'rxjs';
import { OptionEntry } from '../../../../../theme/theme';
import { ActionProperties } from '../../../device-action-selector/action-properties';
import { DeviceActionSelectorLoaderComponent } from '../../../device-action-selector/device-action-selector-loader.component';
import { ServerManagerService } from '../../../services-api/connection/server-manager.service';
import { compareVersions } from '../../../utils/compare-versions';
import { OptionChooser } from '../../options/option-chooser';
import { SequenceAction, SequenceInformation, withElement } from '../../sequence-elements';
import { readArguments, writeArguments } from './action-arguments';
import { ShowChoiceDirective } from '../../../tavrino/frames/show-choice.directive';

/** The page for choosing the command for a device or a feature. */
@Component({
  selector: 'sq-sequence-options-actions',
  imports: [DeviceActionSelectorLoaderComponent, ShowChoiceDirective, TranslatePipe],
  templateUrl: '../../options/option-chooser.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceOptionsActionsComponent extends OptionChooser {
  readonly actionId = input.required<string>();
  readonly actionsChange = output<SequenceAction[]>();

  protected readonly list = 'actions';
  protected readonly name = 'action';
  protected readonly labelPrefix = 'SEQUENCES.OPERATIONS.ACTION.';

  /**
   * Without a connection this still emits, as an empty text. Otherwise `combineLatest` in `narrow`
   * would hold back even the options that have no minimum version.
   */
  private readonly boxVersion$ = inject(ServerManagerService).connectionInformation.pipe(
    map((connection) => connection?.server.serverVersion ?? ''),
  );

  /** Leaves out options that need a newer version of the box. */
  protected override narrow(entries$: Observable<OptionEntry[]>): Observable<OptionEntry[]> {
    // Filters again when either the options or the version change. A version equal to the minimum
    // is enough, hence `>= 0`.
    return combineLatest([entries$, this.boxVersion$]).pipe(
      map(([entries, version]) =>
        entries.filter(
          ({ parameters: { minServerVersion } }) =>
            !minServerVersion || compareVersions(version, minServerVersion) >= 0,
        ),
      ),
    );
  }

  protected getValue({ parameters }: OptionEntry): string {
    return parameters.property;
  }

  /**
   * Accepts both stored forms. With `||`, an empty `action` also falls through to `operation`. The
   * list of a grouping command comes before `arguments`, and the final `''` keeps the value from
   * being undefined.
   */
  protected storedChoice({ actions }: SequenceInformation): ActionProperties | undefined {
    const stored = actions.find(({ id }) => id === this.actionId())?.configuration;
    const property = stored?.action || stored?.operation;
    if (!property) return undefined;
    return { property, value: stored.sonosUIDList ?? readArguments(stored.arguments) ?? '' };
  }

  protected store(choice: ActionProperties, { actions }: SequenceInformation): void {
    this.actionsChange.emit(withElement(actions, this.toAction(choice.property!, choice.value)));
  }

  /**
   * Builds the stored form that `storedChoice` reads back.
   */
  private toAction(operation: string, value: string | undefined): SequenceAction {
    const [id, uid] = [this.actionId(), this.uid()];
    if (operation === 'GROUP' || operation === 'UNGROUP') {
      // `GROUP` stores the chosen value, whereas `UNGROUP` ignores it and stores the element's own
      // uid.
      const sonosUIDList = writeArguments(operation === 'GROUP' ? value : uid);
      return { type: 'SONOS_GROUP', id, configuration: { operation, uid, sonosUIDList } };
    }
    // The type follows the subject: `HOMEITEM` would give `HOMEITEM_OPERATION`.
    return {
      type: `${this.subject()}_OPERATION`,
      id,
      configuration: { action: operation, uid, arguments: writeArguments(value) },
    };
  }
}
