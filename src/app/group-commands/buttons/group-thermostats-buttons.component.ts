import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { modeIcon, modesOf } from '../../thermostat/modes/thermostat-modes';
import { GroupView } from '../group-command-view';

const MODES = modesOf().map((name) => ({ name, icon: modeIcon(name) }));

/** Sends a mode to all thermostats of a group. None is marked: the box tells no mode of a group. */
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
  /** A mode is on its way; this is how the command will end. */
  readonly select = output<Promise<void> | undefined>();

  protected readonly modes = MODES;
}
