import { HttpErrorResponse } from '@angular/common/http';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  OnInit,
  computed,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, exhaustMap, filter, firstValueFrom, interval, map, of, timeout } from 'rxjs';
import { SplashScreen } from '../../src/platform/splash-screen';
import { CompatibilityService } from '../compatibility.service';
import { ConnectionHeaderComponent } from '../connection-header/connection-header.component';
import { Credentials } from '../credentials';
import { DiscoverySettings } from '../discovery-settings';
import { DiscoveryService } from '../discovery.service';
import { GcuService } from '../gcu.service';
import { KeychainsService } from '../keychains.service';
import { Server } from '../server';
import { problemsOf } from '../server-problems';
import { UtilsService } from '../utils.service';

const SEARCH_LIMIT = 10000;
/** Before the next check or automatic login, if the box hasn't answered the last one. */
const PAUSE = 5000;

const EMPTY_FORM = { login: '', password: '', rememberMe: false, areCguAccepted: false };

/** Logs in to one box, automatically with the remembered login, or with the one that the user types. */
@Component({
  selector: 'vk-login',
  imports: [ConnectionHeaderComponent, TranslatePipe],
  templateUrl: './login.component.html',
  styleUrl: './login.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginComponent implements OnInit {
  protected readonly form = signal(EMPTY_FORM);
  /** The checked box; null during an automatic login. */
  protected readonly server = signal<Server | null>(null);
  protected readonly shouldUpdateVersion = signal(false);
  /** Over plain "http:" browsers offer no encryption, so no login can be remembered. */
  protected readonly isPageSecure = isSecureContext;
  private readonly refusal = signal<string | null>(null);
  /** The form with the remembered login, while that gets no answer. Any change of the form makes a new one. */
  private unanswered?: typeof EMPTY_FORM;
  protected readonly messages = computed(() => {
    const [refusal, server] = [this.refusal(), this.server()];
    return refusal ? [refusal] : server ? problemsOf(server) : [];
  });

  constructor(
    protected readonly utils: UtilsService,
    protected readonly keychains: KeychainsService,
    protected readonly compatibility: CompatibilityService,
    protected readonly settings: DiscoverySettings,
    private readonly discovery: DiscoveryService,
    private readonly gcu: GcuService,
    private readonly splashScreen: SplashScreen,
    private readonly router: Router,
    private readonly route: ActivatedRoute,
    private readonly destroyRef: DestroyRef,
  ) {}

  async ngOnInit(): Promise<void> {
    interval(PAUSE)
      .pipe(
        filter(() => !document.hidden && !this.utils.loading()),
        exhaustMap(() => this.tryAgain()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe();
    this.utils.loading.set(true);
    this.utils.loadingScreen.set(true);
    const found = await this.findServer(this.route.snapshot.params['serialNumber']);
    if (this.destroyRef.destroyed) return;
    if (!found) return this.previous();
    this.shouldUpdateVersion.set(await this.gcu.shouldUpdateVersion());
    if (found.rememberMe && !this.shouldUpdateVersion()) {
      const { login, password } = await this.keychains.getCredentials(found.serialNumber);
      this.fill({ login: login ?? '', password: password ?? '', rememberMe: true });
      await this.loginAutomatically(found);
    } else this.show(await this.discovery.checkServerHealth(found));
    if (this.destroyRef.destroyed) return;
    this.utils.loadingScreen.set(false);
    this.utils.loading.set(false);
  }

  async login(server: Server): Promise<void> {
    this.fill({ login: this.form().login.trim() }); // also ends an automatic login
    const { login, password, rememberMe } = this.form();
    const credentials = new Credentials(login, password);
    if (!credentials.isValid) return this.refusal.set('INVALID_CREDENTIALS');
    this.utils.loading.set(true);
    try {
      const checked = await this.discovery.loginWithCredentials(server, credentials);
      this.server.set(checked);
      if (!checked.isUsable) return;
      if (!checked.isReady) return this.refusal.set('SERVER_NOT_READY');
      if (await this.isRestricted(checked)) return this.refusal.set('RESTRICTED_USER');
      await this.remember(checked, credentials, rememberMe);
      this.finish(checked, credentials);
    } catch (error) {
      this.refusal.set(this.refusalOf(error, server));
    } finally {
      this.utils.loading.set(false);
    }
  }

  /** Returns to the list, with a box selected that did not answer. The page to open after the login stays known. */
  previous(selectedServerSn?: string): void {
    if (this.destroyRef.destroyed) return;
    this.utils.loading.set(false);
    void this.router.navigate(['../../list'], {
      relativeTo: this.route,
      queryParams: { selectedServerSn },
      queryParamsHandling: selectedServerSn ? 'merge' : 'replace',
    });
  }

  async openGCU(server: Server): Promise<void> {
    try {
      const gcu = await this.gcu.getGcu(server.httpEndpoint);
      if (gcu) await this.gcu.openCguActionSheet(gcu);
    } catch (error) {
      console.log("The terms of use can't be read", error);
    }
  }

  protected fill(fields: Partial<typeof EMPTY_FORM>): void {
    this.form.update((form) => ({ ...form, ...fields }));
    this.refusal.set(null);
  }

  /** Unlike `fill`, this keeps the error message of the last attempt. */
  protected trimLogin(): void {
    const login = this.form().login.trim();
    if (login !== this.form().login) this.form.update((form) => ({ ...form, login }));
  }

  /** Waits for the box, since the list may still be loading. */
  private findServer(serialNumber: string): Promise<Server | undefined> {
    return firstValueFrom(
      this.discovery.servers$.pipe(
        map(() => this.discovery.findServer(serialNumber)),
        filter(Boolean),
        timeout(SEARCH_LIMIT),
        catchError(() => of(undefined)),
      ),
    );
  }

  private async loginAutomatically(found: Server): Promise<void> {
    const form = this.form();
    const credentials = new Credentials(form.login, form.password);
    const isUntouched = () => form === this.form();
    this.unanswered = undefined;
    try {
      const server = await this.discovery.loginWithCredentials(found, credentials);
      if (!isUntouched()) return this.show(server); // the user is typing another login
      this.refusal.set(null);
      if (!server.alive) this.previous(server.serialNumber);
      else if (!server.isUsable || this.utils.isConfigurator) this.show(server);
      else this.finish(server, credentials);
    } catch (error) {
      this.show(this.discovery.findServer(found.serialNumber) ?? found);
      if (!credentials.isValid || !isUntouched()) return;
      this.refusal.set(this.refusalOf(error, found));
      if (this.refusal() !== 'INVALID_CREDENTIALS') this.unanswered = form;
    }
  }

  /** Otherwise the form would go on saying that the box doesn't answer. */
  private async tryAgain(): Promise<void> {
    const server = this.server();
    if (!server) return;
    if (this.form() === this.unanswered) return this.loginAutomatically(server);
    if (server.alive) return;
    const checked = await this.discovery.checkServerHealth(server);
    if (server === this.server()) this.server.set(checked);
  }

  private show(server: Server): void {
    this.server.set(server);
    this.splashScreen.hide();
  }

  /** In the installers' tool: whether this account may not open the box's configuration. */
  private async isRestricted({ httpEndpoint, configuratorPath }: Server): Promise<boolean> {
    if (!this.utils.isConfigurator) return false;
    return firstValueFrom(this.discovery.checkUrl(httpEndpoint + configuratorPath)).then(
      () => false,
      ({ status }) => status === 403,
    );
  }

  /** Stores what can be stored: a failure doesn't stop the login. */
  private async remember(
    server: Server,
    credentials: Credentials,
    rememberMe: boolean,
  ): Promise<void> {
    server.rememberMe = rememberMe;
    server.lastTimeVisited = Date.now();
    await Promise.allSettled([
      this.gcu.acceptVersion(),
      rememberMe && this.keychains.saveCredentials(server.serialNumber, credentials),
      this.discovery.addToStoredServersList(server),
    ]);
  }

  private finish(server: Server, credentials: Credentials): void {
    if (this.destroyRef.destroyed) return;
    this.utils.libraryResponse$.next({ server, credentials, autoConnect: false });
  }

  /**
   * Only an error of the 400s means a wrong login, and not while the box is starting, since it may not know its users
   * yet. On any other error the box, or the relay's way to it, has failed.
   */
  private refusalOf(error: unknown, { serialNumber }: Server): string {
    const isRefused =
      error instanceof HttpErrorResponse && error.status >= 400 && error.status < 500;
    if (!isRefused) return 'SERVER_NOT_REACHABLE';
    const isReady = this.discovery.findServer(serialNumber)?.isReady ?? true;
    return isReady ? 'INVALID_CREDENTIALS' : 'SERVER_NOT_READY';
  }
}
