/*
 * Runs the app's device services without any screen and measures them from inside the page. HTTP
 * requests are answered from a text in memory, and the event socket stays silent, so events are
 * pushed straight into the real-time service's connection. All functions on `window.bench` share
 * one app and therefore its devices. Times for parsing alone are returned beside the full times,
 * to show how much the services add.
 */
import { HttpBackend, HttpRequest, HttpResponse, provideHttpClient } from '@angular/common/http';
import { importProvidersFrom, provideZonelessChangeDetection } from '@angular/core';
import { createApplication } from '@angular/platform-browser';
import { defer, of } from 'rxjs';
import { Credentials } from '../discovery/credentials';
import { Server } from '../discovery/server';
import { DeviceService } from '../src/app/services-api/device.service';
import { PROPERTY_CHANGED, RealTimeService } from '../src/app/services-api/real-time.service';
import { ServerManagerService } from '../src/app/services-api/server-manager.service';
import { TavrinoServiceApiModule } from '../src/app/services-api/services-api.module';
import { EventSocket } from '../src/platform/event-socket';
import { providePlatform } from '../src/platform/provide-platform';

/*
 * The home in memory, in a page without screens. Its box answers at once, so what is measured is the
 * app's own work. The functions are called from `scripts/bench.mjs`.
 */

const TEXTS = ['itemDescription', 'deviceAdapter', 'deviceFamily', 'externalId', 'model'];
const FLAGS = ['isVisible', 'isDimmable', 'isReadOnly', 'isInverted', 'externalAccess', 'isColor'];

/** A light as a box describes it: some thirty properties. */
function light(index: number) {
  // Nine single properties, five texts, six flags and ten settings make thirty. The values depend
  // only on the index, so every run gets the same data: light 123 is off, with intensity 23 and
  // hue 123.
  const properties: Record<string, unknown> = {
    uid: `fim:device:${index}`,
    deviceType: 'LIGHT',
    itemName: `Light ${index}`,
    itemData: { image: 'tn-icon-light-ceiling' },
    'is.on': index % 2 === 0,
    intensity: index % 100,
    hsb: [index % 360, 80, 60],
    whiteTemperaturePercentage: index % 100,
    itemTimestamp: 1_700_000_000_000 + index,
    ...Object.fromEntries(TEXTS.map((name) => [name, `${name} of light ${index}`])),
    ...Object.fromEntries(FLAGS.map((name) => [name, true])),
    ...Object.fromEntries(
      Array.from({ length: 10 }, (_, other) => [`setting.number${other}`, other]),
    ),
  };
  return {
    id: properties['uid'],
    attributes: { functionalItemType: 'DEVICE', deviceType: 'LIGHT' },
    properties: { entries: Object.entries(properties).map(([name, value]) => ({ name, value })) },
  };
}

/**
 * The device list that the backend returns, replaced by `load`. It is kept as text so that each
 * request has to parse it, as with a real response.
 */
let answer = '{"entries":[]}';
/**
 * This is a promise, which each function awaits, so they can be called before the app is ready.
 */
const app = createApplication({
  providers: [
    provideZonelessChangeDetection(),
    providePlatform(),
    provideHttpClient(),
    importProvidersFrom(TavrinoServiceApiModule),
    { provide: EventSocket, useValue: { open: () => () => {} } satisfies EventSocket },
    {
      provide: HttpBackend,
      useValue: {
        // `defer` delays the parsing until the request is subscribed to. It thus falls into the
        // measured time, and each subscriber gets objects of its own.
        handle: ({ url, urlWithParams }: HttpRequest<unknown>) =>
          defer(() => {
            // Only the request for devices gets the prepared list. Others get an empty object.
            const isReload = urlWithParams.includes('functionalItemType=DEVICE');
            return of(new HttpResponse({ body: JSON.parse(isReload ? answer : '{}'), url }));
          }),
      },
    },
  ],
});

const bench = {
  async login(): Promise<void> {
    const server = new Server({ serialNumber: 'BENCH', httpEndpoint: 'http://box' });
    server.appInfos = [{ id: 'tavrino', name: 'tavrino', state: 2 }];
    const manager = (await app).injector.get(ServerManagerService);
    await manager.login({ server, credentials: new Credentials('home', 'home') });
  },

  /** Milliseconds for taking up so many new items, and for only parsing the box's answer. */
  async load(count: number): Promise<{ load: number; parse: number }> {
    const devices = (await app).injector.get(DeviceService);
    // The text is built before any clock starts, so that creating the test data isn't counted.
    answer = JSON.stringify({ entries: Array.from({ length: count }, (_, index) => light(index)) });
    const parse = await time(() => JSON.parse(answer));
    // Devices of an earlier call are removed first, outside the measured time. Otherwise `reset`
    // would meet known items and not new ones.
    devices.removeDevices(devices.getDevices().value);
    // This includes parsing the same text in the backend, so `load` minus `parse` is roughly the
    // work of the services.
    const load = await time(() => devices.reset());
    return { load, parse };
  },

  /** The same for events of items that nothing shows. */
  async events(count: number): Promise<{ follow: number; parse: number }> {
    const { connection } = (await app).injector.get(RealTimeService);
    const messages = Array.from({ length: count }, (_, index) => eventText(index));
    const parse = await time(() => messages.forEach((text) => JSON.parse(text)));
    // Only work done synchronously in `next` is counted, since `forEach` returns nothing to wait
    // for.
    const follow = await time(() => messages.forEach((text) => connection.next(JSON.parse(text))));
    return { follow, parse };
  },

  /** The longest time between two frames, in milliseconds, while the home reports all the time. */
  async longestFrame(eventsPerSecond: number, seconds: number): Promise<number> {
    const { connection } = (await app).injector.get(RealTimeService);
    const started = performance.now();
    let longest = 0;
    let last = started;
    let sent = 0;
    while (last - started < seconds * 1000) {
      const now = await new Promise<number>(requestAnimationFrame);
      longest = Math.max(longest, now - last);
      last = now;
      // Events are sent by elapsed time and not by frame, so a slow frame is followed by a larger
      // batch. At 1,000 a second, if 16 were sent by 16 ms and the next frame comes at 50 ms, 34
      // more are due. The rate thus holds even when the page falls behind.
      const due = ((now - started) / 1000) * eventsPerSecond;
      for (; sent < due; sent++) connection.next(JSON.parse(eventText(sent)));
    }
    return longest;
  },
};

/**
 * Seven and 10,000 have no common factor, so 10,000 events in a row reach 10,000 different
 * devices, spread over the list. Event 1,501 sets device 507 to intensity 1. The ids match those
 * of `light`, and the timestamps rise by one millisecond per event.
 */
function eventText(index: number): string {
  return JSON.stringify({
    topic: PROPERTY_CHANGED,
    properties: {
      id: `fim:device:${(index * 7) % 10_000}`,
      functionalItemType: 'DEVICE',
      deviceType: 'LIGHT',
      propertyName: 'intensity',
      propertyValueOld: 0,
      propertyValueNew: index % 100,
      timestamp: 1_700_000_000_000 + index,
    },
  });
}

/**
 * Waits for the result if the work returns a promise, and otherwise measures just the synchronous
 * call.
 */
async function time(work: () => unknown): Promise<number> {
  const started = performance.now();
  await work();
  return performance.now() - started;
}

declare global {
  interface Window {
    bench: typeof bench;
  }
}
window.bench = bench;
