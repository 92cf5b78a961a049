/*
 * Puts the tile of an area into a widget frame and adds an alert text during an intrusion. Nothing
 * is drawn until information() has a value. The tile is tied to this widget through partOf and
 * handles the tap, while the popup event of the frame opens the keypad in state 'detail' through
 * AlarmWidget.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { AlarmAreaItemComponent } from './alarm-area-item.component';
import { AlarmWidget } from './alarm-views';
import { AlertsComponent } from './alerts.component';

@Component({
  selector: 'al-alarm-area-widget',
  imports: [AlarmAreaItemComponent, AlertsComponent, GenericWidgetSkeletonComponent],
  template: `
    @if (information(); as information) {
      <tn-generic-widget-skeleton
        [widget]="widget()"
        [hasIntrusion]="!!information['isIntrusionDetected']"
        [hasPopup]="!!information['isCodeProtected']"
        (showPopup)="showModal('detail')"
      >
        <al-alarm-area-item [partOf]="this" />
        @if (information['isIntrusionDetected']) {
          <al-alerts [texts]="['INTRUSION_DETECTED']" />
        }
      </tn-generic-widget-skeleton>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AlarmAreaWidgetComponent extends AlarmWidget {}
