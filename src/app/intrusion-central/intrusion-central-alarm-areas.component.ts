/*
 * Lists the zones of the central named in the route, each with an icon and a text for its state.
 * The device's information stream is filtered and turned into a signal, so the rows follow each
 * new value. Zones that are not active or have no name are left out.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { AlarmZone } from '../services-api/devices/device-information';
import { DeviceService } from '../services-api/devices/device.service';
import { ContextMenuSkeletonModalComponent } from '../tavrino/frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';
import { getActiveZones } from './intrusion-central-detection';

const ARMED = { icon: 'tn-icon-intrusion-central-on', text: 'ARMED' };
const UNARMED = { icon: 'tn-icon-intrusion-central-off', text: 'UNARMED' };
const UNKNOWN = { icon: 'tn-icon-interface-help', text: 'UNDEFINED_STATE' };

/** The zones of a central, and which of them are armed. */
@Component({
  selector: 'ic-intrusion-central-alarm-areas',
  imports: [ContextMenuSkeletonModalComponent, TranslatePipe],
  template: `
    <tn-context-menu-skeleton-modal [title]="'ALARM_AREAS' | translate">
      <ul class="tn-list">
        @for (zone of zones(); track $index) {
          @let state = stateOf(zone);
          <li class="tn-row" [class.armed]="zone.isArmed">
            <i [class]="state.icon"></i>
            <span class="tn-row-text">{{ zone['name'] }}</span>
            <span class="tn-row-value">{{ state.text | translate }}</span>
          </li>
        }
      </ul>
    </tn-context-menu-skeleton-modal>
  `,
  styles: '.armed > :is(i, .tn-row-value) { color: var(--tn-accent) }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntrusionCentralAlarmAreasComponent {
  protected readonly zones = toSignal(
    this.devices
      .get(this.route.snapshot.params['deviceId'])!
      .information.pipe(map((central) => getActiveZones(central).filter((zone) => zone['name']))),
  );

  constructor(
    private readonly route: ActivatedRoute,
    private readonly devices: DeviceService,
  ) {}

  /**
   * Tells three states apart, where the armed class in the template only asks whether isArmed is
   * truthy.
   */
  protected stateOf({ isArmed }: AlarmZone) {
    // Null and undefined must be caught first, or they would pass for unarmed below.
    if (typeof isArmed !== 'boolean') return UNKNOWN;
    return isArmed ? ARMED : UNARMED;
  }
}
