/*
 * Puts the detector's tile into a widget frame, and lists the reasons beside it during an alarm.
 * The frame's `hasIntrusion`, the tile's state text, class and border colour, and the list all
 * depend on `isAlert`. The detail page differs here: it takes its colours from a configurable
 * property. Both computed signals read the same `information()`, so the list and the alarm state
 * change together.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { GenericItemExtendedComponent } from '../tavrino/device-views/generic/generic-item-extended.component';
import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { SmokeSensorDetection } from './smoke-sensor-detection';

/** The dashboard widget of a smoke detector. During an alarm it shows the reasons. */
@Component({
  selector: 'sm-smoke-widget',
  imports: [GenericItemExtendedComponent, GenericWidgetSkeletonComponent, TranslatePipe],
  template: `
    @if (information()) {
      <tn-generic-widget-skeleton [widget]="widget()" [hasIntrusion]="isAlert()">
        <tn-generic-item-extended
          [partOf]="this"
          [noActionOnClick]="true"
          [state]="(isAlert() ? 'SENSOR_SMOKE_ALARM' : 'SENSOR_SMOKE_NO_ALARM') | translate"
          [additionalClass]="isAlert() ? 'buttonAlert' : ''"
          [borderColor]="isAlert() ? borderColorAlert() : color()"
        />
        @if (isAlert()) {
          <div role="alert">
            @for (alert of alerts(); track alert) {
              <p>{{ alert | translate }}</p>
            }
          </div>
        }
      </tn-generic-widget-skeleton>
    }
  `,
  styles: `
    tn-generic-item-extended {
      flex: none;
      width: auto;
    }

    div {
      flex: 1;
      min-width: 0;
      margin-left: var(--tn-space);
    }

    p {
      overflow: hidden;
      margin: 0;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    p:first-child {
      font-weight: 700;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SensorSmokeWidgetComponent extends DeviceWidget {
  /**
   * Applies only while `isAlert` is true; otherwise the border has the widget's `color()`.
   */
  readonly borderColorAlert = input<string>();

  /**
   * The template reads this only during an alarm, and a computed signal does no work until it is
   * read. Each key becomes one paragraph, cut off with an ellipsis if it is too long.
   */
  protected readonly alerts = computed(() =>
    SmokeSensorDetection.detectionTextFromInformation(this.information()),
  );
  /**
   * A missing or empty field counts as no alarm.
   */
  protected readonly isAlert = computed(() => !!this.information()?.['isAlertRaised']);
}
