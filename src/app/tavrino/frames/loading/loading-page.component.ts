import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TabletService } from '../../../tablet.service';
import { NavbarComponent } from '../navbar/navbar.component';
import { LoadingComponent } from './loading.component';

/** Shown until a detail page's item has loaded, with a close button of its own. */
@Component({
  selector: 'tn-loading-page',
  imports: [LoadingComponent, NavbarComponent],
  template: '<tn-navbar (cancel)="tablet.popDetail()" /><tn-loading />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadingPageComponent {
  constructor(protected readonly tablet: TabletService) {}
}
