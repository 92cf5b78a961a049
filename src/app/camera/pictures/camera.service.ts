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
  /** Empty when the camera offers no snapshot. */
  imageUrl: string;
}

export interface CameraRequestRecord extends CameraUrlRecord {
  /** The camera's own login, for requests straight to it. */
  user?: string;
  password?: string;
}

/** The place of a file on phones, else the bytes; or the fallback picture. */
export type CameraFetchResult = string | Blob;

/** The browser's client has a class for headers, the phone's a plain map. */
interface Failure {
  status?: number;
  headers?: HttpHeaders | Record<string, string>;
}

/** The four steps from a camera to a picture that a page can show. */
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

  /** The app runs on our own wall tablet. */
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

  /** Never fails: whatever brings no picture gives the fallback. */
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
            // Every fetch writes the same file
            if (typeof result === 'string') return `${result}?${Math.random()}`;
            release();
            return (objectUrl = URL.createObjectURL(result));
          }),
          finalize(release),
        );
      });
  }

  /** Cameras don't answer the pages of a plain browser. */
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
