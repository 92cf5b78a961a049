import { Injectable } from '@angular/core';
import { Observable, map } from 'rxjs';
import { HomeStatusManagerService as HomeStatusManagerClient } from '../../../../codegen/tavrino-module/home-status';
import { ConfigurationAccessService } from '../../../../codegen/tavrino-module/items';
import { ApiItemService } from '../cache/api-item.service';
import { Homestatus, HomestatusInformation } from './homestatus';
import { RealTimeEvent, RealTimeService } from '../connection/real-time.service';
import { body, send } from '../items/requests';
import { ServerManagerService } from '../connection/server-manager.service';
import { TavrinoAPIStorageService } from '../cache/tavrino-api-storage.service';
import { UserService } from '../users/user.service';

const ALL_HOME_STATUSES = '(&(isVisible=true)(automationType=HOME_STATUS))';

/** Properties that are updated by events. After a change of others, the unchanged information is emitted again. */
const FOLLOWED = ['itemData', 'itemName', 'state', 'sequencesToPlay'];

/** The statuses of the home, such as "away", and which one is active. */
@Injectable({ providedIn: 'root' })
export class HomestatusManagerService {
  private readonly cache: ApiItemService<Homestatus>;

  constructor(
    private readonly manager: HomeStatusManagerClient,
    serverManager: ServerManagerService,
    users: UserService,
    storage: TavrinoAPIStorageService,
    items: ConfigurationAccessService,
    realTime: RealTimeService,
  ) {
    this.cache = new ApiItemService<Homestatus>(
      items,
      storage,
      serverManager,
      users,
      (id, information) => new Homestatus(id, information),
      'homestatus',
    );
    realTime.connection.subscribe((event) => this.handleEvent(event));
  }

  get(id: string | null | undefined): Homestatus | null {
    return this.cache.getItem(id, Homestatus);
  }

  /** Emits a status's information; undefined while it is unknown, null if the box has confirmed that it is gone. */
  verify(id: string): Observable<HomestatusInformation | null | undefined> {
    return this.cache.verify(this.get(id)!);
  }

  /** Emits the known statuses, and requests new ones. */
  getAllItems(): Observable<Homestatus[]> {
    return this.cache.getItemsFiltered(ALL_HOME_STATUSES);
  }

  getCurrentHomeStatusUID(): Promise<string> {
    return send(
      this.manager
        .homeStatusManagerGetCurrentHomeStatusUID<string>(body())
        .pipe(map(({ result }) => result)),
    );
  }

  setCurrentHomeStatus(uid: string): Promise<unknown> {
    Homestatus.waitingWrites.prepareFor('setCurrentHomeStatus');
    return send(this.manager.homeStatusManagerSetCurrentHomeStatus(body(uid)));
  }

  cleanCache(serverSerialNumber: string): Promise<void> {
    return this.cache.cleanCache(serverSerialNumber);
  }

  reset(): Promise<unknown> {
    return this.cache.reload(ALL_HOME_STATUSES);
  }

  private handleEvent(event: RealTimeEvent): void {
    const { functionalItemType, automationType } = event.properties;
    if (functionalItemType !== 'AUTOMATION' || automationType !== 'HOME_STATUS') return;
    this.cache.handleEvent(event, Homestatus, (status, property, value) =>
      status.takeReport(FOLLOWED.includes(property) ? { [property]: value } : {}),
    );
  }
}
