/*
 * Switches a room's lights with one round button whose action depends on `isOn` and on the signal
 * `isPartialButtonPressed`. With no light on, a press switches them on at once. With a light on,
 * it sets the signal, and the template adds the buttons for on and off while the round button
 * becomes the way back. Either choice clears the signal again.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { GroupLightsButtonsComponent } from '../buttons/group-lights-buttons.component';
import { GroupCommandView } from '../group-command-view';
import { ALL_LIGHTS } from '../kinds';
import { GenericGroupCommandWidgetComponent } from './generic-group-command-widget.component';

/** One button for a room's lights. If only some are on, it opens a menu, since both on and off are possible. */
@Component({
  selector: 'gc-group-lights-widget',
  imports: [
    GenericGroupCommandWidgetComponent,
    GroupLightsButtonsComponent,
    RoundButtonComponent,
    TranslatePipe,
  ],
  template: `
    @if (information(); as information) {
      @let isAsking = isPartialButtonPressed();
      @let isOn = !!information.isOn;
      <gc-generic-group-command-widget [partOf]="this">
        <!-- The same button in both states, so that it keeps the focus -->
        <tn-round-button
          [class.single]="!isAsking"
          [icon]="isAsking ? 'tn-icon-interface-chevron-left' : isOn ? iconOn() : iconOff()"
          [color]="isAsking ? 'transparent' : undefined"
          [label]="(isAsking ? 'BACK' : kind.name) | translate"
          [activated]="isAsking ? undefined : isOn"
          [unknown]="!isAsking && !isOn && !information.isLightStateKnown"
          [borderColor]="isOn ? borderColorOn() : borderColorOff()"
          (action)="isAsking || isOn ? goBack() : switchOn()"
        />
        @if (isAsking) {
          <gc-group-lights-buttons
            [group]="group()"
            (switchOn)="switchOn()"
            (switchOff)="switchOff()"
          />
        }
      </gc-generic-group-command-widget>
    }
  `,
  styles: 'tn-round-button.single { width: 8rem; height: 8rem }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupLightsWidgetComponent extends GroupCommandView {
  readonly kind = ALL_LIGHTS;
  readonly iconOn = input(ALL_LIGHTS.icon);
  /**
   * Two class names in one string: the kind's icon and the class for its disabled look.
   */
  readonly iconOff = input(`${ALL_LIGHTS.icon} icon-disable`);
  readonly borderColorOn = input<string>();
  readonly borderColorOff = input<string>();

  /**
   * True while the choice between on and off is open; the template reads it as `isAsking`.
   */
  protected readonly isPartialButtonPressed = signal(false);

  /**
   * Toggles because the same button opens and leaves the choice: false becomes true when lights
   * are on, true becomes false on the way back. No command is sent in either case.
   */
  protected goBack(): void {
    this.isPartialButtonPressed.update((isAsking) => !isAsking);
  }

  /**
   * Reached from the single button while no light is on, and from the open choice. The command is
   * not awaited, so the choice closes before the room reports its new state.
   */
  protected switchOn(): void {
    void this.group()?.switchOn();
    this.isPartialButtonPressed.set(false);
  }

  /**
   * Within this widget only the open choice leads here, as the single button never switches off
   * directly.
   */
  protected switchOff(): void {
    void this.group()?.switchOff();
    this.isPartialButtonPressed.set(false);
  }
}
