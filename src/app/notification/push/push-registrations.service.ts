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
const hubKey = (serialNumber: string) => `push-hub-${serialNumber}`;
const tokenKey = (serialNumber: string) => `push-token-${serialNumber}`;
/** Time limit in milliseconds, since a request without a response would block all later ones. */
const REQUEST_TIMEOUT = 30_000;

/** The data at the time of the login. When it is used, the app may be connected to another box. */
export interface Registration {
  serialNumber: string;
  httpEndpoint: string;
  login: string;
  password: string;
  hubUrl: string;
  os: 'apns' | 'fcm';
  pnsHandle: string;
}

/** This phone's registrations at the push server, one for each box. */
@Injectable({ providedIn: 'root' })
export class PushRegistrations {
  /** Without the app's interceptor, which would drop responses after a change of box. */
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
    await set(hubKey(serialNumber), hubUrl);
  }

  /** `currentHub` is for registrations of older versions, which didn't store their push server. */
  async remove(serialNumber: string, currentHub: string): Promise<void> {
    const id = await get<string>(registrationKey(serialNumber));
    if (!id) return;
    const hubUrl = (await get<string>(hubKey(serialNumber))) ?? currentHub;
    await this.askHub('DELETE', hubUrl, id);
    await del(registrationKey(serialNumber));
    await del(hubKey(serialNumber));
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

  /** Sends a request to the push server. Null if it doesn't know the id. */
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
    return (await firstValueFrom(request.pipe(timeout(REQUEST_TIMEOUT)))) ?? ({} as Answer);
  }

  /** Shows an error, without a status of 401, which would end the session of the current box. */
  private report(failure: HttpErrorResponse): never {
    if (failure.status !== 401) {
      this.connection.addError(new TavrinoError(failure, TavrinoErrorType.ServerError));
    }
    throw failure;
  }
}
