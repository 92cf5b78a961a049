import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { modeIcon, modesOf } from '../../thermostat/modes/thermostat-modes';
import { GroupView } from '../group-command-view';

const MODES = modesOf().map((name) => ({ name, icon: modeIcon(name) }));

/** Buttons that set the mode of all thermostats in a group. None is marked, since a group has no mode itself. */
@Component({
  selector: 'gc-group-thermostats-buttons',
  imports: [RoundButtonComponent, TranslatePipe],
  template: `
    @for (mode of modes; track mode.name) {
      <div>
        <tn-round-button
          [icon]="mode.icon"
          [size]="size()"
          [label]="mode.name | translate"
          (action)="select.emit(group()?.switchToOperatingMode(mode.name))"
        />
        <span aria-hidden="true">{{ mode.name | translate }}</span>
      </div>
    }
  `,
  styleUrl: './buttons.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupThermostatsButtonsComponent extends GroupView {
  readonly size = input('');
  /** Emits the promise of a command that has been sent. */
  readonly select = output<Promise<void> | undefined>();

  protected readonly modes = MODES;
}
