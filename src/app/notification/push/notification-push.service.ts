/*
 * Waits for the device, then registers the phone anew whenever the push handle or the connection
 * changes. The data of a login is checked and copied into plain values, then put in `queue`, where
 * `PushRegistrations`, loaded on first use, sends the requests. Removals go through the same
 * queue, so a registration and a removal can't overlap. Their failures end up in the trace and not
 * with the caller.
 */
import { DestroyRef, Injectable, Injector } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BehaviorSubject, combineLatest, filter, shareReplay } from 'rxjs';
import { Connection } from '../../../../discovery/connection';
import { Server } from '../../../../discovery/server';
import { environment } from '../../../environments/environment';
import { DeviceInfo } from '../../../platform/device-info';
import { loadCode } from '../../../platform/later-code';
import { PushNotifications } from '../../../platform/push-notifications';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';
import { TraceService } from '../../tavrino/services/trace.service';
import { notificationHub } from './notification-hub';
import type { PushRegistrations } from './push-registrations.service';

const CHANNEL = { id: 'channelTavrino', description: 'channel for tavrino', importance: 3 };

const OPTIONS = {
  android: {
    senderID: environment.firebaseConfig.messagingSenderId,
    icon: 'notification_icon',
    iconColor: '#00AAE1',
  },
  ios: { alert: 'true', badge: true, sound: 'true' },
  windows: {},
  browser: {},
};

/** Registers the phone for push notifications of each box with a stored login. */
@Injectable({ providedIn: 'root' })
export class NotificationPushService {
  /** Base URL of the current box's push server. Set by the first screen before each login. */
  cloudBaseUrl = notificationHub().url;
  /** Whether the app is ready to open pages for pushes. Set by the first screen after a login. */
  readonly canListenNotification$ = new BehaviorSubject(false);
  /** Replays the last push, since the one that has started the app arrives before there are subscribers. */
  readonly notificationsObservable = this.plugin.notifications$.pipe(shareReplay(1));
  readonly notificationErrorObservable = this.plugin.errors$;

  private queue = Promise.resolve();

  constructor(
    private readonly plugin: PushNotifications,
    private readonly deviceInfo: DeviceInfo,
    private readonly manager: ServerManagerService,
    private readonly trace: TraceService,
    private readonly injector: Injector,
    private readonly destroyRef: DestroyRef,
  ) {
    void deviceInfo.ready.then(() => this.initialize());
  }

  /** Does nothing, since push notifications continue after a logout. */
  userLoggedOut(): void {}

  /**
   * Resolves also when the hub has refused, since `enqueue` catches the failure, so callers can't
   * tell from it whether the registration is gone.
   */
  unSubscribeNotificationsCloud({ serialNumber }: Server): Promise<void> {
    // Read now, not when the queue gets to it: by then `cloudBaseUrl` may belong to another box.
    const hubUrl = this.cloudBaseUrl;
    return this.enqueue((registrations) => registrations.remove(serialNumber, hubUrl));
  }

  private initialize(): void {
    const { system } = this.deviceInfo;
    // `ready` may settle after the service has been destroyed. Other systems get neither a
    // subscription nor `init`.
    if (this.destroyRef.destroyed || (system !== 'android' && system !== 'ios')) return;
    if (system === 'android') {
      this.plugin.createChannel(CHANNEL).then(
        () => this.trace.warn('Channel created'),
        (error) => this.trace.error('Error with Push plugin', error),
      );
    }
    const connection$ = this.manager.connectionInformation;
    // Emits once both have a value and then for a new value of either, so a renewed handle
    // registers the current box again. A null connection is filtered out.
    combineLatest([this.plugin.registrationId$, connection$])
      .pipe(
        filter(([, connection]) => !!connection),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(([handle, connection]) => this.registerDevice(handle, connection!));
    // Comes after the subscription, so that a handle which arrives during `init` has a listener.
    this.plugin.init(OPTIONS);
  }

  private registerDevice(pnsHandle: string, { server, credentials }: Connection): void {
    if (!pnsHandle) return this.trace.warn('NotificationPushService : Device not registered');
    const { serialNumber, httpEndpoint, rememberMe } = server;
    const { login, password } = credentials;
    const hubUrl = this.cloudBaseUrl;
    // A login that isn't remembered stops here, as does an empty password or a missing hub
    // address, before anything is queued.
    if (!(login && password && serialNumber && rememberMe && httpEndpoint && hubUrl)) {
      return this.trace.warn(
        'NotificationPushService : Missing mandatory data to continue the process for notification push service',
      );
    }
    const os = this.deviceInfo.system === 'ios' ? 'apns' : 'fcm';
    void this.enqueue((registrations) =>
      registrations.register({
        serialNumber,
        httpEndpoint,
        login,
        password,
        hubUrl,
        os,
        pnsHandle,
      }),
    );
  }

  /** Runs one after the other. Otherwise two runs for a box could both register it. */
  private enqueue(run: (registrations: PushRegistrations) => Promise<void>): Promise<void> {
    // The catch is part of the stored promise: a rejected one would make every later `then` skip
    // its run. So after a failed registration the next box still gets its turn.
    return (this.queue = this.queue
      .then(() => loadCode(() => import('./push-registrations.service')))
      .then(({ PushRegistrations }) => run(this.injector.get(PushRegistrations)))
      .catch((failure) => this.handleError(failure)));
  }

  private handleError(failure: { status?: number; message?: string; error?: Error } | null): void {
    const { status, message, error } = failure ?? {};
    // Status 0, which `HttpClient` gives when no response came, counts as none, like a timeout, so
    // only the message is traced.
    if (!status) return this.trace.warn('NotificationPushService : error event', message);
    this.trace.warn('NotificationPushService : error', status, error);
    this.trace.warn(
      'NotificationPushService : error message ',
      error?.message ?? 'no error message',
    );
  }
}
