/*
 * Receives pushes as server-sent events from the simulated hub and hands them out through three
 * streams. Nothing arrives before init() has opened the connection.
 */
import { ReplaySubject, Subject } from 'rxjs';
import { PushNotification, PushNotifications } from '../../src/platform/push-notifications';

/** The phone's push plugin, connected to the simulated hub. Its token is stored in this browser. */
export class DemoPushNotifications implements PushNotifications {
  /**
   * Replays the last value, so a subscriber that comes after registration still gets the token.
   */
  readonly registrationId$ = new ReplaySubject<string>(1);
  readonly notifications$ = new Subject<PushNotification>();
  readonly errors$ = new Subject<unknown>();

  async createChannel(channel: object): Promise<void> {
    console.debug('push channel', JSON.stringify(channel));
  }

  init(): void {
    const handle = (localStorage['demo-push-handle'] ??= crypto.randomUUID());
    const pushes = new EventSource(`http://hub.localhost:${location.port}/pushes?handle=${handle}`);
    // An EventSource reconnects by itself and reports "open" each time, but the token is announced
    // only once.
    pushes.addEventListener('open', () => this.registrationId$.next(handle), { once: true });
    pushes.onerror = () => this.errors$.next(new Error('The push service is out of reach'));
    pushes.onmessage = ({ data }) => this.notifications$.next(JSON.parse(data));
  }
}
