import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TabletService } from '../../../tablet.service';
import { NavbarComponent } from '../navbar/navbar.component';
import { LoadingComponent } from './loading.component';

/** Stands for a detail page whose header needs its item too: there has to be a way out meanwhile. */
@Component({
  selector: 'tn-loading-page',
  imports: [LoadingComponent, NavbarComponent],
  template: '<tn-navbar (cancel)="tablet.popDetail()" /><tn-loading />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadingPageComponent {
  protected readonly tablet = inject(TabletService);
}
