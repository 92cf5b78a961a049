/*
 * Shows one button for 'AUTO' and one for 'I', and turns a tap into the mode to request. It reads
 * the inherited information() and emits modeChange; the view around it sends the command to the
 * device. The highlight therefore follows the mode in information(), not the tap. While the mode
 * is missing, neither button is activated.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { HOT_WATER_MODE } from '../services-api/devices/enums';
import { RoundButtonComponent } from '../tavrino/controls/round-button/round-button.component';
import { DeviceView } from '../tavrino/device-views/device-view';

/** Buttons for the modes of hot water. A tap on the active one switches it off. */
@Component({
  selector: 'hw-hot-water-buttons',
  imports: [RoundButtonComponent, TranslatePipe],
  template: `
    @let mode = information()?.hotWaterMode;
    @let isUnknown = information()?.isStable === false;
    @let forcedIcon =
      isUnknown && isInWidget() ? 'tn-icon-interface-help' : 'tn-icon-hot-water-activate';
    <div class="tn-captioned">
      <tn-round-button
        class="gherkinButtonAutoHotWater"
        [class.gherkinButtonOnAutoHotWater]="mode === 'AUTO'"
        [class.gherkinButtonOffAutoHotWater]="mode !== 'AUTO'"
        [icon]="'tn-icon-hot-water-button-auto' + (mode === 'AUTO' ? '' : ' icon-disable')"
        [label]="'HOT_WATER_AUTO' | translate"
        [activated]="mode === 'AUTO'"
        [unknown]="isUnknown"
        [borderColor]="color()"
        (action)="toggle('AUTO')"
      />
      <span aria-hidden="true">{{ 'HOT_WATER_AUTO' | translate }}</span>
    </div>
    @let isNotForced = mode === 'O' || mode === 'AUTO';
    <div class="tn-captioned">
      <tn-round-button
        class="gherkinButtonOnOffHotWater"
        [class.gherkinButtonOnHotWater]="mode === 'I'"
        [class.gherkinButtonOffHotWater]="isNotForced"
        [icon]="forcedIcon + (isNotForced ? ' icon-disable' : '')"
        [label]="'HOT_WATER_FORCED_ON' | translate"
        [activated]="mode === 'I'"
        [unknown]="isUnknown"
        [borderColor]="color()"
        (action)="toggle('I')"
      />
      <span aria-hidden="true">{{ 'HOT_WATER_FORCED_ON' | translate }}</span>
    </div>
  `,
  host: { class: 'tn-choices' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HotWaterButtonsComponent extends DeviceView {
  /**
   * Matters only while isStable is false: the forced button then shows the help icon instead of
   * its own.
   */
  readonly isInWidget = input(false);
  /**
   * Carries the mode to set, not the button tapped, so a parent can pass it to the device
   * unchanged.
   */
  readonly modeChange = output<HOT_WATER_MODE>();

  protected toggle(mode: 'AUTO' | 'I'): void {
    const now = this.information()?.hotWaterMode ?? '';
    // The check looks at the keys of HOT_WATER_MODE, so a mode missing there leads to 'O'
    // whichever button is tapped. With 'AUTO' active, a tap on AUTO gives 'O' and a tap on the
    // forced button gives 'I' directly.
    this.modeChange.emit(now in HOT_WATER_MODE && now !== mode ? mode : 'O');
  }
}
