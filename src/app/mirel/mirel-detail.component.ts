import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DevicePage } from '../tavrino/device-views/device-page';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { MirelPictureComponent } from './mirel-picture.component';

/** The page that leads to the energy manager. */
@Component({
  selector: 'mr-mirel-detail',
  imports: [DetailHeaderComponent, MirelPictureComponent, TranslatePipe],
  template: `
    <tn-detail-header [partOf]="this" />
    <div class="tn-scroll">
      <p>{{ 'MIREL.OPEN' | translate }}</p>
      <mr-mirel-picture [partOf]="this" />
    </div>
  `,
  styles: `
    .tn-scroll {
      display: grid;
      place-content: safe center;
      padding: var(--tn-space-l);
      font-size: var(--tn-text-name);
      text-align: center;
    }

    /* As high as the page allows. */
    mr-mirel-picture {
      width: min(100%, (100cqh - 22rem) * 2.25);
      margin: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MirelDetailComponent extends DevicePage {}
