/*
 * Shows one camera's recordings as tiles and lets the user open, select and delete them. The
 * route's parameters are read once and passed on to the other pages. `load` turns the box's list
 * into tiles through `tilesOf` and starts itself again after a failure. Reaching the end of the
 * list sends a request into `infiniteScrollSubject`, which the running `load` has handed to the
 * resource service; `loaded`, `isLoading` and `asksForMore` keep these requests from overlapping
 * or repeating without result. The selection is held as ids and checked against the current tiles.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import {
  EMPTY,
  Observable,
  Subject,
  catchError,
  combineLatest,
  concat,
  first,
  of,
  switchMap,
  tap,
  timeout,
  timer,
} from 'rxjs';
import { TavrinoStorageService } from '../../../platform/tavrino-storage.service';
import { appConfiguration } from '../../app-configuration';
import { BoxReader } from '../../services-api/connection/box-reader';
import { DeviceService } from '../../services-api/devices/device.service';
import { RESOURCE_FILTER, Resource } from '../../services-api/resources/resource';
import { InfiniteScroll, ResourceService } from '../../services-api/resources/resource.service';
import { TabletService } from '../../tablet.service';
import { closeWithDevice } from '../../tavrino/frames/close-when-missing';
import { LoadingComponent } from '../../tavrino/frames/loading/loading.component';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { TavodatePipe } from '../../tavrino/format/tavodate.pipe';
import { ListEndDirective } from '../../tavrino/gestures/list-end.directive';
import { PopInService } from '../../tavrino/services/pop-in.service';
import { PopupCrossWebsiteTrackingService } from '../../tavrino/services/popup-cross-website-tracking.service';
import { today$ } from '../../utils/today';
import { injectIsWatched } from '../watching';
import { Tile, confirmDeletion, dayName, tilesOf, timeOfDay } from './recordings';

/** The user has scrolled away from the end when it is this many pixels away. */
const AWAY_FROM_END = 450;

/** A camera's recordings, grouped by day. Changing the filter opens a new page. */
@Component({
  selector: 'ca-gallery',
  imports: [
    AsyncPipe,
    ListEndDirective,
    LoadingComponent,
    RoundButtonComponent,
    TavodatePipe,
    TranslatePipe,
  ],
  templateUrl: './gallery.component.html',
  styleUrl: './gallery.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GalleryComponent {
  /**
   * Stands first because the initializers of `filter`, `color` and `device` read it, and field
   * initializers run in order.
   */
  private readonly params = this.route.snapshot.params as Record<string, string>;
  private readonly infiniteScrollSubject = new Subject<InfiniteScroll>();
  /**
   * Ids in the order in which they were marked. It may still hold ids whose tile is gone, so
   * actions read `selectedMedia` instead.
   */
  private readonly pressed = signal<string[]>([]);
  /**
   * Created here because `injectIsWatched` needs an injection context, which `load` lacks when it
   * runs again later. Completes at the first true value, so one wait leads to one reload.
   */
  private readonly whenWatched$ = injectIsWatched().pipe(first(Boolean));
  /**
   * Length of the last list received, counting recordings without a tile. It outlives a failed
   * `load` and is handed to the next one.
   */
  private loaded = 0;
  private isLoading = false;

  protected readonly filters = Object.values(RESOURCE_FILTER);
  protected readonly filter = this.params['filter'];
  /**
   * `||` rather than `??`, so that an empty parameter also gives the default.
   */
  protected readonly color = this.params['color'] || '#00aae1';
  protected readonly device = this.devices.get(this.params['deviceId'])!;
  protected readonly isUnderViewer = toSignal(this.tablet.settings$);
  /**
   * `requireSync` makes `toSignal` throw unless `today$` emits on subscription; in return the
   * signal is never undefined.
   */
  protected readonly today = toSignal(today$, { requireSync: true });
  protected readonly dayName = dayName;
  protected readonly timeOfDay = timeOfDay;
  /** False after an empty response, until the user scrolls to the end again. */
  protected readonly asksForMore = signal(true);
  /** Undefined while loading, null if loading has failed. */
  protected readonly tiles = toSignal(this.reader.follow(() => this.load()));
  /** Without recordings that were deleted elsewhere meanwhile. */
  protected readonly selectedMedia = computed(() =>
    this.pressed().filter((id) => this.tiles()?.some(({ resource }) => resource.id === id)),
  );

  constructor(
    private readonly route: ActivatedRoute,
    private readonly devices: DeviceService,
    private readonly resources: ResourceService,
    private readonly reader: BoxReader,
    private readonly tablet: TabletService,
    private readonly popIns: PopInService,
    private readonly cookies: PopupCrossWebsiteTrackingService,
    private readonly storage: TavrinoStorageService,
  ) {
    closeWithDevice(this.device.id);
  }

  protected showByFilter(filter: string): void {
    const { deviceId, groupId, color } = this.params;
    void this.tablet.pushDetail('camera-gallery', [deviceId, groupId, filter, color], {
      replaceUrl: true,
    });
  }

  protected goToCamera(): void {
    const { deviceId, groupId } = this.params;
    void this.tablet.pushDetail('device-details', [deviceId, groupId]);
  }

  /**
   * `index` is the position in the box's list, not among the tiles: if the fourth of five
   * recordings is still unknown, the last tile passes 4, not 3.
   */
  protected openMedia({ resource, index }: Tile): void {
    const { deviceId, groupId, filter } = this.params;
    const parameters = [resource.id, deviceId, groupId, filter, index];
    void this.tablet.pushSettings('camera-gallery-detail', parameters);
  }

  protected selectMedia(id: string): void {
    // Builds a new array each time, since a signal that gets the same array back doesn't notify
    // its readers.
    this.pressed.update((ids) => (ids.includes(id) ? ids.filter((i) => i !== id) : [...ids, id]));
  }

  protected cancelAction(): void {
    this.pressed.set([]);
  }

  protected showDeleteConfirmationModal(): void {
    confirmDeletion(this.popIns, () => this.deleteSelectedResources());
  }

  protected doInfiniteScroll(): void {
    if (this.isLoading || !this.asksForMore()) return;
    this.isLoading = true;
    // Checked again after the next page has been rendered
    this.asksForMore.set(false);
    // Compared in `complete`: if 40 recordings were loaded before and 40 after, the page was empty
    // and asking stops; with 60 it goes on. For this the longer list must have passed through
    // `load` before `complete` is called.
    const before = this.loaded;
    this.infiniteScrollSubject.next({
      complete: () => {
        this.isLoading = false;
        this.asksForMore.set(this.loaded !== before);
      },
    });
  }

  protected noteScroll({ scrollHeight, scrollTop, clientHeight }: HTMLElement): void {
    // With a height of 2000, a position of 900 and a visible part of 600, 500 pixels remain, which
    // is enough to allow asking again.
    if (scrollHeight - scrollTop - clientHeight > AWAY_FROM_END) this.asksForMore.set(true);
  }

  private deleteSelectedResources(): void {
    // Must be read before `cancelAction`, which empties the signal that `selectedMedia` is
    // computed from. The list can be empty if the selected recordings have vanished while the
    // dialog was open.
    const ids = this.selectedMedia();
    this.cancelAction();
    if (ids.length) void this.resources.removeResources(ids);
  }

  /**
   * Also the way back after an error: the new run resets `isLoading` with its first list, even if
   * the `complete` of an earlier scroll request was never called.
   */
  private load(): Observable<Tile[] | null> {
    // A request for more before the list has loaded would be lost
    this.isLoading = true;
    // Only the first list releases the lock here. Later ones can arrive during a scroll request,
    // whose own `complete` releases it.
    let isFirst = true;
    return this.resources
      .getResources(of(this.filter), this.infiniteScrollSubject, this.device.id, this.loaded)
      .pipe(
        tap((resources) => {
          if (isFirst) {
            this.isLoading = isFirst = false;
            this.asksForMore.set(true);
          }
          this.loaded = resources.length;
          if (resources.length) this.probeCookies(resources[0]);
        }),
        switchMap((resources) =>
          resources.length
            ? combineLatest(
                resources.map(({ information }) => information),
                (...known) => tilesOf(resources, known),
              )
            : of([]),
        ),
        timeout({ first: appConfiguration.cameraRequestTimeout }),
        catchError(() => {
          // Tiles that are already shown stay during the pause, even an empty list, since an empty
          // array is truthy. Null is emitted only if there are none. After the pause, the reload
          // also waits until the page is watched.
          const pause$ = timer(appConfiguration.cameraErrorRefreshTime);
          return concat(
            this.tiles() ? EMPTY : of(null),
            pause$.pipe(
              switchMap(() => this.whenWatched$),
              switchMap(() => this.load()),
            ),
          );
        }),
      );
  }

  /**
   * Runs for every list that isn't empty, so the stored answer is that of the latest check.
   */
  private probeCookies(resource: Resource): void {
    this.cookies.checkIfResourceAvailable(
      resource.generateThumbnail(),
      (isAccepted) => void this.storage.set('user_consent_cookies', isAccepted),
    );
  }
}
