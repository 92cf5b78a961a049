import { HttpClient, HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { delMany, get } from 'idb-keyval';
import { BehaviorSubject, firstValueFrom } from 'rxjs';
import { basicAuthorization } from '../../../codegen/box-client';
import { Server } from '../../../discovery/server';
import { environment } from '../../environments/environment';

const { notificationHub } = environment;

const registrationKey = (serialNumber: string) => `push-registration-${serialNumber}`;
const tokenKey = (serialNumber: string) => `push-token-${serialNumber}`;

/** Where this device is registered for pushes. */
@Injectable({ providedIn: 'root' })
export class NotificationPushService {
  /** Base address of the hub; boxes may name another one. */
  cloudBaseUrl = notificationHub.url;
  /** Address of the box that gives out access tokens. */
  gatewayBaseUrl = '';
  readonly canListenNotification$ = new BehaviorSubject(false);

  constructor(private readonly http: HttpClient) {}

  /** The registration stays: pushes go on after a logout. */
  userLoggedOut(): void {}

  async unSubscribeNotificationsCloud({ serialNumber }: Server): Promise<void> {
    const id = await get<string>(registrationKey(serialNumber));
    if (!id) return;
    const registrations = `${this.cloudBaseUrl}notification/push/v1/applications/${notificationHub.applicationId}/registrations`;
    const headers = new HttpHeaders({
      Authorization: basicAuthorization(notificationHub.username, notificationHub.password),
    });
    try {
      await firstValueFrom(this.http.delete(`${registrations}/${id}`, { headers }));
      await delMany([registrationKey(serialNumber), tokenKey(serialNumber)]);
    } catch (error) {
      console.warn('The push registration could not be removed', error);
    }
  }
}
