import { HttpBackend, HttpClient, HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { del, get, set } from 'idb-keyval';
import { firstValueFrom, timeout } from 'rxjs';
import { v4 as uuid } from 'uuid';
import { basicAuthorization } from '../../../../codegen/box-client';
import { KEYCHAIN, SecureStore } from '../../../platform/secure-store';
import { TavrinoConnectionService } from '../../services-api/connection/tavrino-connection.service';
import { TavrinoError, TavrinoErrorType } from '../../services-api/connection/tavrino-error';
import { notificationHub } from './notification-hub';

const DEVICE_ID = 'push-device-id';
const registrationKey = (serialNumber: string) => `push-registration-${serialNumber}`;
const tokenKey = (serialNumber: string) => `push-token-${serialNumber}`;
/** A request that hangs would hold up all registrations behind it. */
const PATIENCE = 30_000;

/** As it stood at the login: by the time its turn comes, the app may be with another box. */
export interface Registration {
  serialNumber: string;
  httpEndpoint: string;
  login: string;
  password: string;
  hubUrl: string;
  os: 'apns' | 'fcm';
  pnsHandle: string;
}

/** This phone's registrations at the hub, one for each box. */
@Injectable({ providedIn: 'root' })
export class PushRegistrations {
  /** Past the app's interceptor, which would drop an answer that comes after a change of box. */
  private readonly http = new HttpClient(this.backend);

  constructor(
    private readonly backend: HttpBackend,
    private readonly secureStore: SecureStore,
    private readonly connection: TavrinoConnectionService,
  ) {}

  async register(registration: Registration): Promise<void> {
    const { serialNumber, hubUrl, os, pnsHandle } = registration;
    const token = await this.getToken(registration);
    const body = { os, pnsHandle, notificationVersion: '0.1.1', token };
    const key = registrationKey(serialNumber);

    const id = await get<string>(key);
    let answer = id ? await this.askHub('PUT', hubUrl, id, body) : null;
    if (id && !answer) await del(key);
    answer ??= await this.askHub('POST', hubUrl, null, body);
    await set(key, answer?.registrationId);
  }

  async remove(serialNumber: string, hubUrl: string): Promise<void> {
    const id = await get<string>(registrationKey(serialNumber));
    if (!id) return;
    await this.askHub('DELETE', hubUrl, id);
    await del(registrationKey(serialNumber));
    await (await this.secureStore.open(KEYCHAIN)).remove(tokenKey(serialNumber));
  }

  private async getToken({ serialNumber, httpEndpoint, login, password }: Registration) {
    const secrets = await this.secureStore.open(KEYCHAIN);
    const stored = await secrets.get(tokenKey(serialNumber));
    if (stored) return stored;
    const { token } = await this.send<{ token: string }>(
      'POST',
      `${httpEndpoint}/API/cloud/accesstokens`,
      basicAuthorization(login, password),
      { deviceId: await this.getOrCreateDeviceUniqueId() },
    ).catch((failure) => this.report(failure));
    if (!token) throw new Error('The box gave no token');
    await secrets.set(tokenKey(serialNumber), token);
    return token;
  }

  private async getOrCreateDeviceUniqueId(): Promise<string> {
    const id = (await get<string>(DEVICE_ID)) ?? uuid();
    await set(DEVICE_ID, id);
    return id;
  }

  /** Null if the hub doesn't know the id. */
  private askHub(method: string, hubUrl: string, id: string | null, body?: object) {
    const { applicationId, username, password } = notificationHub();
    const all = `${hubUrl}notification/push/v1/applications/${applicationId}/registrations`;
    const url = id ? `${all}/${encodeURIComponent(id)}` : all;
    const authorization = basicAuthorization(username, password);
    return this.send<{ registrationId?: string }>(method, url, authorization, body).catch(
      (failure) => (id && failure.status === 404 ? null : this.report(failure)),
    );
  }

  private async send<Answer>(method: string, url: string, Authorization: string, body?: object) {
    const headers = { 'Content-Type': 'application/json', Authorization };
    const request = this.http.request<Answer | null>(method, url, { body, headers });
    return (await firstValueFrom(request.pipe(timeout(PATIENCE)))) ?? ({} as Answer);
  }

  /** A reported 401 would end the login to the box in use, which has no part in this. */
  private report(failure: HttpErrorResponse): never {
    if (failure.status !== 401) {
      this.connection.addError(new TavrinoError(failure, TavrinoErrorType.ServerError));
    }
    throw failure;
  }
}
