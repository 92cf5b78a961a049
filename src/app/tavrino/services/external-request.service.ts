import { HttpClient } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { DeviceInfo } from '../../../platform/device-info';
import { NativeHttp } from '../../../platform/native-http';

export enum PlatformEnum {
  /** A plain browser. */
  Dev = 'dev',
  Mobile = 'mobile',
  Desktop = 'desktop',
}

/** Fetches pictures from cameras, on phones past the rules that browsers have for other sites. */
@Injectable({ providedIn: 'root' })
export class ExternalRequestService {
  private readonly platform: PlatformEnum;

  constructor(
    { isMobile, isNative, system }: DeviceInfo,
    private readonly nativeHttp: NativeHttp,
    private readonly http: HttpClient,
  ) {
    if (isMobile && isNative) this.platform = PlatformEnum.Mobile;
    else this.platform = system === 'electron' ? PlatformEnum.Desktop : PlatformEnum.Dev;
  }

  whichPlatform(): PlatformEnum {
    return this.platform;
  }

  /** On phones gives the place of the file `params`.jpg, which the next picture replaces. */
  getJpegImageRequest(
    url: string,
    headers: Record<string, string>,
    params = '',
  ): Promise<string | Blob> {
    return this.platform === PlatformEnum.Mobile
      ? this.nativeHttp.download(url, headers, `${params}.jpg`)
      : firstValueFrom(this.http.get(url, { headers, responseType: 'blob' }));
  }
}
