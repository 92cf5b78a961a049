// eslint-disable-next-line @typescript-eslint/triple-slash-reference -- the package has no types, and these can't be imported
/// <reference path="./jsmpeg-player.d.ts" />
import { Injectable } from '@angular/core';
import { Observable, Subject, firstValueFrom, from, timeout } from 'rxjs';
import { VideoPlugin } from '../../../../plugins/varko-tavrino-videoplugin/video-plugin';
import { LOCAL_VIDEO_ADDRESS, VideoConverter } from '../../../platform/video-converter';
import { ServerService } from '../../server-service/server.service';
import { Device } from '../../services-api/devices/device';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { DeviceService } from '../../services-api/devices/device.service';

/** How long a stream may take to start, and how long it may stand still. */
const START_TIME = 20_000;
const STALL_TIME = 5000;

/** Starts a camera's live video: through the desktop shell's converter, or in the phone's own player. */
@Injectable({ providedIn: 'root' })
export class LiveVideoService {
  /** There is one converter for all pages: it hears one order after the other, and belongs to the latest stream. */
  private lastOrder: Promise<unknown> = Promise.resolve();
  private latestStream?: object;

  constructor(
    private readonly converter: VideoConverter,
    private readonly plugin: VideoPlugin,
    private readonly session: ServerService,
    private readonly devices: DeviceService,
  ) {}

  /** Plays in the wrapper for as long as somebody subscribes, and tells of each picture. Fails when none comes. */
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
        const { default: JSMpeg } = await import('@cycjimmy/jsmpeg-player');
        if (stream.closed) return;
        // The package holds on to its first player for good, and through that one's element to all around it
        const stage = wrapper.appendChild(document.createElement('div'));
        stage.style.height = '100%';
        stream.add(() => stage.remove());
        const picture$ = new Subject<void>();
        stream.add(picture$.subscribe(() => stream.next()));
        const videoStream = new JSMpeg.VideoElement(
          stage,
          address || LOCAL_VIDEO_ADDRESS,
          {},
          // Bound, since a function made here would hold all around it too
          { onVideoDecode: picture$.next.bind(picture$) },
        );
        stream.add(() => videoStream.destroy());
      };
      // What the shell says of a failure may hold the address, and so the password
      start().catch(() => stream.error(new Error("The live video can't start")));
      return () => {
        if (this.latestStream !== stream) return;
        this.latestStream = undefined; // or it would keep its page
        void this.stopRtsp();
      };
    });
  }

  /** Gives the step that opens the phone's player, so that a page that was left meanwhile can do without. */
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
    // A converter that hangs must still hear the next order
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
