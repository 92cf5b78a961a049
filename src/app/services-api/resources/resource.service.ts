import { Injectable } from '@angular/core';
import {
  Observable,
  Subject,
  catchError,
  defaultIfEmpty,
  filter,
  finalize,
  from,
  map,
  merge,
  mergeMap,
  of,
  startWith,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { ResourceService as ResourceClient } from '../../../../codegen/resources/resource.service';
import { ConfigurationAccessService } from '../../../../codegen/tavrino-module/items';
import { MOST_ITEMS, filterValue } from '../items/item-filter';
import { UNCHANGING, getItemInformationFromProperties } from '../items/item-properties';
import { untilAnswered } from '../connection/until-answered';
import {
  REGISTERED,
  RealTimeService,
  UNREGISTERED,
  readChange,
} from '../connection/real-time.service';
import { send } from '../items/requests';
import { RESOURCE_FILTER, Resource, ResourceInformation } from './resource';
import { ServerManagerService } from '../connection/server-manager.service';

/** The element that requests more entries at the end of a list. */
export interface InfiniteScroll {
  complete(): unknown;
}

/** Description of an uploaded file. */
export interface ResourceMetadata {
  fileName: string;
  application: string;
  itemDescription: string;
  tags: string[];
  storageType: string;
  associatedItemUID: string;
}

/** Pictures and videos stored on the box. */
@Injectable({ providedIn: 'root' })
export class ResourceService {
  readonly maxItemsPerRequest = 50;

  /** One object for each resource, updated by events. */
  private readonly byId = new Map<string, Resource>();
  /** Emits the ids of resources that the user deletes, before the box has answered. */
  private readonly removed$ = new Subject<string[]>();
  private readonly failedRemovals$ = new Subject<void>();

  constructor(
    private readonly items: ConfigurationAccessService,
    private readonly resourceApi: ResourceClient,
    private readonly realTime: RealTimeService,
    private readonly serverManager: ServerManagerService,
  ) {
    realTime.connection.subscribe((event) => {
      const change = readChange(event);
      const information = change && this.byId.get(change.id)?.information;
      information?.next({ ...information.value, [change!.name]: change!.value });
    });
    serverManager.sessionChanges$.subscribe(() => this.byId.clear());
  }

  /** Returns the resource's object at once, and loads its information. */
  get(id: string): Resource {
    const resource = this.find(id);
    void this.loadItem(resource);
    return resource;
  }

  /** Resolves to null if the box has no such resource. */
  loadItem({ id }: Resource): Promise<Resource | null> {
    return send(
      this.items.getItems(`(uid=${filterValue(id)})`, 0, MOST_ITEMS).pipe(
        untilAnswered(),
        takeUntil(this.serverManager.sessionChanges$),
        map(({ entries = [] }) => {
          const resources = entries.map(({ id, properties }) =>
            this.receive(id, getItemInformationFromProperties(properties, UNCHANGING)),
          );
          return resources[0] ?? null;
        }),
        defaultIfEmpty(null),
      ),
    );
  }

  /** Latest first. */
  getSortedResources(
    deviceId?: string,
    type?: string,
    limit?: number,
    offset?: number,
  ): Observable<Resource[]> {
    const criteria = {
      ...(deviceId && { associatedItemUID: deviceId }),
      ...(isKind(type) && { type }),
      ...(limit && { limit }),
      ...(offset && { offset }),
    };
    return this.resourceApi.getSortedResources({ arguments: [criteria] }).pipe(
      takeUntil(this.serverManager.sessionChanges$),
      map(({ result }) => (result ?? []).map((record) => this.receive(record.uid, { ...record }))),
    );
  }

  /**
   * A camera's recordings, loaded page by page. New and deleted ones update the list. If it is read again, it starts
   * with at least `count` entries, so that the user stays at the same place.
   */
  getResources(
    type$: Observable<string>,
    scroll$: Observable<InfiniteScroll>,
    deviceId: string,
    count = 0,
  ): Observable<Resource[]> {
    return type$.pipe(
      switchMap((type) => {
        let length = count;
        return this.failedRemovals$.pipe(
          startWith(undefined),
          switchMap(() => this.readPages(deviceId, type, length)),
          switchMap((resources) => this.follow(resources, scroll$, deviceId, type)),
          tap((resources) => (length = resources.length)),
        );
      }),
    );
  }

  /** Id of the resource at an index of the sorted list. */
  getResourceId(deviceId: string, type: string, index: number): Promise<string | null> {
    return send(
      this.getSortedResources(deviceId, type, 1, index).pipe(
        map(([resource]) => resource?.id ?? null),
        defaultIfEmpty(null),
      ),
    );
  }

  getNextResourceId(deviceId: string, type: string, index: number): Promise<string | null> {
    return this.getResourceId(deviceId, type, index + 1);
  }

  getPreviousResourceId(deviceId: string, type: string, index: number): Promise<string | null> {
    return this.getResourceId(deviceId, type, index - 1);
  }

  /** They leave the lists at once, and return if the box doesn't delete them. */
  removeResources(ids: string[]): Promise<unknown> {
    this.removed$.next(ids);
    return send(
      this.resourceApi
        .removeByRessourcesId({ arguments: ids })
        .pipe(tap({ error: () => this.failedRemovals$.next() })),
    );
  }

  upload(picture: Blob, metadata: ResourceMetadata): Observable<Resource> {
    return this.resourceApi.addResources(JSON.stringify(metadata), picture).pipe(
      idOf,
      map((id) => this.get(id)),
    );
  }

  generateResourceURL(id: string): string {
    return new Resource(id).generateURL();
  }

  private find(id: string): Resource {
    const resource = this.byId.get(id) ?? new Resource(id);
    this.byId.set(id, resource);
    return resource;
  }

  private receive(id: string, information: ResourceInformation | null): Resource {
    const resource = this.find(id);
    resource.information.next(information);
    return resource;
  }

  private readPages(
    deviceId: string,
    type: string,
    count: number,
    known: Resource[] = [],
  ): Observable<Resource[]> {
    return this.getSortedResources(deviceId, type, this.maxItemsPerRequest, known.length).pipe(
      switchMap((page) => {
        const resources = [...known, ...page];
        return page.length && resources.length < count
          ? this.readPages(deviceId, type, count, resources)
          : of([...new Set(resources)]);
      }),
    );
  }

  private follow(
    firstPage: Resource[],
    scroll$: Observable<InfiniteScroll>,
    deviceId: string,
    type: string,
  ): Observable<Resource[]> {
    let shown = firstPage;
    const nextPages$ = scroll$.pipe(
      switchMap((scroll) =>
        this.getSortedResources(deviceId, type, this.maxItemsPerRequest, shown.length).pipe(
          catchError(() => of([])),
          map((page) => [...shown, ...page]),
          finalize(() => scroll.complete()),
        ),
      ),
    );
    const removed$ = merge(this.removed$, this.removedByBox());
    return merge(
      nextPages$,
      removed$.pipe(map((ids) => shown.filter(({ id }) => !ids.includes(id)))),
      this.recorded(deviceId, type, removed$).pipe(map((resource) => [resource, ...shown])),
    ).pipe(
      // If the camera records something between two requests, their pages overlap
      map((resources) => (shown = [...new Set(resources)])),
      startWith(firstPage),
    );
  }

  private removedByBox(): Observable<string[]> {
    return this.realTime.connection.pipe(
      filter(({ topic }) => topic === UNREGISTERED),
      map(({ properties }) => [properties.id!]),
    );
  }

  /** Emits new recordings of a camera. The event is about the thumbnail; the camera's id is in the recording itself. */
  private recorded(
    deviceId: string,
    type: string,
    removed$: Observable<string[]>,
  ): Observable<Resource> {
    return this.realTime.connection.pipe(
      filter(
        ({ topic, properties }) =>
          topic === REGISTERED &&
          properties.resourceType === 'THUMBNAIL' &&
          !!properties.associatedItemUID,
      ),
      mergeMap(({ properties }) => {
        const resource = this.find(properties.associatedItemUID!);
        return from(this.loadItem(resource)).pipe(
          catchError(() => of(null)),
          takeUntil(removed$.pipe(filter((ids) => ids.includes(resource.id)))),
          map(() => resource),
        );
      }),
      filter(({ information }) => {
        const { associatedItemUID, resourceType } = information.value ?? {};
        return (
          (!associatedItemUID || associatedItemUID === deviceId) &&
          (!resourceType || !isKind(type) || resourceType === type)
        );
      }),
    );
  }
}

const isKind = (type?: string): type is 'IMG' | 'VIDEO' =>
  type === RESOURCE_FILTER.IMG || type === RESOURCE_FILTER.VIDEO;

/** The id of an uploaded file. Depending on its version, the box returns an object or the id alone, perhaps quoted. */
function idOf(answer$: Observable<unknown>): Observable<string> {
  return answer$.pipe(
    map((answer) => (answer as { id?: string } | null)?.id ?? String(answer)),
    catchError((failure) => {
      const text: unknown = failure.status === 200 && failure.error?.text;
      if (typeof text !== 'string') throw failure;
      return of(text.trim().replace(/^\W(.*)\W$/, '$1'));
    }),
  );
}
