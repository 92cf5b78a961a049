import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Signal,
  computed,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import {
  EMPTY,
  catchError,
  filter,
  firstValueFrom,
  map,
  merge,
  of,
  skip,
  switchMap,
  timer,
} from 'rxjs';
import { PingService } from '../../../../discovery/ping.service';
import { VideoPlugin } from '../../../../plugins/varko-tavrino-videoplugin/video-plugin';
import { DeviceInfo } from '../../../platform/device-info';
import { StatusBar, remeasureWebView } from '../../../platform/status-bar';
import { PageState, injectIsShown } from '../../panes/page-state';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';
import { ResourceService } from '../../services-api/resources/resource.service';
import { TabletService } from '../../tablet.service';
import { BackButtonComponent } from '../../tavrino/controls/round-button/back-button.component';
import { DeleteButtonComponent } from '../../tavrino/controls/round-button/delete-button.component';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { LoadingComponent } from '../../tavrino/frames/loading/loading.component';
import { TavodatePipe } from '../../tavrino/format/tavodate.pipe';
import { PopInService } from '../../tavrino/services/pop-in.service';
import { CameraService } from '../pictures/camera.service';
import { injectIsWatched } from '../watching';
import { confirmDeletion, timeOfDay } from './recordings';

/** The web view of older Android versions can't play the box's videos. */
const FIRST_ANDROID_THAT_PLAYS = 10;
const FULL_SCREEN_FADES = 500;
/** How many newer recordings may have been deleted while one is shown, to still find its neighbours. */
const MOST_DELETED = 10;

/** Shows one recording. "Older" and "Newer" open a new page. */
@Component({
  selector: 'ca-camera-gallery-detail',
  imports: [
    AsyncPipe,
    BackButtonComponent,
    DeleteButtonComponent,
    LoadingComponent,
    RoundButtonComponent,
    TavodatePipe,
    TranslatePipe,
  ],
  templateUrl: './camera-gallery-detail.component.html',
  styleUrl: './camera-gallery-detail.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CameraGalleryDetailComponent {
  private readonly isShown = injectIsShown();
  private readonly params = this.route.snapshot.params as Record<string, string>;
  private readonly videoElement = viewChild<ElementRef<HTMLVideoElement>>('media');
  private readonly isLandscape = toSignal(this.tablet.isTabletLandscape);
  private readonly isAndroidPlatform =
    this.deviceInfo.system === 'android' &&
    parseInt(this.deviceInfo.version, 10) < FIRST_ANDROID_THAT_PLAYS;

  protected readonly index = Number(this.params['index']);
  protected readonly resource = this.resources.get(this.params['resourceId']);
  protected readonly information = toSignal(this.resource.information);
  protected readonly connection = toSignal(this.manager.connectionInformation);
  /** State of the file. After a failure it is loaded again with the next connection. */
  protected readonly state = linkedSignal<unknown, 'loading' | 'loaded' | 'failed'>({
    source: this.connection,
    computation: (_, before) => (before?.value === 'loaded' ? 'loaded' : 'loading'),
  });
  protected readonly available = computed(() => this.connection() && this.information());
  protected readonly isSlow = hasLasted(
    () => !!this.available() && this.state() === 'loading',
    10_000,
  );
  /** True if the recording was deleted or the box doesn't answer. */
  protected readonly isBroken = hasLasted(() => !this.available(), 3000);
  protected readonly timeOfDay = timeOfDay;
  /** Known once the user has asked for an older one. */
  protected readonly isOldest = signal(false);
  /** Steps that were tapped while the list of recordings is still loading. */
  private steps = 0;
  protected readonly needsNativePlayer = computed(
    () => this.isAndroidPlatform && (!this.cameras.isZeb() || this.isLandscape()),
  );

  constructor(
    private readonly route: ActivatedRoute,
    private readonly resources: ResourceService,
    private readonly manager: ServerManagerService,
    private readonly ping: PingService,
    private readonly cameras: CameraService,
    private readonly plugin: VideoPlugin,
    private readonly deviceInfo: DeviceInfo,
    private readonly statusBar: StatusBar,
    private readonly tablet: TabletService,
    private readonly popIns: PopInService,
    page: PageState,
  ) {
    injectIsWatched()
      .pipe(takeUntilDestroyed())
      .subscribe((isWatched) => isWatched || this.videoElement()?.nativeElement.pause());
    // On the way back, recordings that were deleted meanwhile are skipped
    toObservable(page.shown)
      .pipe(
        skip(1),
        switchMap((isShown) => (isShown ? resources.loadItem(this.resource) : EMPTY)),
        catchError(() => EMPTY), // the error has been shown to the user
        filter((found) => !found && !!this.connection()),
        takeUntilDestroyed(),
      )
      .subscribe(() => tablet.back());
  }

  /** Returns to the gallery, which is unchanged below. */
  protected goBack(): void {
    void this.tablet.popSettings();
  }

  protected async showNeighbour(step: 1 | -1): Promise<void> {
    const { deviceId, groupId, filter } = this.params;
    if (this.index + this.steps + step < 0) return;
    const steps = (this.steps += step);
    // The index may have changed since this page was opened, by new or deleted recordings
    const offset = Math.max(0, this.index - MOST_DELETED);
    const limit = this.resources.maxItemsPerRequest;
    const recordings = await firstValueFrom(
      this.resources.getSortedResources(deviceId, filter, limit, offset),
      { defaultValue: [] },
    ).catch(() => []); // the error has been shown
    if (steps !== this.steps) return; // tapped again meanwhile
    this.steps = 0;
    const own = recordings.findIndex(({ id }) => id === this.resource.id);
    // If this recording was deleted, the next older one has its index
    const from = own < 0 ? this.index - offset - (steps > 0 ? 1 : 0) : own;
    const place = Math.min(from + steps, recordings.length - 1);
    const neighbour = recordings[place];
    this.isOldest.set(steps > 0 && !!neighbour && place === from);
    if (!neighbour || place === from || !this.isShown()) return;
    const parameters = [neighbour.id, deviceId, groupId, filter, offset + place];
    await this.tablet.pushSettings('camera-gallery-detail', parameters);
  }

  protected showDeleteConfirmationModal(): void {
    confirmDeletion(this.popIns, () => this.deleteResource());
  }

  protected async showPlugin(): Promise<void> {
    const { login, password } = this.connection()!.credentials;
    const url = this.resource.generateURL();
    if (!(await this.ping.mayGetLogin(url)) || !this.isShown()) return;
    this.plugin.replayWithCredential(url, () => undefined, login, password);
  }

  /** After a full-screen video, iPhones show the page below the status bar. */
  protected restoreStatusBar(): void {
    if (this.deviceInfo.system !== 'ios') return;
    setTimeout(() => remeasureWebView(this.statusBar), FULL_SCREEN_FADES);
  }

  private deleteResource(): void {
    this.resources.removeResources([this.resource.id]).then(
      () => this.isShown() && this.tablet.back(),
      () => undefined, // the error has been shown
    );
  }
}

/** Whether the condition has been true for so many milliseconds. */
function hasLasted(condition: () => boolean, time: number): Signal<boolean> {
  return toSignal(
    toObservable(computed(condition)).pipe(
      switchMap((isTrue) => merge(of(false), isTrue ? timer(time).pipe(map(() => true)) : EMPTY)),
    ),
    { initialValue: false },
  );
}
