import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DevicePage } from '../tavrino/device-views/device-page';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { ProductItemIconLoaderComponent } from '../tavrino/icons/product-item-icon-loader.component';
import { DeadmanButtonsComponent } from './deadman-buttons.component';

/** The page of a hold-to-run drive. */
@Component({
  selector: 'dm-deadman-detail',
  imports: [
    DeadmanButtonsComponent,
    DetailHeaderComponent,
    ProductItemIconLoaderComponent,
    TranslatePipe,
  ],
  template: `
    <tn-detail-header [partOf]="this" />
    <div class="tn-scroll">
      <div class="tn-disc" [style.--tn-ring]="color()">
        <tn-product-item-icon-loader
          iconName="icon"
          iconSizeClass="icon-size-7"
          [deviceId]="device().id"
        />
      </div>
    </div>
    <footer>
      <p>{{ 'DEADMAN.HOLD' | translate }}</p>
      <dm-deadman-buttons [partOf]="this" />
    </footer>
  `,
  styles: `
    .tn-scroll {
      display: grid;
      place-content: safe center;
    }

    .tn-disc {
      --tn-fill: transparent;

      width: 18rem;
      height: 18rem;
    }

    footer {
      display: flex;
      align-items: center;
      gap: var(--tn-space);
      padding: var(--tn-space) var(--tn-space) max(var(--tn-space-l), env(safe-area-inset-bottom));
    }

    p {
      flex: 1;
      margin: 0;
      color: var(--tn-text-soft);
      text-align: end;
    }

    footer dm-deadman-buttons {
      flex: none;
      gap: var(--tn-space-m);
      width: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeadmanDetailComponent extends DevicePage {}
