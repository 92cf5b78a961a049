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

/** The only properties that are followed; of the others, screens only hear that one has changed. */
const FOLLOWED = ['itemData', 'itemName', 'state', 'sequencesToPlay'];

/** The statuses that the home can take, one of which is the current one. */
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

  /** The status's information; undefined while it isn't known, null once the box has said that it has none such. */
  verify(id: string): Observable<HomestatusInformation | null | undefined> {
    return this.cache.verify(this.get(id)!);
  }

  /** Also asks the box for new ones. */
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
    Homestatus.waitingWrites.makeWayFor('setCurrentHomeStatus', []);
    return send(this.manager.homeStatusManagerSetCurrentHomeStatus(body(uid)));
  }

  cleanCache(serverSerialNumber: string): Promise<void> {
    return this.cache.cleanCache(serverSerialNumber);
  }

  reset(): Promise<void> {
    return this.cache.reload(ALL_HOME_STATUSES);
  }

  private handleEvent(event: RealTimeEvent): void {
    const { functionalItemType, automationType } = event.properties;
    if (functionalItemType !== 'AUTOMATION' || automationType !== 'HOME_STATUS') return;
    this.cache.handleEvent(event, Homestatus, (status, property, value) =>
      status.change(FOLLOWED.includes(property) ? { [property]: value } : {}),
    );
  }
}
