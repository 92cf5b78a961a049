import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { DiscoveryService } from '../discovery.service';
import { KeychainsService } from '../keychains.service';

/** Forgets the remembered login of a box, then opens its login screen. */
@Component({ selector: 'vk-logout', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class LogoutComponent implements OnInit {
  constructor(
    private readonly router: Router,
    private readonly route: ActivatedRoute,
    private readonly keychains: KeychainsService,
    private readonly discovery: DiscoveryService,
  ) {}

  async ngOnInit(): Promise<void> {
    const serialNumber = this.route.snapshot.params['serialNumber'];
    const isLoggedOut = await this.logout(serialNumber);
    await this.router.navigate(isLoggedOut ? ['../../login', serialNumber] : ['../../list'], {
      relativeTo: this.route,
      replaceUrl: true,
    });
  }

  private async logout(serialNumber: string): Promise<boolean> {
    try {
      await this.discovery.setRememberMeServer(serialNumber, false);
      await this.keychains.deleteCredentials(serialNumber);
      return true;
    } catch (error) {
      console.log('Logout :: Unable to delete credentials', error);
      return false;
    }
  }
}
