/*
 * Shows the state of a central on one large button that arms or disarms it, with alerts and a way
 * to its zones. All that is shown is computed from information(). Alerts take over from the zone
 * ring, which is also hidden while the central is fully disarmed. An empty state text marks the
 * state as unknown: the button is then neither on nor off.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AlertsComponent } from '../alarm/alerts.component';
import { armOrDisarm, injectPassCode, injectSeenState, isArmed } from '../alarm/arming';
import { DevicePage } from '../tavrino/device-views/device-page';
import { GenericDetailsExtendedComponent } from '../tavrino/device-views/generic/generic-details-extended.component';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { IntrusionSensorDetection, getActiveZones, stateOf } from './intrusion-central-detection';
import { ZoneRingComponent } from './zone-ring.component';

@Component({
  selector: 'ic-intrusion-central-detail',
  imports: [
    AlertsComponent,
    DetailHeaderComponent,
    GenericDetailsExtendedComponent,
    TranslatePipe,
    ZoneRingComponent,
  ],
  template: `
    <tn-detail-header [partOf]="this" />
    <tn-generic-details-extended
      [partOf]="this"
      [isOn]="state().text ? isArmed() : undefined"
      [isKnown]="!!state().text"
      [icon]="state().icon"
      [textValue]="state().text"
      [additionalClass]="alerts().length ? 'buttonAlert' : ''"
      borderColor="transparent"
      [style.--tn-lit]="color()"
      (select)="setState()"
    >
      @if (!alerts().length && information()?.isArmedAggregate !== 'FULLY_DISARMED') {
        <ic-zone-ring [partOf]="this" />
      }
      @if (alerts().length) {
        <al-alerts class="extraMessages" [texts]="alerts()" />
      }
      @if (hasAnyActiveArea()) {
        <button type="button" class="footer tn-btn" (tap)="openAreas()">
          <i class="tn-icon-interface-list"></i>{{ 'ALARM_AREAS' | translate }}
        </button>
      }
    </tn-generic-details-extended>
  `,
  styles: `
    tn-generic-details-extended {
      --tn-ring-room: 2rem;
    }
  `,
  host: { '[class.tn-alarm]': 'alerts().length' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntrusionCentralDetailComponent extends DevicePage {
  /**
   * The bare name inside the arrow is the imported function; the field itself is only reached
   * through this.
   */
  protected readonly isArmed = computed(() => isArmed(this.information()));
  protected readonly state = computed(() => stateOf(this.information()));
  /**
   * One active zone is enough to offer the list, so looking at the first element will do.
   */
  protected readonly hasAnyActiveArea = computed(() => !!getActiveZones(this.information())[0]);
  /**
   * Holds at most three texts, in the order of the alert table and not of their arrival; it is
   * empty without information.
   */
  protected readonly alerts = computed(() =>
    IntrusionSensorDetection.detectionTextFromInformation(this.information()),
  );
  private readonly passCode = injectPassCode(this);
  private readonly wasArmed = injectSeenState(this);

  protected setState(): void {
    // Passes wasArmed() and not the isArmed() that the button is drawn from; keep the two apart
    // when changing either.
    void armOrDisarm(this.device(), this.wasArmed(), this.passCode());
  }

  protected openAreas(): void {
    // The name and the id together have to fit the route 'intrusion-central-areas/:deviceId' of
    // the settings pane.
    void this.tablet.pushSettings('intrusion-central-areas', [this.device().id]);
  }
}
