import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Fault } from '../../../../demo/controls/faults';
import { providePlatform } from '../../../platform/provide-platform';
import { TestBox, connectTo, wait } from '../../../testing/test-box';
import { ServerService } from '../../server-service/server.service';
import { DeviceService } from '../../services-api/devices/device.service';
import {
  ExternalRequestService,
  PlatformEnum,
} from '../../tavrino/services/external-request.service';
import { SnapshotLoopService } from './snapshot-loop.service';

const CAMERA = 'fim:device:garden.garden-camera';
const BOX_LOGIN = `Basic ${btoa('home:secret')}`;
const CHALLENGE = { status: 401, headers: { 'www-authenticate': 'Digest realm="r", nonce="n"' } };

/** Polls every second, and every 10 s after failures. Starts before the camera has loaded. */
async function watch({
  isLocal = true,
  platform = PlatformEnum.Desktop,
  properties = {},
  faults = [] as Fault[],
} = {}) {
  const asked: { url: string; login?: string; at: number }[] = [];
  // Tests replace these while the loop runs: `answer` is what a request returns, and
  // `sendsPictures` decides whether the stubbed image loads.
  const camera = { answer: async (): Promise<Blob> => new Blob(), sendsPictures: true };
  const requests: Partial<ExternalRequestService> = {
    whichPlatform: () => platform,
    getJpegImageRequest: (url, headers) => {
      asked.push({ url, login: headers['Authorization'], at: (Date.now() - start) / 1000 });
      return camera.answer();
    },
  };
  // Object URLs that were created and not yet revoked, so its size shows whether pictures pile up.
  const alive = new Set<string>();
  let made = 0;
  vi.spyOn(URL, 'createObjectURL').mockImplementation(() => {
    alive.add(`blob:${++made}`);
    return `blob:${made}`;
  });
  vi.spyOn(URL, 'revokeObjectURL').mockImplementation((url) => void alive.delete(url));
  class LoadedImage {
    onload?: () => void;
    onerror?: () => void;
    constructor() {
      // The delay by a microtask is needed because the loop sets its handlers after constructing
      // the image; a direct call would find none, and the loop would wait forever.
      queueMicrotask(() => (camera.sendsPictures ? this.onload : this.onerror)?.());
    }
  }
  vi.stubGlobal('Image', LoadedImage);
  onTestFinished(() => void vi.restoreAllMocks().unstubAllGlobals());

  const box = new TestBox();
  faults.forEach((fault) => box.faults.add(fault));
  box.home.change(box.home.get(CAMERA), properties);
  TestBed.configureTestingModule({
    providers: [
      providePlatform(),
      provideTranslateService({ lang: 'en' }),
      { provide: ExternalRequestService, useValue: requests },
    ],
  });
  connectTo(box);
  await box.login();
  TestBed.inject(ServerService).isLocalConnectionObservable.next(isLocal);
  const device = TestBed.inject(DeviceService).get(CAMERA)!;
  // Makes sure that the subscription below really begins without information, so that the loop has
  // to wait for it.
  expect(device.information.value).toBeNull();
  const shown: boolean[] = [];
  const loop = TestBed.inject(SnapshotLoopService)
    .pictures(device, 1000, 10_000)
    .subscribe(({ hasFailed }) => shown.push(!hasFailed));
  while (!device.information.value) await wait(10);
  // The request stub reads this constant, which works because the first request comes a second
  // after the information, while the loop above notices the information within about 10 ms.
  const start = Date.now();
  return { box, camera, asked, shown, alive, loop };
}

describe('the snapshot loop', () => {
  it('counts from each arrival, slows down after four failures, and recovers', async () => {
    const { camera, asked } = await watch();
    camera.answer = () => Promise.reject({ status: 503 });
    await wait(20_000);
    camera.answer = () => new Promise((resolve) => setTimeout(resolve, 2000, new Blob()));
    await wait(10_500);
    // Failures at 1, 2, 3 and 4 s lead to pauses of 10 s, so 14 and 24 follow. The request at 24
    // takes 2 s and succeeds at 26, which restores the pause of 1 s: 27, then 29 + 1 = 30.
    expect(asked.map(({ at }) => Math.round(at))).toEqual([1, 2, 3, 4, 14, 24, 27, 30]);
  });

  it('takes no web page for a picture', async () => {
    const { camera, shown } = await watch();
    camera.sendsPictures = false;
    await wait(1500);
    expect(shown).toEqual([false]);
  });

  it('asks for the address again until the box gives it, and tells of failures meanwhile', async () => {
    const { box, asked, shown } = await watch({ faults: [{ path: '/getImageURL', status: 500 }] });
    await wait(1500);
    expect(shown).toEqual([false]);
    box.faults.clear();
    // Holds up only the next address request, which starts at about 2 s, after the first failure
    // and a pause of 1 s.
    box.faults.add({ path: '/getImageURL', delay: 60_000, times: 1 });
    await wait(9000);
    expect(shown).toEqual([false]);
    await wait(5000);
    // The held-up request is given up at about 12 s and counts as the second failure. The next
    // search succeeds, so pictures come at about 13, 14 and 15 s.
    expect(shown).toEqual([false, false, true, true, true]);
    expect(asked).toHaveLength(3);
  });

  it('holds one picture after an hour, and none once it has ended', async () => {
    const { asked, alive, loop } = await watch();
    await wait(3_600_500);
    // One request per second from 1 to 3600 s. Each new picture revokes the URL of the one before,
    // and unsubscribing revokes the last.
    expect([asked.length, alive.size]).toEqual([3600, 1]);
    loop.unsubscribe();
    await wait(5000);
    expect([asked.length, alive.size]).toEqual([3600, 0]);
  });

  const DIRECT = /^http:\/\/cameras\.localhost/;
  // The box's address replaces the camera's, and the key at the end is a UUID of 36 characters.
  const THROUGH_BOX = /^http:\/\/box1\.home\/API\/cameras\/.*&_keyframe=[\da-f-]{36}$/;
  it.each([
    [{}, DIRECT, `Basic ${btoa('viewer:lens-7Qx')}`, 'viewer'],
    [{ properties: { authenticationEnabled: false } }, DIRECT, undefined, 'viewer'],
    [{ isLocal: false }, THROUGH_BOX, BOX_LOGIN, 'home'],
    [{ platform: PlatformEnum.Dev }, THROUGH_BOX, BOX_LOGIN, 'home'],
  ])('gives each its own login, and tries Digest once: %j', async (setting, url, login, user) => {
    const { camera, asked } = await watch(setting);
    camera.answer = () => Promise.reject(CHALLENGE);
    // Long enough for the attempt at 1 s with its Digest retry, but too short for the next attempt
    // at 2 s.
    await wait(1500);
    expect(asked).toMatchObject([
      { url: expect.stringMatching(url), login },
      { url: asked[0].url, login: expect.stringContaining(`Digest username="${user}"`) },
    ]);
  });

  it('asks nothing of a camera without pictures, until it has some', async () => {
    const { box, asked } = await watch({ properties: { isImage: false } });
    await wait(5000);
    expect(asked).toEqual([]);
    // Only this change restarts the loop: until then it keeps reusing a record that has no
    // address.
    box.home.change(box.home.get(CAMERA), { isImage: true });
    await wait(1500);
    expect(asked).toHaveLength(1);
  });
});
