import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { TabletService } from '../../../tablet.service';
import { CloseButtonComponent } from '../../controls/round-button/close-button.component';
import { MenuButtonComponent } from '../menu-button/menu-button.component';

/** The frame of pages opened from the side menu. Its close button opens the dashboard. */
@Component({
  selector: 'tn-master-page',
  imports: [CloseButtonComponent, MenuButtonComponent],
  template: `
    <header class="tn-title-bar">
      <bm-menu-button />
      <h1>{{ heading() }}</h1>
      <ng-content select="[actions]" />
      <tn-close-button (action)="goToDashboard()" />
    </header>
    <ng-content select="[toolbar]" />
    <div class="tn-scroll tn-content" [class.wide]="wide()"><ng-content /></div>
    <ng-content select=".tn-action-bar" />
  `,
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MasterPageComponent {
  readonly heading = input<string>();
  /** Uses the pane's full width, for grids and charts. Lists are easier to read in a narrow column. */
  readonly wide = input(false, { transform: booleanAttribute });

  constructor(private readonly tablet: TabletService) {}

  protected goToDashboard(): void {
    void this.tablet.pushMaster('dashboard');
  }
}
