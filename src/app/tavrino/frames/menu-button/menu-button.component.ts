/*
 * Combines a round button, which opens the side menu through MenuService, with the badge for
 * unread notifications. The badge is positioned over the button relative to the host and ignores
 * pointer events, so that a tap on the number still reaches the button.
 */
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
      display: flex;
      margin-right: var(--tn-space-s);
    }

    bm-unread-badge {
      position: absolute;
      /* Below the connection banner, and not over the icon's lines. */
      top: 0.8rem;
      left: 4.1rem;
      pointer-events: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuButtonComponent {
  /**
   * Protected rather than private, because the template calls the service directly.
   */
  constructor(protected readonly menu: MenuService) {}
}
