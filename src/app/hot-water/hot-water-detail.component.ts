/*
 * Lays out the page from information(): the mode's name, a ring with icon and status, and the mode
 * buttons. Heating counts only in mode 'AUTO' or 'I', so isHeating true in mode 'O' still reads
 * HOT_WATER_RESTING and keeps the off colour. Unless isStable is set, both texts are left out and
 * the ring keeps its normal border width. A mode picked on the buttons goes to setHotWaterMode,
 * and the page changes once information() does.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DevicePage } from '../tavrino/device-views/device-page';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { ProductItemIconLoaderComponent } from '../tavrino/icons/product-item-icon-loader.component';
import { HotWaterButtonsComponent } from './hot-water-buttons.component';
import { lookOf } from './hot-water-mode';

/** The page of the hot water: its mode, and a ring that glows while it is heating. */
@Component({
  selector: 'hw-hot-water-detail',
  imports: [
    DetailHeaderComponent,
    HotWaterButtonsComponent,
    ProductItemIconLoaderComponent,
    TranslatePipe,
  ],
  template: `
    <tn-detail-header [partOf]="this" />
    @if (information(); as information) {
      @let mode = information.hotWaterMode;
      @let isAllowed = mode === 'AUTO' || mode === 'I';
      @let isHeating = isAllowed && information['isHeating'];
      <div class="tn-scroll tn-stage">
        @if (information.isStable) {
          <p [style.color]="isAllowed ? color() : null">
            {{ lookOf(information).text | translate }}
          </p>
        }
        <div
          class="tank tn-disc"
          [class.unknown]="!information.isStable"
          [style.--tn-ring]="isHeating ? borderColorOn() : borderColorOff()"
        >
          <tn-product-item-icon-loader
            [deviceId]="device().id"
            [iconName]="lookOf(information).icon"
            iconSizeClass="icon-size-9"
          />
          @if (information.isStable) {
            <span role="status">{{
              (isHeating ? 'HOT_WATER_HEATING' : 'HOT_WATER_RESTING') | translate
            }}</span>
          }
        </div>
        <hw-hot-water-buttons [partOf]="this" (modeChange)="device().setHotWaterMode($event)" />
      </div>
    }
  `,
  styles: `
    p {
      margin: 0;
      font-size: var(--tn-text-l);
    }

    .tank {
      place-content: center;
      gap: var(--tn-space-s);
      width: 22rem;
      height: 22rem;

      &:not(.unknown) {
        border-width: 0.6rem;
      }
    }

    hw-hot-water-buttons {
      width: auto;
      gap: var(--tn-space-l);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HotWaterDetailComponent extends DevicePage {
  /**
   * A template reaches only members of its class, so the imported function is made one. For a mode
   * it has no entry for, it returns 'iconOn' and an empty text.
   */
  protected readonly lookOf = lookOf;
}
