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

/** Starts and ends the time programs of a group's thermostats. Both are ringed while one runs. */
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
  /** A command is on its way; this is how it will end. */
  readonly select = output<Promise<void>>();

  protected readonly buttons = BUTTONS;
}
