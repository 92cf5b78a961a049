import { ChangeDetectionStrategy, Component, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CommandSentComponent } from '../buttons/command-sent.component';
import { GroupThermostatsButtonsComponent } from '../buttons/group-thermostats-buttons.component';
import { GroupThermostatsTimeProgramButtonsComponent } from '../buttons/group-thermostats-time-program-buttons.component';
import { GroupCommandView } from '../group-command-view';
import { GroupDiscComponent } from '../group-disc.component';
import { ALL_THERMOSTATS } from '../kinds';
import { GroupCommandDetailHeaderComponent } from './group-command-detail-header.component';

/** The time programs and the mode of all thermostats of a group. */
@Component({
  selector: 'gc-group-thermostats-details',
  imports: [
    CommandSentComponent,
    GroupCommandDetailHeaderComponent,
    GroupDiscComponent,
    GroupThermostatsButtonsComponent,
    GroupThermostatsTimeProgramButtonsComponent,
    TranslatePipe,
  ],
  templateUrl: './group-thermostats-details.component.html',
  styleUrl: './group-thermostats-details.component.scss',
  host: { class: 'tn-column', '(keydown.escape)': 'isModeSelectorOpen.set(false)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupThermostatsDetailsComponent extends GroupCommandView {
  readonly kind = ALL_THERMOSTATS;

  protected readonly isModeSelectorOpen = signal(false);
  private readonly sent = viewChild.required(CommandSentComponent);

  protected displayText(outcome: Promise<void> | undefined): void {
    this.isModeSelectorOpen.set(false);
    this.sent().notice.show(outcome);
  }
}
