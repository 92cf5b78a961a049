/*
 * Draws a large round button with a status text inside the widget frame, once the device's
 * information is there. `isOn` picks class, icon and border, while an unstable state is passed on
 * separately as unknown. The button only emits `action`; the parent sends the command and supplies
 * the text.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { RoundButtonComponent } from '../../controls/round-button/round-button.component';
import { GenericWidgetSkeletonComponent } from '../../frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { DeviceWidget } from '../device-widget';

/** A widget with one button and a line of text below. */
@Component({
  selector: 'tn-button-widget',
  imports: [GenericWidgetSkeletonComponent, RoundButtonComponent],
  template: `
    @if (information(); as information) {
      <tn-generic-widget-skeleton [widget]="widget()">
        <div class="tn-widget-column">
          <tn-round-button
            size="large"
            [class]="isOn() ? 'gherkinButtonOn' : 'gherkinButtonOff'"
            [deviceId]="device().id"
            [icon]="icon() ?? (isOn() ? 'iconOn' : 'iconOff')"
            [label]="information.itemName"
            [activated]="isOn()"
            [unknown]="!information.isStable"
            [borderColor]="borderColor() ?? (isOn() ? borderColorOn() : borderColorOff())"
            (action)="action.emit()"
          />
          <p role="status">{{ text() }}</p>
        </div>
      </tn-generic-widget-skeleton>
    }
  `,
  styles: ':host { display: block; height: 100% }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ButtonWidgetComponent extends DeviceWidget {
  readonly isOn = input(false);
  /** These inputs override what `isOn` sets. */
  readonly icon = input<string>();
  /**
   * Replaces both border colours, whatever `isOn` says; if unset, `borderColorOn` or
   * `borderColorOff` applies.
   */
  readonly borderColor = input<string>();
  /**
   * Null or undefined leaves the paragraph empty but in place, so that screen readers can announce
   * a later text.
   */
  readonly text = input<string | null>();

  readonly action = output();
}
