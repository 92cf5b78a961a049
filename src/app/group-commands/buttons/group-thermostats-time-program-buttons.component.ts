import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { GroupCommandView } from '../group-command-view';
import { ALL_THERMOSTATS } from '../kinds';

const BUTTONS = [
  {
    operation: 'activateThermostatProgram',
    icon: 'tn-icon-thermostat-time-program-on',
    label: 'GROUP_COMMANDS.PROGRAM_ON',
  },
  {
    operation: 'deactivateThermostatProgram',
    icon: 'tn-icon-thermostat-time-program-off',
    label: 'GROUP_COMMANDS.PROGRAM_OFF',
  },
] as const;

/** Buttons that start and stop the time programs of a group's thermostats. Both have a ring while one is running. */
@Component({
  selector: 'gc-group-thermostats-time-program-buttons',
  imports: [RoundButtonComponent, TranslatePipe],
  template: `
    @if (information()?.hasThermostatProgramAvailable) {
      @for (button of buttons; track button.operation) {
        <div>
          <tn-round-button
            [icon]="button.icon"
            [label]="button.label | translate"
            [style.border-color]="information()?.isTimeProgramActive ? color() : null"
            (action)="select.emit(group()![button.operation]())"
          />
          <span aria-hidden="true">{{ button.label | translate }}</span>
        </div>
      }
    }
  `,
  styleUrl: './buttons.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupThermostatsTimeProgramButtonsComponent extends GroupCommandView {
  readonly kind = ALL_THERMOSTATS;
  /** Emits the promise of a command that has been sent. */
  readonly select = output<Promise<void>>();

  protected readonly buttons = BUTTONS;
}
