import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  OnInit,
  computed,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { distinctUntilChanged, filter, interval, map } from 'rxjs';
import { SplashScreen } from '../../src/platform/splash-screen';
import { CompatibilityService } from '../compatibility.service';
import { ConnectionHeaderComponent } from '../connection-header/connection-header.component';
import { Credentials } from '../credentials';
import { DiscoveryService } from '../discovery.service';
import { GcuService } from '../gcu.service';
import { KeychainsService } from '../keychains.service';
import { Server, ServerTypeEnum } from '../server';
import { problemsOf } from '../server-problems';
import { UtilsService } from '../utils.service';

const CHECK_INTERVAL = 5000;

/** The user chooses a box, found in the network or stored on this device. */
@Component({
  selector: 'vk-box-list',
  imports: [ConnectionHeaderComponent, TranslatePipe],
  templateUrl: './box-list.component.html',
  styleUrl: './box-list.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DiscoveryComponent implements OnInit {
  protected readonly servers = toSignal(this.discovery.serversWithStatus$, { requireSync: true });
  protected readonly hasStoredServers = computed(() => this.servers().some(({ local }) => local));
  protected readonly problemsOf = problemsOf;
  protected readonly editMode = signal(false);
  /** Whether to log in to the selected box as soon as it answers: its automatic login has failed. */
  private awaitsLogin = false;
  /** The serial number, since each check replaces the box's object in the list. */
  private readonly selectedSerialNumber = signal<string | null>(null);
  protected readonly selectedServer = computed(() =>
    this.servers().find(({ serialNumber }) => serialNumber === this.selectedSerialNumber()),
  );

  constructor(
    protected readonly discovery: DiscoveryService,
    protected readonly utils: UtilsService,
    protected readonly compatibility: CompatibilityService,
    private readonly keychains: KeychainsService,
    private readonly gcu: GcuService,
    private readonly router: Router,
    private readonly route: ActivatedRoute,
    private readonly splashScreen: SplashScreen,
    private readonly destroyRef: DestroyRef,
  ) {}

  ngOnInit(): void {
    this.utils.loading.set(false);
    this.utils.loadingScreen.set(false);
    this.splashScreen.hide();
    this.refresh();
    interval(CHECK_INTERVAL)
      .pipe(
        filter(() => !document.hidden),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => {
        this.discovery.checkUnreachableServers();
        this.logInAgain();
      });
    // Set by the login screen after a box did not answer its automatic login
    this.selectedSerialNumber.set(this.route.snapshot.queryParams['selectedServerSn'] ?? null);
    this.awaitsLogin = !!this.selectedSerialNumber();
    // After a short interruption, the first check already finds the box
    this.discovery.servers$
      .pipe(
        map(() => !!this.selectedServer()?.isUsable),
        distinctUntilChanged(),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.logInAgain());
  }

  refresh(): void {
    this.selectedSerialNumber.set(null);
    this.discovery.refresh();
  }

  selectServer({ serialNumber }: Server): void {
    this.selectedSerialNumber.set(serialNumber);
    const { selectedServerSn = serialNumber } = this.route.snapshot.queryParams;
    if (serialNumber === selectedServerSn) return;
    this.awaitsLogin = false;
    // Otherwise this box would open the page meant for the other one, and the browser's Back log in to that
    void this.router.navigate([], { relativeTo: this.route, replaceUrl: true });
  }

  removeServer(server: Server): void {
    if (server === this.selectedServer()) this.selectedSerialNumber.set(null);
    void this.discovery.removeServer(server);
    this.keychains
      .deleteCredentials(server.serialNumber)
      .catch((error) => console.log("The login can't be deleted", error));
  }

  addServer(): void {
    void this.router.navigate(['../add'], { relativeTo: this.route });
  }

  /** Logs in with the remembered login, or opens the login screen where there is none. */
  async tryToAutoLogin(server: Server): Promise<void> {
    this.utils.loading.set(true);
    if (server.serverType === ServerTypeEnum.MIREL) await this.navigateMirelWithoutLogin(server);
    else if (!(await this.loginAutomatically(server))) return this.navigateToLoginPage(server);
    this.utils.loading.set(false);
  }

  private logInAgain(): void {
    const server = this.selectedServer();
    // After the login, this screen stays until the first page has loaded
    const isLeaving = !!this.router.currentNavigation();
    const isBusy = this.editMode() || this.utils.loading() || isLeaving;
    if (!this.awaitsLogin || isBusy || !server?.isUsable) return;
    void this.tryToAutoLogin(server);
  }

  /** The most important state of a box, for the text in its row. */
  protected stateOf(server: Server): 'CHECKING' | 'UNREACHABLE' | 'INCOMPATIBLE' | 'READY' {
    if (server.pendingConnexion) return 'CHECKING';
    if (!server.alive) return 'UNREACHABLE';
    return server.isUsable ? 'READY' : 'INCOMPATIBLE';
  }

  protected icon(server: Server): string {
    return server.serverType === ServerTypeEnum.MIREL
      ? 'tn-icon-interface-energy-box'
      : 'tn-icon-interface-box';
  }

  /** False where the login screen is needed. A box that doesn't answer stays in the list, which shows that. */
  private async loginAutomatically(selected: Server): Promise<boolean> {
    if (!selected.rememberMe || this.utils.isConfigurator) return false;
    const credentials = await this.keychains.getCredentials(selected.serialNumber);
    if (!credentials.isValid || (await this.gcu.shouldUpdateVersion())) return false;
    try {
      const server = await this.discovery.loginWithCredentials(selected, credentials);
      if (server.isUsable) this.finish(server, credentials);
      return true;
    } catch {
      return false;
    }
  }

  private navigateToLoginPage({ serialNumber }: Server): void {
    if (this.destroyRef.destroyed) return;
    void this.router.navigate(['../login', serialNumber], {
      relativeTo: this.route,
      queryParamsHandling: this.awaitsLogin ? 'preserve' : 'replace',
    });
  }

  private async navigateMirelWithoutLogin(server: Server): Promise<void> {
    void this.discovery.setLastTimeVisited(server.serialNumber);
    if (!server.local) await this.discovery.transformRemoteServerToLocal(server);
    this.finish(server, new Credentials());
  }

  private finish(server: Server, credentials: Credentials): void {
    if (this.destroyRef.destroyed) return;
    this.utils.libraryResponse$.next({ server, credentials, autoConnect: false });
  }
}
