import { Injectable } from '@angular/core';
import {
  EMPTY,
  Observable,
  catchError,
  distinctUntilChanged,
  filter,
  map,
  repeat,
  switchMap,
  tap,
  defer,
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
  /** The fallback stands in for the picture. */
  hasFailed: boolean;
}

/** Fetches a camera's pictures, one after the other, for as long as somebody subscribes. */
@Injectable({ providedIn: 'root' })
export class SnapshotLoopService {
  constructor(
    private readonly cameras: CameraService,
    private readonly session: ServerService,
    private readonly manager: ServerManagerService,
    private readonly nativeHttp: NativeHttp,
  ) {}

  /** Begins anew with each connection, and when the camera starts or ceases to offer pictures. */
  pictures(device: Device, delay: number, errorDelay: number): Observable<Snapshot> {
    const information$ = device.information.pipe(
      filter((information) => !!information),
      distinctUntilChanged((before, now) => before.isImage === now.isImage),
    );
    return this.manager.connectionInformation.pipe(
      switchMap((connection) =>
        (connection ? information$ : EMPTY).pipe(
          map((cameraInformation) => ({
            isLocalConnection: this.session.isLocalConnectionObservable.value,
            cameraDevice: device,
            cameraInformation,
          })),
          this.cameras.getUrlCamera(),
          this.cameras.getInformationForCameraRequest(),
          switchMap((record) => this.poll(record, delay, errorDelay)),
          catchError(() => EMPTY), // the user has been told
        ),
      ),
    );
  }

  private poll(record: CameraRequestRecord, delay: number, errorDelay: number) {
    const fallback = this.cameras.defaultPreviewImageUri;
    let failures = 0;
    return defer(() => timer(failures < FAILURES_TO_SLOW_DOWN ? delay : errorDelay)).pipe(
      map(() => record),
      this.cameras.prepareCameraRequest(),
      tap((result) => (failures = result === fallback ? failures + 1 : 0)),
      repeat(),
      this.cameras.manageResponseFromCamera(),
      map((url): Snapshot => {
        const hasFailed = url === fallback;
        return { hasFailed, url: (!hasFailed && this.nativeHttp?.addressOfFile?.(url)) || url };
      }),
    );
  }
}
