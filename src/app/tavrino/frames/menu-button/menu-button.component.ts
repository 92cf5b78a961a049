import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MenuService } from '../../services/menu.service';
import { RoundButtonComponent } from '../../controls/round-button/round-button.component';
import { UnreadBadgeComponent } from './unread-badge.component';

/** Opens the side menu. */
@Component({
  selector: 'bm-menu-button',
  imports: [RoundButtonComponent, TranslatePipe, UnreadBadgeComponent],
  template: `
    <tn-round-button
      icon="tn-icon-interface-burger-menu"
      size="small"
      color="transparent"
      [label]="'MENU' | translate"
      (action)="menu.open()"
    />
    <bm-unread-badge />
  `,
  styles: `
    :host {
      position: relative;
      flex: none;
      overflow: visible !important;
    }

    bm-unread-badge {
      position: absolute;
      /* Below the connection banner. */
      top: 1.2rem;
      right: 0;
      pointer-events: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuButtonComponent {
  constructor(protected readonly menu: MenuService) {}
}
