import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { MenuButtonComponent } from '../menu-button/menu-button.component';

/** The frame of a page that the side menu opens. */
@Component({
  selector: 'tn-master-page',
  imports: [MenuButtonComponent],
  template: `
    <header class="tn-title-bar">
      <bm-menu-button />
      <h1>{{ heading() }}</h1>
      <ng-content select="[actions]" />
    </header>
    <ng-content select="[toolbar]" />
    <main class="tn-scroll tn-content" [class.wide]="wide()"><ng-content /></main>
    <ng-content select=".tn-action-bar" />
  `,
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MasterPageComponent {
  readonly heading = input<string>();
  /** For grids and charts; lists read better in a column. */
  readonly wide = input(false, { transform: booleanAttribute });
}
