import { NgModule } from '@angular/core';
import { debounceTime, filter, merge, pairwise, partition, startWith } from 'rxjs';
import { ApiModule } from '../../../codegen/api.module';
import { configurationFactory } from '../../../codegen/box-client';
import { AppVisibility } from '../../platform/app-visibility';
import { DeviceService } from './devices/device.service';
import { GroupService } from './groups/group.service';
import { HomestatusManagerService } from './home-statuses/homestatus-manager.service';
import { ItemClients } from './items/item-clients';
import { LifecycleService } from './cache/lifecycle-service';
import { PresenceSimulationService } from './home-statuses/presence-simulation.service';
import { CommandOrder } from './connection/command-order';
import { ServerManagerService, sessionOf } from './connection/server-manager.service';
import { WaitingWrites } from './items/waiting-writes';

/** Several reasons to refresh at the same time are one, in milliseconds. */
const REFRESH_TIME = 1000;

/** Keeps what the app knows of the home in step with the box and the login in use. */
@NgModule({ imports: [ApiModule.forRoot(configurationFactory)] })
export class TavrinoServiceApiModule {
  /** Counts the logins: a later one ends what an earlier one has begun. */
  private generation = 0;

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
  ) {
    const { connectionInformation } = serverManager;
    const [returns$, leaves$] = partition(visibility.visible$, (isVisible) => isVisible);
    const [reconnections$, logins$] = partition(
      connectionInformation.pipe(
        filter((connection) => !!connection),
        startWith(null),
        pairwise(),
      ),
      ([before, now]) => !!before && sessionOf(before) === sessionOf(now!),
    );

    // What waits belongs to the box that it was meant for
    merge(connectionInformation, leaves$).subscribe(() => {
      waitingWrites.sendAll();
      commands.hurry();
    });
    serverManager.sessionChanges$.subscribe(() => commands.end());
    logins$.subscribe(([, connection]) => void this.reset(connection!.server.serialNumber));
    merge(reconnections$, returns$)
      .pipe(debounceTime(REFRESH_TIME))
      .subscribe(() => void this.updateCaches());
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
    void this.presenceSimulation.initPresenceSimulationState();
    this.lifecycle.devicesLoadingStarted();
    await this.loadHome();
  }

  /** Nobody is asked while nobody is logged in. */
  async updateCaches(): Promise<void> {
    if (!this.serverManager.connectionInformation.value) return;
    await this.loadHome();
  }

  /** Groups come last: they hold the objects of the devices. */
  private async loadHome(): Promise<void> {
    void this.homeStatuses.reset();
    try {
      await this.devices.reset();
      await this.groups.reset();
    } catch {
      // The error service has told the user; the next return or reconnection tries again
    }
  }
}
