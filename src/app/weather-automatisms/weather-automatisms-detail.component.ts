/*
 * Sums up the fronts of the house in one status and lets the user switch them together. The fronts
 * are derived from the device's information and feed both the ring and getDeviceStatus, whose
 * result picks the text, the additional class and whether the button counts as on. A tap goes
 * through setState to toggleAllShadings, and the footer opens the page of single fronts. Heat
 * protection takes precedence over heat recovery if both are reported.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DevicePage } from '../tavrino/device-views/device-page';
import { GenericDetailsExtendedComponent } from '../tavrino/device-views/generic/generic-details-extended.component';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { frontsOf, isAllShadingsOn, isAllShadingsOff, toggleAllShadings } from './shading-fronts';
import { ShadingRingComponent } from './shading-ring.component';

/** The page of automatic shading: a switch for all fronts, and a link to the single ones. */
@Component({
  selector: 'wa-weather-automatisms-detail',
  imports: [
    DetailHeaderComponent,
    GenericDetailsExtendedComponent,
    ShadingRingComponent,
    TranslatePipe,
  ],
  template: `
    <tn-detail-header [partOf]="this" />
    @if (information(); as information) {
      @let state = states[getDeviceStatus()];
      @let isRecovery = !information['isHeatProtection'] && information['isHeatRecovery'];
      <tn-generic-details-extended
        [partOf]="this"
        [isOn]="getDeviceStatus() !== 'buttonShadingOff'"
        [isKnown]="getDeviceStatus() !== 'buttonShadingOff'"
        [additionalClass]="getDeviceStatus()"
        [textValue]="information.isStable ? state : undefined"
        borderColor="transparent"
        [style.--tn-lit]="color()"
        (select)="setState()"
      >
        <wa-shading-ring [fronts]="fronts()" [color]="color()" />
        @if (information['isHeatProtection'] || isRecovery) {
          <p class="extraMessages tn-notice">
            <i
              class="heatProtectionImage"
              [class]="
                isRecovery
                  ? 'tn-icon-weather-automatisms-heat-recovery-off'
                  : 'tn-icon-weather-automatisms-heat-protection'
              "
            ></i>
            {{ (isRecovery ? 'SHADING.HEAT_RECOVERY' : 'SHADING.HEAT_PROTECTION') | translate }}
          </p>
        }
        <button type="button" class="footer tn-btn" (tap)="openFronts()">
          <i class="tn-icon-interface-list"></i>{{ 'FRONTS_TITLE' | translate }}
        </button>
      </tn-generic-details-extended>
    }
  `,
  styles: `
    :host {
      --tn-ring-room: 2rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WeatherAutomatismsDetailComponent extends DevicePage {
  protected readonly fronts = computed(() => frontsOf(this.information()));
  /**
   * The keys are what getDeviceStatus returns and are also handed on as additionalClass, so
   * renaming one affects the styling as well as the text.
   */
  protected readonly states = {
    buttonShadingOn: 'SHADING.ON',
    buttonOn_Partially: 'SHADING.PARTLY',
    buttonShadingOff: 'SHADING.OFF',
  };

  /**
   * A front whose status is null counts as not active. Thus true and null together give
   * buttonOn_Partially, and false and null give buttonShadingOff.
   */
  protected getDeviceStatus(): keyof typeof this.states {
    if (isAllShadingsOn(this.fronts())) return 'buttonShadingOn';
    return isAllShadingsOff(this.fronts()) ? 'buttonShadingOff' : 'buttonOn_Partially';
  }

  /**
   * From a partly active state this activates all fronts, since toggleAllShadings deactivates them
   * only if all are active.
   */
  protected setState(): void {
    toggleAllShadings(this.device());
  }

  protected openFronts(): void {
    // The order must match the route's parameters: deviceId, groupId, color. The group keeps its
    // slot even if there is none, so that the colour stays in third place.
    const place = [this.device().id, this.group()?.id ?? ''];
    void this.tablet.pushSettings('weather-automatism-fronts', [...place, this.color()]);
  }
}
