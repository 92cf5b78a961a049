import { NgModule } from '@angular/core';
import {
  EMPTY,
  Observable,
  Subject,
  catchError,
  debounceTime,
  defer,
  filter,
  merge,
  pairwise,
  partition,
  startWith,
  switchAll,
  switchMap,
} from 'rxjs';
import { ApiModule } from '../../../codegen/api.module';
import { configurationFactory } from '../../../codegen/box-client';
import { AppVisibility } from '../../platform/app-visibility';
import { DeviceService } from './devices/device.service';
import { GroupService } from './groups/group.service';
import { HomestatusManagerService } from './home-statuses/homestatus-manager.service';
import { ItemClients } from './items/item-clients';
import { LifecycleService } from './cache/lifecycle-service';
import { PresenceSimulationService } from './home-statuses/presence-simulation.service';
import { untilAnswered } from './connection/until-answered';
import { CommandOrder } from './connection/command-order';
import { ServerManagerService, sessionOf } from './connection/server-manager.service';
import { WaitingWrites } from './items/waiting-writes';
import { UserService } from './users/user.service';

/** Several reasons to refresh at the same time are one, in milliseconds. */
const REFRESH_TIME = 1000;

/** Keeps what the app knows of the home in step with the box and the login in use. */
@NgModule({ imports: [ApiModule.forRoot(configurationFactory)] })
export class TavrinoServiceApiModule {
  /** Counts the logins: a later one ends what an earlier one has begun. */
  private generation = 0;
  /** A new load of the home, or a logout, ends the one before. */
  private readonly loads$ = new Subject<Observable<unknown>>();

  constructor(
    _clients: ItemClients,
    waitingWrites: WaitingWrites,
    commands: CommandOrder,
    visibility: AppVisibility,
    private readonly serverManager: ServerManagerService,
    private readonly lifecycle: LifecycleService,
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
    private readonly homeStatuses: HomestatusManagerService,
    private readonly presenceSimulation: PresenceSimulationService,
    users: UserService,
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

    // What waits belongs to the box that it was meant for
    merge(serverManager.leaves$, hidden$).subscribe(() => {
      waitingWrites.sendAll();
      commands.hurry();
    });
    serverManager.sessionChanges$.subscribe(() => commands.end());
    logins$.subscribe(([, connection]) => void this.reset(connection!.server.serialNumber));
    const restarts$ = serverManager.serverAvailable.pipe(
      pairwise(),
      filter(([was, is]) => was === false && is === true),
    );
    returns$.subscribe(() => {
      devices.doubtAll();
      users.doubtAll();
    });
    merge(reconnections$, returns$, restarts$)
      .pipe(debounceTime(REFRESH_TIME))
      .subscribe(() => this.updateCaches());
    this.loads$.pipe(switchAll()).subscribe();
    serverManager.sessionChanges$.subscribe(() => this.loads$.next(EMPTY));
  }

  /** Shows what this device remembers of the box, then what the box says. */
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

  /** Nobody is asked while nobody is logged in. */
  updateCaches(): void {
    if (!this.serverManager.connectionInformation.value) return;
    this.loads$.next(this.loadHome());
  }

  /** Groups come last: they hold the objects of the devices. */
  private loadHome(): Observable<unknown> {
    const load = (reset: () => Promise<void>) =>
      defer(reset).pipe(
        untilAnswered(),
        catchError(() => EMPTY), // the error service has told the user
      );
    return merge(
      load(() => this.homeStatuses.reset()),
      load(() => this.devices.reset()).pipe(switchMap(() => load(() => this.groups.reset()))),
    );
  }
}
