import { NgModule } from '@angular/core';
import {
  EMPTY,
  Observable,
  Subject,
  catchError,
  debounceTime,
  filter,
  merge,
  pairwise,
  partition,
  startWith,
  switchAll,
  switchMap,
  take,
  tap,
  throttle,
  timer,
} from 'rxjs';
import { ApiModule } from '../../../codegen/api.module';
import { configurationFactory } from '../../../codegen/box-client';
import { AppVisibility } from '../../platform/app-visibility';
import { DeviceService } from './devices/device.service';
import { GroupService } from './groups/group.service';
import { HomestatusManagerService } from './home-statuses/homestatus-manager.service';
import { ItemClients } from './items/item-clients';
import { LifecycleService } from './cache/lifecycle.service';
import { PresenceSimulationService } from './home-statuses/presence-simulation.service';
import { BoxReader } from './connection/box-reader';
import { CommandOrder } from './connection/command-order';
import { ServerManagerService, sessionOf } from './connection/server-manager.service';
import {
  CONNECTION_STATUS,
  TavrinoConnectionService,
} from './connection/tavrino-connection.service';
import { WaitingWrites } from './items/waiting-writes';
import { UserService } from './users/user.service';

/** Debounce time for loading everything again, since a reconnection often has several causes. In milliseconds. */
const GATHERING_TIME = 1000;
/** Milliseconds that the next loading waits at most for the one before, which may never be answered. */
const LOADING_TIME = 20_000;

/**
 * Fills and refreshes the caches: after a login, a reconnection, a return to the app, a restart of the box and a change
 * of the user's rights.
 */
@NgModule({ imports: [ApiModule.forRoot(configurationFactory)] })
export class TavrinoServiceApiModule {
  /** Number of the login, to stop the initialisation of an earlier one. */
  private generation = 0;
  /** Loading of the home. A new one or a logout cancels the one before. */
  private readonly loads$ = new Subject<Observable<unknown>>();
  /** Emits when the home has been loaded, or can't be. */
  private readonly loaded$ = new Subject<void>();

  constructor(
    _clients: ItemClients,
    waitingWrites: WaitingWrites,
    commands: CommandOrder,
    visibility: AppVisibility,
    { changeUserRights$ }: UserService,
    { connectionStatus }: TavrinoConnectionService,
    private readonly reader: BoxReader,
    private readonly serverManager: ServerManagerService,
    private readonly lifecycle: LifecycleService,
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
    private readonly homeStatuses: HomestatusManagerService,
    private readonly presenceSimulation: PresenceSimulationService,
  ) {
    const { connectionInformation } = serverManager;
    const [returns$, hidden$] = partition(visibility.visible$, (isVisible) => isVisible);
    const [reconnections$, logins$] = partition(
      connectionInformation.pipe(
        filter((connection) => !!connection),
        startWith(null),
        pairwise(),
      ),
      ([before, now]) => !!before && sessionOf(before) === sessionOf(now!),
    );

    // Waiting writes must not be sent to another box, or be lost when the app is suspended
    merge(serverManager.leaves$, hidden$).subscribe(() => {
      waitingWrites.sendAll();
      commands.sendWaiting();
    });
    serverManager.sessionChanges$.subscribe(() => commands.end());
    logins$.subscribe(([, connection]) => void this.reset(connection!.server.serialNumber));
    merge(reconnections$, returns$, serverManager.restarts$, changeUserRights$)
      .pipe(debounceTime(GATHERING_TIME))
      .subscribe(() => this.updateCaches());
    // Without an event socket there are many reconnections, during which a slow box would never get to its end
    const isOpen$ = connectionStatus.pipe(
      filter((status) => status === CONNECTION_STATUS.CONNECTED),
    );
    const mayLoad$ = merge(isOpen$, this.loaded$, timer(LOADING_TIME)).pipe(take(1));
    const turns$ = this.loads$.pipe(throttle(() => mayLoad$, { trailing: true }));
    serverManager.sessionChanges$
      .pipe(
        startWith(null),
        switchMap(() => turns$.pipe(switchAll())),
      )
      .subscribe();
  }

  /** Fills the caches from this device's storage, then loads everything from the box. */
  async reset(serverSerialNumber: string): Promise<void> {
    const generation = ++this.generation;
    this.lifecycle.reset();
    this.presenceSimulation.reset();
    await Promise.all([
      this.devices.cleanCache(serverSerialNumber),
      this.groups.cleanCache(serverSerialNumber),
      this.homeStatuses.cleanCache(serverSerialNumber),
    ]);
    if (generation !== this.generation) return;
    this.presenceSimulation.initPresenceSimulationState();
    this.lifecycle.devicesLoadingStarted();
    this.loads$.next(this.loadHome());
  }

  /** Loads everything again, unless the user has logged out. */
  updateCaches(): void {
    if (!this.serverManager.connectionInformation.value) return;
    this.loads$.next(this.loadHome());
  }

  /** Groups are loaded after the devices, whose objects they refer to. */
  private loadHome(): Observable<unknown> {
    const load = (reset: () => Promise<unknown>) =>
      this.reader.read(reset).pipe(
        catchError(() => EMPTY), // the error has been shown to the user
      );
    return merge(
      load(() => this.homeStatuses.reset()),
      load(() => this.devices.reset()).pipe(
        switchMap(() => load(() => this.groups.reset())),
        tap({ next: () => this.loaded$.next(), complete: () => this.loaded$.next() }),
      ),
    );
  }
}
