/*
 * Frames the tile of a central and lists its alerts below. The tile names just the first alert,
 * the list up to three. The popup is offered only for a code-protected central and opens the modal
 * with 'detail'.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { AlarmWidget } from '../alarm/alarm-views';
import { AlertsComponent } from '../alarm/alerts.component';
import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { IntrusionSensorDetection } from './intrusion-central-detection';
import { IntrusionCentralItemComponent } from './intrusion-central-item.component';

@Component({
  selector: 'ic-intrusion-central-widget',
  imports: [AlertsComponent, GenericWidgetSkeletonComponent, IntrusionCentralItemComponent],
  template: `
    @if (information(); as information) {
      <tn-generic-widget-skeleton
        [widget]="widget()"
        [hasIntrusion]="alerts().length > 0"
        [hasPopup]="!!information['isCodeProtected']"
        (showPopup)="showModal('detail')"
      >
        <ic-intrusion-central-item [partOf]="this" />
        @if (alerts().length) {
          <al-alerts [texts]="alerts()" />
        }
      </tn-generic-widget-skeleton>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntrusionCentralWidgetComponent extends AlarmWidget {
  /**
   * Computed once and used both for the frame's hasIntrusion and for the list, so the two cannot
   * disagree.
   */
  protected readonly alerts = computed(() =>
    IntrusionSensorDetection.detectionTextFromInformation(this.information()),
  );
}
