import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SHUTTER_COMMANDS } from '../../shutter/shutter-commands';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { GroupCommandView } from '../group-command-view';
import { GroupDiscComponent } from '../group-disc.component';
import { ALL_SHUTTERS } from '../kinds';

/** Whether a group's shutters are closed, then open, stop and close. Their host sends the commands. */
@Component({
  selector: 'gc-group-shutters-buttons',
  imports: [GroupDiscComponent, RoundButtonComponent, TranslatePipe],
  template: `
    @if (information(); as information) {
      @let state = information.isClosed ? 'GROUP_COMMANDS.CLOSED' : 'GROUP_COMMANDS.NOT_CLOSED';
      <gc-group-disc
        role="img"
        [attr.aria-label]="state | translate"
        [icon]="kind.icon"
        [borderColor]="color()"
        [halfBorder]="!information.isClosed"
      />
      @for (command of commands; track command.operation) {
        <tn-round-button
          [icon]="command.icon"
          [label]="command.label | translate"
          (action)="this[command.operation].emit()"
        />
      }
    }
  `,
  styleUrl: './buttons.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupShuttersButtonsComponent extends GroupCommandView {
  readonly kind = ALL_SHUTTERS;

  readonly open = output();
  readonly stop = output();
  readonly close = output();

  protected readonly commands = SHUTTER_COMMANDS;
}
