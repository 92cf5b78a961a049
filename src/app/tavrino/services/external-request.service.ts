import { HttpClient, HttpContext, HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { Observable, firstValueFrom, from, timeout } from 'rxjs';
import { PingService } from '../../../../discovery/ping.service';
import { DeviceInfo } from '../../../platform/device-info';
import { NativeHttp } from '../../../platform/native-http';
import { appConfiguration } from '../../app-configuration';
import { IS_KNOWN_TO_FAIL } from '../../services-api/connection/http-interceptor';

export enum PlatformEnum {
  /** A plain browser. */
  Dev = 'dev',
  Mobile = 'mobile',
  Desktop = 'desktop',
}

/** Loads pictures from cameras. On phones it uses native requests, which need no CORS headers. */
@Injectable({ providedIn: 'root' })
export class ExternalRequestService {
  private readonly platform: PlatformEnum;
  /** Cameras whose last request failed. The error message is shown once, not for each further attempt. */
  private readonly failing = new Set<string>();
  /** Files that running downloads are writing on a phone. */
  private readonly openFiles = new Set<string>();

  constructor(
    { isMobile, isNative, system }: DeviceInfo,
    private readonly nativeHttp: NativeHttp,
    private readonly http: HttpClient,
    private readonly ping: PingService,
  ) {
    if (isMobile && isNative) this.platform = PlatformEnum.Mobile;
    else this.platform = system === 'electron' ? PlatformEnum.Desktop : PlatformEnum.Dev;
  }

  whichPlatform(): PlatformEnum {
    return this.platform;
  }

  /**
   * On phones, returns the path of the file `params`.jpg, which the next picture overwrites. Fails if the camera
   * takes too long.
   */
  async getJpegImageRequest(
    url: string,
    headers: Record<string, string>,
    params = '',
  ): Promise<string | Blob> {
    if (this.platform === PlatformEnum.Mobile) {
      // Native downloads bypass the HTTP interceptor, which otherwise ensures that only this box gets the login
      if (!(await this.ping.mayGetLogin(url))) throw new Error("The box isn't at this address");
      return inTime(from(this.download(url, headers, params)));
    }
    const context = new HttpContext().set(IS_KNOWN_TO_FAIL, () => this.failing.has(params));
    try {
      const request = this.http.get(url, { headers, context, responseType: 'blob' });
      const picture = await inTime(request);
      this.failing.delete(params);
      return picture;
    } catch (failure) {
      if ((failure as HttpErrorResponse).status !== 401) this.failing.add(params);
      throw failure;
    }
  }

  /** Uses a separate file for each running download, since a late picture must not overwrite a newer one. */
  private async download(url: string, headers: Record<string, string>, name: string) {
    let file = `${name}.jpg`;
    for (let n = 2; this.openFiles.has(file); n++) file = `${name}-${n}.jpg`;
    this.openFiles.add(file);
    try {
      return await this.nativeHttp.download(
        url,
        headers,
        file,
        appConfiguration.cameraRequestTimeout,
      );
    } finally {
      this.openFiles.delete(file);
    }
  }
}

const inTime = <T>(answer$: Observable<T>) =>
  firstValueFrom(answer$.pipe(timeout(appConfiguration.cameraRequestTimeout)));
