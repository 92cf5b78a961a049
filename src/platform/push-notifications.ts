import { NEVER, Observable } from 'rxjs';

export interface PushNotification {
  title?: string;
  message?: string;
  additionalData: {
    /** It came while the app was on screen. */
    foreground: boolean;
    /** Serial number of the box that sent it. */
    gatewayId: string;
    notificationId: string;
  };
}

export abstract class PushNotifications {
  /** The device's address for pushes, again whenever it changes. */
  abstract readonly registrationId$: Observable<string>;
  abstract readonly notifications$: Observable<PushNotification>;
  abstract readonly errors$: Observable<unknown>;
}

export class NoPushNotifications implements PushNotifications {
  readonly registrationId$ = NEVER;
  readonly notifications$ = NEVER;
  readonly errors$ = NEVER;
}
