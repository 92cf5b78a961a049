/*
 * Shows one camera as single pictures or, in the desktop shell, as live video drawn into the
 * wrapper, and can open the phone's own player over the app. watch() builds a stream of snapshots
 * in which null stands for playing video, and ngOnInit() copies it into the signal for the
 * template. loadPlugin() opens the phone's player, whose events come back through onEvent() and
 * end in the same methods for zooming, recording and the gallery.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  OnInit,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import {
  Observable,
  catchError,
  concat,
  distinctUntilChanged,
  map,
  of,
  startWith,
  switchMap,
  timer,
} from 'rxjs';
import { DeviceInfo } from '../../../platform/device-info';
import { appConfiguration } from '../../app-configuration';
import { ServerService } from '../../server-service/server.service';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { DevicePage } from '../../tavrino/device-views/device-page';
import { Gesture } from '../../tavrino/gestures/gesture-plugin';
import { PopInService } from '../../tavrino/services/pop-in.service';
import { CameraService } from '../pictures/camera.service';
import { LOADING_PICTURE, Snapshot, SnapshotLoopService } from '../pictures/snapshot-loop.service';
import { injectIsWatched, injectWatched } from '../watching';
import { LiveVideoService } from './live-video.service';

const LOADING: Snapshot = { url: LOADING_PICTURE, hasFailed: false };
const FLASH_TIME = 250;
/** The phone's player doesn't report failures. After this many milliseconds it counts as not opened. */
const PLAYER_GUARD = 5000;
const DEGREES = 10;
const ZOOM_STEP = 1;
/** One turn of the mouse wheel sends dozens of events: milliseconds until the next one counts. */
const WHEEL_PAUSE = 250;

/** The content of a camera's page: picture or live video, and controls for moving, zooming and recording. */
@Component({
  selector: 'ca-camera-live',
  imports: [RoundButtonComponent, TranslatePipe],
  templateUrl: './camera-live.component.html',
  styleUrl: './camera-live.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CameraLiveComponent extends DevicePage implements OnInit {
  /**
   * Passed as a function, because watch() uses fields that are set further down.
   */
  private readonly watched$ = injectWatched(() => this.watch());
  private readonly isWatched = toSignal(injectIsWatched());
  private readonly deviceInfo = inject(DeviceInfo);
  private readonly session = inject(ServerService);
  private readonly loop = inject(SnapshotLoopService);
  private readonly liveVideo = inject(LiveVideoService);
  private readonly popIns = inject(PopInService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly isZeb = inject(CameraService).isZeb();
  private readonly isLocal = toSignal(this.session.isLocalConnectionObservable);
  private readonly isLandscape = toSignal(this.tablet.isTabletLandscape);
  private readonly videoWrapper = viewChild.required<ElementRef<HTMLElement>>('videoWrapper');
  private playerGuard?: ReturnType<typeof setTimeout>;
  private wheelTurnedAt = 0;
  /** Whether the desktop's live video has started. */
  private hasPlayed = false;

  protected readonly defaultImageUri = LOADING_PICTURE;
  /** The latest picture; null during live video and until the first one has loaded. */
  protected readonly snapshot = signal<Snapshot | null>(null);
  /**
   * Set to false by watch() if the video never starts and the camera has pictures; nothing in this
   * class sets it back.
   */
  protected readonly desktopCanPlay = signal(this.deviceInfo.system === 'electron');
  protected readonly isVideoPluginLoaded = signal(false);
  protected readonly photoShoot = signal(false);
  protected readonly hasPicture = computed(
    () => this.information()?.isImage || (this.desktopCanPlay() && this.information()?.isVideo),
  );
  /**
   * Signals made by toSignal are undefined before their first value, so until then the connection
   * counts as not local and the screen as upright. A camera without distantEnabled is therefore
   * offered only once the connection is known to be local.
   */
  protected readonly offersPlayer = computed(() => {
    const { isVideo, distantEnabled } = this.information() ?? {};
    const isUprightOnWall = this.isZeb && !this.isLandscape();
    const isInReach = distantEnabled || this.isLocal();
    return this.deviceInfo.isNative && isVideo && isInReach && !isUprightOnWall;
  });

  ngOnInit(): void {
    // The DestroyRef is passed explicitly, since ngOnInit doesn't run in an injection context.
    this.watched$
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((snapshot) => this.snapshot.set(snapshot));
  }

  protected async loadPlugin(information: DeviceInformation): Promise<void> {
    // The flag is set before the first wait, so a second tap during loading does nothing.
    if (this.isVideoPluginLoaded()) return;
    // The guard of an earlier call would otherwise reset the flag during this one: set at 0 s,
    // player closed at 2 s and opened again at 3 s, reset at 5 s.
    clearTimeout(this.playerGuard);
    this.isVideoPluginLoaded.set(true);
    try {
      const play = await this.liveVideo.preparePlayer(this.device(), information);
      // It would cover what the user has opened meanwhile
      if (this.destroyRef.destroyed || !this.isWatched()) {
        return this.isVideoPluginLoaded.set(false);
      }
      play((event) => this.onEvent(event, information));
      this.playerGuard = setTimeout(() => this.isVideoPluginLoaded.set(false), PLAYER_GUARD);
    } catch {
      // Reached, for example, when the camera has no video address; resetting the flag allows
      // another try.
      this.isVideoPluginLoaded.set(false);
      this.popIns.showMessage('CAMERA.NO_VIDEO');
    }
  }

  protected tilt(move: 'moveUp' | 'moveDown' | 'moveLeft' | 'moveRight'): void {
    if (this.information()?.isMove) void this.device()[move](DEGREES);
  }

  /** A scale up to 1 zooms out, a larger one zooms in. */
  protected zoom(scale: number, isZoom = this.information()?.isZoom): void {
    // Only the side of 1 matters, not the distance: 1.5 and 3 both zoom in by one ZOOM_STEP.
    if (isZoom) void this.device()[scale > 1 ? 'zoomIn' : 'zoomOut'](ZOOM_STEP);
  }

  protected zoomPinch({ scale = 1 }: Gesture): void {
    this.zoom(scale);
  }

  protected zoomWheel({ deltaY }: WheelEvent): void {
    // Sideways turns have a deltaY of 0 and are ignored. The pause runs from the last event that
    // counted, so of events at 0, 100 and 260 ms the first and third zoom.
    if (!deltaY || Date.now() - this.wheelTurnedAt < WHEEL_PAUSE) return;
    this.wheelTurnedAt = Date.now();
    this.zoom(deltaY < 0 ? 1.5 : 0.5);
  }

  protected recordImage(): void {
    this.photoShoot.set(true);
    setTimeout(() => this.photoShoot.set(false), FLASH_TIME);
    void this.device().recordImage({});
  }

  protected recordVideo(): void {
    void this.device().recordVideo({});
  }

  protected goToCameraGallery(): void {
    // The order must match the path of the gallery's route: device, group, filter and the optional
    // color.
    const parameters = [this.device().id, this.group()?.id, 'ALL_TYPES', this.color()];
    void this.tablet.pushDetail('camera-gallery', parameters);
  }

  protected wakeCameraUp(): void {
    // A failure is only logged, so it stops neither pictures nor video.
    this.device().wakeCameraUp().catch(console.log);
  }

  private watch(): Observable<Snapshot | null> {
    this.wakeCameraUp();
    void this.session.pingServer();
    if (!this.desktopCanPlay()) return this.initImagePeerImage();
    // Each frame becomes true and each failure false, and distinctUntilChanged lets only switches
    // through. Otherwise every frame, and every failed retry, would restart the inner stream. The
    // sequence true, true, false, false, true gives null, then LOADING and pictures, then null.
    return this.liveVideo.streamDesktop(this.device(), this.videoWrapper().nativeElement).pipe(
      map(() => (this.hasPlayed = true)),
      catchError((_, again$) => {
        // Shows single pictures if the video doesn't start
        if (!this.hasPlayed && this.information()?.isImage) {
          // Completing with a single false ends the retries, while the picture loop started by
          // that false goes on.
          this.desktopCanPlay.set(false);
          return of(false);
        }
        // Video that has already played, or a camera without pictures, gets another try after the
        // pause. again$ includes this error handling, so the tries go on until one succeeds or the
        // subscription ends.
        const pause$ = timer(appConfiguration.cameraErrorRefreshTime);
        return concat(of(false), pause$.pipe(switchMap(() => again$)));
      }),
      distinctUntilChanged(),
      switchMap((isPlaying) =>
        isPlaying ? of(null) : this.initImagePeerImage().pipe(startWith(LOADING)),
      ),
    );
  }

  private initImagePeerImage(): Observable<Snapshot> {
    const { cameraDetailRefreshTime, cameraErrorRefreshTime } = appConfiguration;
    return this.loop.pictures(this.device(), cameraDetailRefreshTime, cameraErrorRefreshTime);
  }

  /**
   * The flags come from the information with which the player was opened. The scales 2 and 1
   * merely mean in and out to zoom(). Events that match no branch, or whose flag is missing, are
   * ignored.
   */
  private onEvent(event: string, { isZoom, isImage, isRecord }: DeviceInformation): void {
    if (event === 'started') this.isVideoPluginLoaded.set(true);
    else if (event === 'closed') this.closePlayer();
    else if (event === 'zoomIn') this.zoom(2, !!isZoom);
    else if (event === 'zoomOut') this.zoom(1, !!isZoom);
    else if (event === 'goToGallery') this.goToCameraGallery();
    else if (event === 'takeSnapshot' && isImage) this.recordImage();
    else if (event === 'takeVideo' && isRecord) this.recordVideo();
    else if (event === 'wakeCameraUp') this.wakeCameraUp();
  }

  private closePlayer(): void {
    this.isVideoPluginLoaded.set(false);
    // The phone may have been rotated while the player covered the app
    window.dispatchEvent(new Event('resize'));
  }
}
