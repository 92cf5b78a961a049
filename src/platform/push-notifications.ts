import { NEVER, Observable } from 'rxjs';

export interface PushNotification {
  title?: string;
  message?: string;
  additionalData: {
    /** Whether the app was visible when it arrived. */
    foreground: boolean;
    /** Serial number of the box that sent it. */
    gatewayId: string;
    notificationId: string;
    priority?: string;
  };
}

export abstract class PushNotifications {
  /** The device's push token. Emits again whenever it changes. */
  abstract readonly registrationId$: Observable<string>;
  abstract readonly notifications$: Observable<PushNotification>;
  abstract readonly errors$: Observable<unknown>;

  /** Android requires a channel for notifications. `importance` is 1 to 5. */
  abstract createChannel(channel: {
    id: string;
    description: string;
    importance: number;
  }): Promise<void>;
  /** Starts the streams above. `options` has an entry for each system. */
  abstract init(options: Record<string, object>): void;
}

export class NoPushNotifications implements PushNotifications {
  readonly registrationId$ = NEVER;
  readonly notifications$ = NEVER;
  readonly errors$ = NEVER;

  async createChannel(): Promise<void> {}
  init(): void {}
}
