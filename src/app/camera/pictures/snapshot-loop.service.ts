/*
 * Turns single picture requests into an endless sequence of snapshots for one camera. Polling
 * begins once there is a connection and the camera's information, and each round finds or reuses
 * the address, fetches the picture, checks that it loads and then triggers the next round. The
 * number of failures in a row decides how long to pause and when to search for the address again.
 */
import { Injectable } from '@angular/core';
import {
  BehaviorSubject,
  EMPTY,
  Observable,
  catchError,
  concat,
  defer,
  delayWhen,
  distinctUntilChanged,
  filter,
  map,
  of,
  switchMap,
  tap,
  timer,
} from 'rxjs';
import { NativeHttp } from '../../../platform/native-http';
import { ServerService } from '../../server-service/server.service';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';
import { Device } from '../../services-api/devices/device';
import { CameraRequestRecord, CameraService } from './camera.service';

export const LOADING_PICTURE = './assets/images/camera/loading-image1.svg';
const FAILURES_TO_SLOW_DOWN = 4;

export interface Snapshot {
  url: string;
  /** Whether the fallback picture is shown. */
  hasFailed: boolean;
}

/** Polls a camera's pictures while there are subscribers. */
@Injectable({ providedIn: 'root' })
export class SnapshotLoopService {
  constructor(
    private readonly cameras: CameraService,
    private readonly session: ServerService,
    private readonly manager: ServerManagerService,
    private readonly nativeHttp: NativeHttp,
  ) {}

  /** Restarts after each reconnection, and when the camera's support for pictures changes. */
  pictures(device: Device, delay: number, errorDelay: number): Observable<Snapshot> {
    const information$ = device.information.pipe(
      filter((information) => !!information),
      distinctUntilChanged((before, now) => before.isImage === now.isImage),
    );
    // Without a connection, polling stops and nothing is emitted. Each restart calls `poll` anew,
    // so the count of failures begins at zero.
    return this.manager.connectionInformation.pipe(
      switchMap((connection) => (connection ? information$ : EMPTY)),
      switchMap(() => this.poll(device, delay, errorDelay)),
    );
  }

  /**
   * Each request starts after the one before has ended. After several failures, the camera's address is requested
   * again: it may have changed, or the user may have left home.
   */
  private poll(device: Device, delay: number, errorDelay: number): Observable<Snapshot> {
    // Created once per poll, not in `find`: the operator remembers that it has told the user about
    // a missing address, and would otherwise repeat the message at each search.
    const addressOf = this.cameras.getUrlCamera();
    const withLogin = this.cameras.getInformationForCameraRequest();
    const find = () => {
      const input = {
        isLocalConnection: this.session.isLocalConnectionObservable.value,
        cameraDevice: device,
        cameraInformation: device.information.value,
      };
      // A failed search becomes a record without address, which yields the fallback picture and
      // counts as a failure. An error here would end the loop.
      const notFound = { ...input, imageUrl: '' };
      return of(input).pipe(
        addressOf,
        withLogin,
        catchError(() => of(notFound)),
      );
    };

    // Drives the loop: null means that the address must be searched for, a record that it can be
    // used again.
    const attempts$ = new BehaviorSubject<CameraRequestRecord | null>(null);
    let camera: CameraRequestRecord;
    let failures = 0;
    return attempts$.pipe(
      switchMap((known) => {
        const pause$ = timer(failures < FAILURES_TO_SLOW_DOWN ? delay : errorDelay);
        if (known) return pause$.pipe(map(() => known));
        // Only the first round has null without failures. It searches at once and pauses
        // afterwards; later searches pause first, so that a box that fails isn't asked without a
        // break.
        if (!failures) return find().pipe(delayWhen(() => pause$));
        return pause$.pipe(
          switchMap(() => this.session.pingServer()),
          switchMap(find),
        );
      }),
      tap((found) => (camera = found)),
      this.cameras.prepareCameraRequest(),
      this.cameras.manageResponseFromCamera(),
      switchMap((url) => this.load(url)),
      switchMap((snapshot) => {
        failures = snapshot.hasFailed ? failures + 1 : 0;
        // With four failures allowed, the first three reuse the address after the short delay,
        // while the fourth drops it and brings the long one. A missing address is searched for
        // again even after one failure.
        const isLost = !camera.imageUrl || failures >= FAILURES_TO_SLOW_DOWN;
        // Deferred so that the subscriber gets the snapshot before the next round begins.
        const goOn = defer(() => {
          // A camera without pictures keeps its record, as a search would find nothing; `pictures`
          // restarts the poll when that changes.
          attempts$.next(isLost && camera.cameraInformation?.isImage ? null : camera);
          return EMPTY;
        });
        return concat(of(snapshot), goOn);
      }),
    );
  }

  /** Checks that the response is a picture, since it may be the login page of a router. */
  private async load(url: string): Promise<Snapshot> {
    const fallback = this.cameras.defaultPreviewImageUri;
    if (url !== fallback) {
      const picture = new Image();
      picture.src = this.nativeHttp?.addressOfFile?.(url) || url;
      // Both outcomes resolve, so a response that is no picture leads to the fallback below
      // instead of an error.
      const hasLoaded = await new Promise<boolean>((resolve) => {
        picture.onload = () => resolve(true);
        picture.onerror = () => resolve(false);
      });
      if (hasLoaded) return { url: picture.src, hasFailed: false };
    }
    return { url: fallback, hasFailed: true };
  }
}
