import { HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { OperatorFunction, defer, filter, finalize, map, of, switchMap } from 'rxjs';
import { v4 as uuid } from 'uuid';
import { basicAuthorization } from '../../../../codegen/box-client';
import { DeviceInfo, isWallTablet } from '../../../platform/device-info';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';
import { Device } from '../../services-api/devices/device';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { DeviceService } from '../../services-api/devices/device.service';
import {
  ExternalRequestService,
  PlatformEnum,
} from '../../tavrino/services/external-request.service';
import { PopInService } from '../../tavrino/services/pop-in.service';
import { convertAuthenticateToObject, digestAuthorization } from './digest';

export interface CameraSnapshotInput {
  isLocalConnection: boolean;
  cameraDevice: Device;
  cameraInformation: DeviceInformation | null;
}

export interface CameraUrlRecord extends CameraSnapshotInput {
  /** Empty if the camera has no snapshots. */
  imageUrl: string;
}

export interface CameraRequestRecord extends CameraUrlRecord {
  /** The camera's login, for direct requests to it. */
  user?: string;
  password?: string;
}

/** Path of the file on phones, otherwise its content; or the path of the fallback picture. */
export type CameraFetchResult = string | Blob;

/** An error response. Headers are an `HttpHeaders` object in browsers, and a plain object on phones. */
interface Failure {
  status?: number;
  headers?: HttpHeaders | Record<string, string>;
}

/** Loads a camera's picture, in four steps that are used one after the other. */
@Injectable({ providedIn: 'root' })
export class CameraService {
  readonly defaultPreviewImageUri = './assets/images/camera/gallery-videos.svg';

  constructor(
    private readonly devices: DeviceService,
    private readonly manager: ServerManagerService,
    private readonly requests: ExternalRequestService,
    private readonly popIns: PopInService,
    private readonly deviceInfo: DeviceInfo,
  ) {}

  /** Whether the app runs on the manufacturer's wall tablet. */
  isZeb(): boolean {
    return isWallTablet(this.deviceInfo);
  }

  getUrlCamera(): OperatorFunction<CameraSnapshotInput, CameraUrlRecord> {
    let isTold = false;
    return switchMap(async (input) => {
      if (!input.cameraInformation?.isImage) return { imageUrl: '', ...input };
      const imageUrl = await input.cameraDevice.getImageURL(this.isThroughBox(input));
      if (imageUrl) return { imageUrl, ...input };
      if (!isTold) this.popIns.showMessage('CAMERA_NO_IMAGE');
      isTold = true;
      throw new Error('NO_URL_RECEIVED');
    });
  }

  getInformationForCameraRequest(): OperatorFunction<CameraUrlRecord, CameraRequestRecord> {
    return switchMap((record) => {
      if (!record.imageUrl) return of(record);
      if (!this.isThroughBox(record)) {
        return this.devices
          .getUserPassword(record.cameraDevice.id)
          .pipe(map((login) => ({ ...login, ...record })));
      }
      const path = record.imageUrl.split('/').slice(3).join('/');
      return this.manager.connectionInformation.pipe(
        filter((connection) => !!connection),
        map(({ server }) => ({
          ...record,
          imageUrl: `${server.httpEndpoint}/${path}&_keyframe=${uuid()}`,
        })),
      );
    });
  }

  /** Never fails, but emits the fallback picture on any error. */
  prepareCameraRequest(): OperatorFunction<CameraRequestRecord, CameraFetchResult> {
    return switchMap((record) => this.fetch(record).catch(() => this.defaultPreviewImageUri));
  }

  manageResponseFromCamera(): OperatorFunction<CameraFetchResult, string> {
    return (results$) =>
      defer(() => {
        let objectUrl: string | undefined;
        const release = () => objectUrl && URL.revokeObjectURL(objectUrl);
        return results$.pipe(
          map((result) => {
            if (result === this.defaultPreviewImageUri) return result;
            // Each download has the same path: a new query makes the browser load it again
            if (typeof result === 'string') return `${result}?${Math.random()}`;
            release();
            return (objectUrl = URL.createObjectURL(result));
          }),
          finalize(release),
        );
      });
  }

  /** Whether the box has to forward the request: outside the home, and always for a plain browser (CORS). */
  private isThroughBox({ isLocalConnection }: CameraSnapshotInput): boolean {
    return !isLocalConnection || this.requests.whichPlatform() === PlatformEnum.Dev;
  }

  private async fetch(record: CameraRequestRecord): Promise<CameraFetchResult> {
    const { imageUrl, cameraDevice, cameraInformation } = record;
    if (!cameraInformation?.isImage || !imageUrl) return this.defaultPreviewImageUri;
    const ask = (Authorization?: string) =>
      this.requests.getJpegImageRequest(
        imageUrl,
        { 'Access-Control-Expose-Headers': '*', ...(Authorization && { Authorization }) },
        cameraDevice.id,
      );

    const isThroughBox = this.isThroughBox(record);
    const login = isThroughBox
      ? this.boxLogin()
      : { user: record.user ?? '', password: record.password ?? '' };
    const needsLogin = isThroughBox || cameraInformation['authenticationEnabled'];
    try {
      return await ask(needsLogin ? basicAuthorization(login.user, login.password) : undefined);
    } catch (error) {
      const { status, headers } = error as Failure;
      if (status !== 401) throw error;
      const name = 'www-authenticate';
      const challenge = headers instanceof HttpHeaders ? headers.get(name) : headers?.[name];
      return ask(
        digestAuthorization(convertAuthenticateToObject(challenge ?? ''), login, imageUrl),
      );
    }
  }

  private boxLogin(): { user: string; password: string } {
    const { login, password } = this.manager.connectionInformation.value?.credentials ?? {};
    if (!login) throw new Error('Nobody is logged in');
    return { user: login, password: password ?? '' };
  }
}
