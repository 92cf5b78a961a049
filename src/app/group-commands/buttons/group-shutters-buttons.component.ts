import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SHUTTER_COMMANDS } from '../../shutter/shutter-commands';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { GroupCommandView } from '../group-command-view';
import { GroupDiscComponent } from '../group-disc.component';
import { ALL_SHUTTERS } from '../kinds';

/** The state of a group's shutters and the buttons open, stop and close. The parent component sends the commands. */
@Component({
  selector: 'gc-group-shutters-buttons',
  imports: [GroupDiscComponent, RoundButtonComponent, TranslatePipe],
  template: `
    @if (information(); as information) {
      @let state = kind.stateOf!(information);
      <gc-group-disc
        role="img"
        [attr.aria-label]="state | translate"
        [icon]="kind.icon"
        [borderColor]="color()"
        [halfBorder]="!information.isClosed"
        [unknown]="state === 'UNDEFINED_STATE'"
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
