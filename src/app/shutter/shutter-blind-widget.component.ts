import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { ShutterExtendedWidgetComponent } from './shutter-extended-widget.component';
import { ShutterSlatsComponent } from './shutter-slats.component';

/** The widget of a blind: that of a shutter, expandable to show the control for the slats. */
@Component({
  selector: 'sh-shutter-blind-widget',
  imports: [ShutterExtendedWidgetComponent, ShutterSlatsComponent, TranslatePipe],
  template: `
    <sh-shutter-extended-widget
      [class.extendedWidget]="extendWidget()"
      [widget]="widget()"
      [borderColorOn]="borderColorOn()"
      borderColorOff="transparent"
      [innerGradientColor]="innerGradientColor()"
    >
      @if (extendWidget() || information()?.shutterType === 'SHUTTER_BLINDS') {
        <button
          type="button"
          class="extend"
          [attr.aria-label]="'SHUTTER_CONTROLS.SLATS' | translate"
          [attr.aria-expanded]="extendWidget()"
          (tap)="toggleWidgetExtend()"
        >
          <i
            class="icon-size-3"
            [class]="extendWidget() ? 'tn-icon-interface-less' : 'tn-icon-interface-more'"
          ></i>
        </button>
      }
      @if (extendWidget()) {
        <sh-shutter-slats
          class="extend"
          origin="widget view"
          [partOf]="this"
          [color]="borderColorOn()"
        />
      }
    </sh-shutter-extended-widget>
  `,
  styles: `
    button {
      display: grid;
      place-items: center;
      width: var(--tn-touch);
      height: var(--tn-touch);
      padding: 0;
      border-radius: 50%;
      color: var(--tn-text-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShutterBlindWidgetComponent extends DeviceWidget {
  /**
   * Handed through the inner widget to the shutter's ring.
   */
  readonly innerGradientColor = input('var(--tn-off)');

  /**
   * Belongs to this instance alone, so a newly created widget starts folded.
   */
  protected readonly extendWidget = signal(false);

  /**
   * The log call carries the same origin, 'widget view', that the template gives to the slats'
   * control.
   */
  protected toggleWidgetExtend(): void {
    this.log('toggleWidgetExtend', 'widget view');
    this.extendWidget.update((isUnfolded) => !isUnfolded);
  }
}
