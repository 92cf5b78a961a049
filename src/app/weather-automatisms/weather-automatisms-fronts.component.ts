/*
 * Lists the fronts of one device and switches them one by one. The route's parameters name the
 * device and the colour of the buttons; the device's information then fills the list, with a
 * loading sign until it arrives. A front is identified by its position in the list, from the tap
 * on its row to the command for the device. The round button in a row is not clickable itself, as
 * the whole row acts as the switch.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceService } from '../services-api/devices/device.service';
import { LoadingComponent } from '../tavrino/frames/loading/loading.component';
import { RoundButtonComponent } from '../tavrino/controls/round-button/round-button.component';
import { ContextMenuSkeletonModalComponent } from '../tavrino/frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';
import { frontsOf } from './shading-fronts';

/** The page with a switch for each front. */
@Component({
  selector: 'wa-weather-automatisms-fronts',
  imports: [
    AsyncPipe,
    ContextMenuSkeletonModalComponent,
    LoadingComponent,
    RoundButtonComponent,
    TranslatePipe,
  ],
  template: `
    <tn-context-menu-skeleton-modal [title]="'FRONTS_TITLE' | translate">
      @let information = device.information | async;
      @if (!information) {
        <tn-loading />
      }
      <div class="tn-list">
        @for (front of frontsOf(information); track $index) {
          @let isUnknown = front.status === null;
          <button
            type="button"
            class="tn-row"
            role="switch"
            [attr.aria-checked]="isUnknown ? 'mixed' : !!front.status"
            (tap)="toggleFrontShading($index)"
          >
            <tn-round-button
              size="small"
              [deviceId]="device.id"
              [icon]="front.status ? 'iconOn' : 'iconOff'"
              [activated]="!!front.status"
              [unknown]="isUnknown"
              [borderColor]="params['color']"
              [clickable]="false"
            />
            <span class="tn-row-text">
              {{ front.name ? (front.name | translate) : '--' }}
              <small>{{
                (isUnknown ? 'UNDEFINED_STATE' : front.status ? 'ENABLED' : 'DISABLED') | translate
              }}</small>
            </span>
          </button>
        }
      </div>
    </tn-context-menu-skeleton-modal>
  `,
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WeatherAutomatismsFrontsComponent {
  protected readonly frontsOf = frontsOf;
  /**
   * The snapshot is read once, when the component is created, and later changes of the parameters
   * are not followed. This field must stay above device, whose initialiser reads it.
   */
  protected readonly params = inject(ActivatedRoute).snapshot.params;
  /**
   * The template uses the device without a check, so deviceId has to name one that the service
   * knows.
   */
  protected readonly device = inject(DeviceService).get(this.params['deviceId'])!;

  protected toggleFrontShading(index: number): void {
    // Reads the state at the moment of the tap. An unknown status (null) or an index without a
    // front is not truthy, so the front is then activated, not deactivated.
    const isOn = frontsOf(this.device.information.value)[index]?.status;
    void (isOn
      ? this.device.deactivateShadingFront(index)
      : this.device.activateShadingFront(index));
  }
}
