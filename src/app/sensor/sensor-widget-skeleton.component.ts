/*
 * Draws the frame of a device's widget with an icon and a formatted figure. Nothing appears until
 * both the user's settings and the device's information have arrived. The inherited `getValue()`
 * is then read once into a template variable, which the value and unit pipes share. Content that a
 * parent puts between the tags follows the figure inside the same frame.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { toSettings } from '../services-api/users/user-settings';
import { UserService } from '../services-api/users/user.service';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { FormatUnitPipe, FormatValuePipe } from '../tavrino/format/format-pipes';
import { VALUE_TYPE } from '../tavrino/format/value-type';
import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { ProductItemIconLoaderComponent } from '../tavrino/icons/product-item-icon-loader.component';

/** The dashboard widget of a sensor: its icon and the measured value. */
@Component({
  selector: 'tn-sensor-widget-skeleton',
  imports: [
    FormatUnitPipe,
    FormatValuePipe,
    GenericWidgetSkeletonComponent,
    ProductItemIconLoaderComponent,
  ],
  template: `
    @if (settings() && information(); as information) {
      @let value = getValue();
      <tn-generic-widget-skeleton [widget]="widget()">
        <tn-product-item-icon-loader
          [deviceId]="device().id"
          [iconName]="information.isStable || withUnitValue() ? icon() : unknownIcon()"
          [iconSizeClass]="withUnitValue() ? 'icon-size-3-5' : 'icon-size-7'"
        />
        <span class="tn-figure">
          @if (withUnitValue()) {
            {{ value | formatValue: format() }}
          }
          <small>{{ value | formatUnit: format() }}</small>
        </span>
        <ng-content />
      </tn-generic-widget-skeleton>
    }
  `,
  styles: '.tn-figure { margin-left: var(--tn-space-m) }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SensorWidgetSkeletonComponent extends DeviceWidget {
  /**
   * Goes to both pipes, so that the number and its unit are formatted alike.
   */
  readonly format = input<VALUE_TYPE>();
  /**
   * If true, the number stands before its unit, the icon shrinks from `icon-size-7` to
   * `icon-size-3-5`, and `icon` stays even while the information isn't stable. If false, the
   * figure is just what the unit pipe returns.
   */
  readonly withUnitValue = input(false);
  readonly icon = input('icon');
  /** Whether the sensor is shown as on while its state is unknown. */
  readonly isActive = input(true);

  /** The user's settings. Values are only shown when their units are known. */
  protected readonly settings = toSignal(toSettings(inject(UserService).getCurrentUser()));

  /**
   * Replaces `icon` while the state isn't stable and no number is shown. Both results name the
   * same symbol; the second adds `icon-disable` after a space.
   */
  protected unknownIcon(): string {
    return this.isActive() ? 'tn-icon-interface-help' : 'tn-icon-interface-help icon-disable';
  }
}
