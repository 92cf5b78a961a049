/*
 * Builds a menu of four rows that lead out of it in two ways. The licences and privacy rows read
 * an address from DiscoverySettings and hand it to openInBrowser, while the terms and version rows
 * push a detail page by its route name. Those names have to match entries in settingsRoutes, such
 * as 'app-version'. The component keeps no state of its own and passes what it is given straight
 * to the injected services.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DiscoverySettings } from '../../../../discovery/discovery-settings';
import { ExternalPages, openWebPage } from '../../../platform/external-pages';
import { TabletService } from '../../tablet.service';
import { MasterPageComponent } from '../../tavrino/frames/master-page/master-page.component';

/** The menu with versions, licences and terms. */
@Component({
  selector: 'am-about-menu',
  imports: [MasterPageComponent, TranslatePipe],
  template: `
    <tn-master-page [heading]="'ABOUT' | translate">
      <div class="tn-list">
        <button type="button" class="tn-row link" (tap)="openInBrowser(addresses.sourceLicense)">
          <i class="tn-icon-interface-licences"></i
          ><span class="tn-row-text">{{ 'OPENSOURCE_LICENCES' | translate }}</span>
        </button>
        <button type="button" class="tn-row link" (tap)="tablet.pushDetail('gcu-list-menu')">
          <i class="tn-icon-interface-terms"></i
          ><span class="tn-row-text">{{ 'GCU' | translate }}</span>
        </button>
        <button type="button" class="tn-row link" (tap)="openInBrowser(addresses.privacyPolicy)">
          <i class="tn-icon-interface-security-lock"></i
          ><span class="tn-row-text">{{ 'PRIVACY_POLICY' | translate }}</span>
        </button>
        <button type="button" class="tn-row link" (tap)="tablet.pushDetail('app-version')">
          <i class="tn-icon-interface-information"></i
          ><span class="tn-row-text">{{ 'APP_VERSION' | translate }}</span>
        </button>
      </div>
    </tn-master-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AboutMenuComponent {
  /**
   * The template reads tablet and addresses, so these are protected: Angular's template checks
   * reject private members. externalPages is used in class code alone and can stay private.
   */
  constructor(
    protected readonly tablet: TabletService,
    protected readonly addresses: DiscoverySettings,
    private readonly externalPages: ExternalPages,
  ) {}

  protected openInBrowser(url: string): void {
    openWebPage(this.externalPages, url);
  }
}
