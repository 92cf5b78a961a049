// eslint-disable-next-line @typescript-eslint/triple-slash-reference -- the package has no types, and these can't be imported
/// <reference path="./jsmpeg-player.d.ts" />
import { Injectable } from '@angular/core';
import { Observable, Subject, firstValueFrom, from, timeout } from 'rxjs';
import { VideoPlugin } from '../../../../plugins/varko-tavrino-videoplugin/video-plugin';
import { loadCode } from '../../../platform/later-code';
import { LOCAL_VIDEO_ADDRESS, VideoConverter } from '../../../platform/video-converter';
import { ServerService } from '../../server-service/server.service';
import { Device } from '../../services-api/devices/device';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { DeviceService } from '../../services-api/devices/device.service';

/** Time limits in milliseconds: for the start of a stream, and without a new frame. */
const START_TIME = 20_000;
const STALL_TIME = 5000;

/** Starts a camera's live video: through the desktop shell's converter, or in the phone's own player. */
@Injectable({ providedIn: 'root' })
export class LiveVideoService {
  /** The last call to the converter. All pages share one, so calls are made one after the other. */
  private lastOrder: Promise<unknown> = Promise.resolve();
  private latestStream?: object;

  constructor(
    private readonly converter: VideoConverter,
    private readonly plugin: VideoPlugin,
    private readonly session: ServerService,
    private readonly devices: DeviceService,
  ) {}

  /** Plays the video in the wrapper while subscribed. Emits for each frame, and fails if none arrives in time. */
  streamDesktop(device: Device, wrapper: HTMLElement): Observable<void> {
    return this.play(device, wrapper).pipe(timeout({ first: START_TIME, each: STALL_TIME }));
  }

  private play(device: Device, wrapper: HTMLElement): Observable<void> {
    return new Observable((stream) => {
      this.latestStream = stream;
      const start = async () => {
        await this.stopRtsp();
        const login = await firstValueFrom(this.devices.getUserPassword(device.id));
        const url = withLogin(await this.getVideoUrl(device), login);
        if (stream.closed) return;
        const address = await this.order(() => this.converter.transcode(url));
        const { default: JSMpeg } = await loadCode(() => import('@cycjimmy/jsmpeg-player'));
        if (stream.closed) return;
        // The package never frees its first player and that one's element, which therefore refers to nothing else
        const stage = wrapper.appendChild(document.createElement('div'));
        stage.style.height = '100%';
        stream.add(() => stage.remove());
        const picture$ = new Subject<void>();
        stream.add(picture$.subscribe(() => stream.next()));
        const videoStream = new JSMpeg.VideoElement(
          stage,
          address || LOCAL_VIDEO_ADDRESS,
          {},
          // Bound, since an arrow function would keep references to all variables here
          { onVideoDecode: picture$.next.bind(picture$) },
        );
        stream.add(() => videoStream.destroy());
      };
      // The shell's error text isn't passed on, since it may contain the address with the password
      start().catch(() => stream.error(new Error("The live video can't start")));
      return () => {
        if (this.latestStream !== stream) return;
        this.latestStream = undefined; // otherwise it would keep its page in memory
        void this.stopRtsp();
      };
    });
  }

  /** Returns a function that opens the phone's player, which isn't called if the page was left meanwhile. */
  async preparePlayer(device: Device, information: DeviceInformation) {
    const url = await this.getVideoUrl(device);
    const { user, password } =
      information.deviceType === 'DOORPHONE'
        ? { user: null, password: null }
        : await firstValueFrom(this.devices.getUserPassword(device.id));
    return (onEvent: (event: string) => void) =>
      this.plugin.playWithCredential(
        url,
        onEvent,
        user,
        password,
        !!information.isZoom,
        !!information.isRecord,
        !!information.isImage,
        !!information.isVideo,
        /^ZLINE/i.test(information.driver ?? ''),
      );
  }

  private async getVideoUrl(device: Device): Promise<string> {
    const url = await device.getVideoURL(!(await this.session.pingServer()), null);
    if (!url) throw new Error('The camera has no video');
    return url;
  }

  private stopRtsp(): Promise<void> {
    return this.order(() => this.converter.stopTranscode()).catch(() =>
      console.log("The video converter can't be stopped"),
    );
  }

  private order<Answer>(give: () => Promise<Answer>): Promise<Answer> {
    // With a time limit, so that a call that never returns doesn't block the next one
    const giveInTime = () => firstValueFrom(from(give()).pipe(timeout(START_TIME)));
    return (this.lastOrder = this.lastOrder.then(giveInTime, giveInTime));
  }
}

function withLogin(url: string, { user, password }: { user: string; password: string }): string {
  if (!user || !password) return url;
  return url.replace(
    'rtsp://',
    `rtsp://${encodeURIComponent(user)}:${encodeURIComponent(password)}@`,
  );
}
