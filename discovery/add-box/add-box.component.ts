import { ChangeDetectionStrategy, Component, DestroyRef, OnInit, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { SplashScreen } from '../../src/platform/splash-screen';
import { BrowserCookies, WebViewCookies } from '../../src/platform/web-view-cookies';
import { CompatibilityService } from '../compatibility.service';
import { ConnectionHeaderComponent } from '../connection-header/connection-header.component';
import { DiscoverySettings } from '../discovery-settings';
import { DiscoveryService } from '../discovery.service';
import { Server } from '../server';
import { UtilsService } from '../utils.service';

/** Adds a box by its address, serial number or name, once it has answered. */
@Component({
  selector: 'vk-add-box',
  imports: [ConnectionHeaderComponent, TranslatePipe],
  templateUrl: './add-box.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddServerComponent implements OnInit {
  /** Translation key of the reason why the search failed. */
  protected readonly failure = signal('');
  /** Why a box that has answered can't be stored or opened. */
  protected readonly serverError = signal('');
  protected readonly genericField = signal('');
  protected readonly pageAddress = location.host;

  constructor(
    protected readonly utils: UtilsService,
    protected readonly compatibility: CompatibilityService,
    private readonly discovery: DiscoveryService,
    private readonly router: Router,
    private readonly route: ActivatedRoute,
    private readonly destroyRef: DestroyRef,
    private readonly splashScreen: SplashScreen,
    private readonly settings: DiscoverySettings,
    private readonly cookies: WebViewCookies,
  ) {}

  ngOnInit(): void {
    this.utils.loading.set(false);
    this.utils.loadingScreen.set(false);
    this.splashScreen.hide();
    this.discovery.refresh();
  }

  async addServer(): Promise<void> {
    const typed = this.genericField();
    // What is copied from a browser's address bar also has a scheme and a path
    const address = typed.trim().replace(/^https?:\/\/|\/.*/gi, '');
    if (!address || this.utils.loading()) return;
    const server = new Server();
    server.genericField = address;
    this.fill(typed);
    this.utils.loading.set(true);
    const checked = await this.discovery.checkServerHealth(server).catch(() => null);
    if (this.destroyRef.destroyed) return;
    this.utils.loading.set(false);
    if (!checked?.alive) {
      if (checked?.refusesProbe) return this.failure.set('LOGIN.PROBE_REFUSED');
      return this.failure.set(
        this.isBlocked(address) ? 'ADD_SERVER.BLOCKED' : 'ADD_SERVER.UNABLE_TO_REACH_SERVER',
      );
    }
    try {
      await this.discovery.addToStoredServersList(checked);
      await this.open('../login', checked.serialNumber);
    } catch (error) {
      this.serverError.set(error instanceof Error ? error.message : String(error));
    }
  }

  resetForm(): void {
    this.fill('');
  }

  cancel(): void {
    this.utils.loading.set(false);
    void this.open('../list');
  }

  /** Any earlier error message belonged to the previous input, so it goes. */
  protected fill(text: string): void {
    this.genericField.set(text);
    this.failure.set('');
    this.serverError.set('');
  }

  /** In a browser, a page that came over "https:" can't reach a box by its own "http:" address. */
  private isBlocked(address: string): boolean {
    const isElsewhere = this.settings.getLocalUrl(address) !== location.origin;
    return location.protocol === 'https:' && isElsewhere && this.cookies instanceof BrowserCookies;
  }

  private open(...commands: string[]): Promise<boolean> {
    return this.router.navigate(commands, { relativeTo: this.route });
  }
}
