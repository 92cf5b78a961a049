import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { GroupCommandView } from '../group-command-view';
import { ALL_LIGHTS } from '../kinds';

/** The buttons "all on" and "all off". They show no state, and the parent component sends the commands. */
@Component({
  selector: 'gc-group-lights-buttons',
  imports: [RoundButtonComponent, TranslatePipe],
  template: `
    @if (information()) {
      @let on = 'GROUP_COMMANDS.ALL_ON' | translate;
      @let off = 'GROUP_COMMANDS.ALL_OFF' | translate;
      <div>
        <tn-round-button
          class="ringed"
          [icon]="kind.icon"
          [size]="size()"
          [label]="on"
          [borderColor]="color()"
          (action)="switchOn.emit()"
        />
        <span aria-hidden="true">{{ on }}</span>
      </div>
      <div>
        <tn-round-button
          [icon]="kind.icon + ' icon-disable'"
          [size]="size()"
          [label]="off"
          (action)="switchOff.emit()"
        />
        <span aria-hidden="true">{{ off }}</span>
      </div>
    }
  `,
  styleUrl: './buttons.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupLightsButtonsComponent extends GroupCommandView {
  readonly kind = ALL_LIGHTS;
  readonly size = input('');

  readonly switchOn = output();
  readonly switchOff = output();
}
