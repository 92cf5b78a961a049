import { HttpClient, HttpHeaders, HttpParams } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';

/** Address of the box and the user's login: one for all clients, also for those made later. */
@Injectable({ providedIn: 'root' })
export class Configuration {
  username = '';
  password = '';
  withCredentials = false;
  basePath = 'http://localhost';
}

interface RequestOptions {
  query?: Record<string, string | number | undefined>;
  headers?: Record<string, string>;
  body?: unknown;
  /** For answers that aren't always JSON. */
  responseType?: 'text';
}

/** What every client of the box stands on: address, login and the form of a request. */
export abstract class BoxClient {
  protected readonly http = inject(HttpClient);
  protected readonly configuration = inject(Configuration);

  get basePath(): string {
    return this.configuration.basePath;
  }

  /** Sends with the address and login of this moment, and not before someone subscribes. */
  request<T>(
    verb: 'GET' | 'PUT' | 'POST',
    path: string,
    { query = {}, headers = {}, body, responseType }: RequestOptions = {},
  ): Observable<T> {
    const { username, password, withCredentials, basePath } = this.configuration;
    let params = new HttpParams();
    for (const [key, value] of Object.entries(query)) {
      if (value != null) params = params.append(key, value);
    }
    let allHeaders = new HttpHeaders({ Accept: 'application/json', ...headers });
    if (username || password) {
      allHeaders = allHeaders.set('Authorization', basicAuthorization(username, password));
    }
    return this.http.request<T>(verb, basePath + path, {
      body,
      params,
      headers: allHeaders,
      withCredentials,
      responseType: responseType as 'json',
    });
  }
}

/** One byte per character, as the box reads it; texts that hold others go as UTF-8. */
export function basicAuthorization(username: string, password: string): string {
  const text = `${username}:${password}`;
  const bytes = /^[\0-\xff]*$/.test(text)
    ? text
    : String.fromCharCode(...new TextEncoder().encode(text));
  return `Basic ${btoa(bytes)}`;
}

/** Throws for the first argument that is missing; an empty text, 0 and false are values. */
export function requireArguments(method: string, args: Record<string, unknown>): void {
  for (const [name, value] of Object.entries(args)) {
    if (value == null) {
      throw new Error(`Required parameter ${name} was null or undefined when calling ${method}.`);
    }
  }
}
