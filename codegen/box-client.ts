import { HttpClient, HttpHeaders, HttpParams, HttpUrlEncodingCodec } from '@angular/common/http';
import { Injectable, InjectionToken, inject } from '@angular/core';
import { Observable } from 'rxjs';

/** Base URL of the clients until the first login. */
export const BASE_PATH = new InjectionToken<string>('basePath');

/** Separators of list elements in query parameters. */
export const COLLECTION_FORMATS = { csv: ',', tsv: '\t', ssv: ' ', pipes: '|' };

const JSON_TYPE = 'application/json';
const JSON_MIME = /^(application\/json|[^;/ \t]+\/[^;/ \t]+\+json)[ \t]*(;.*)?$/i;

export function configurationFactory(): Configuration {
  const basePath = inject(BASE_PATH, { optional: true });
  return new Configuration(basePath ? { basePath } : {});
}

/** The box's address and the user's login, shared by all clients. */
@Injectable({ providedIn: 'root', useFactory: configurationFactory })
export class Configuration {
  apiKeys?: Record<string, string>;
  username = '';
  password = '';
  accessToken?: string;
  basePath = 'http://localhost';
  withCredentials = false;

  constructor(fields: Partial<Configuration> = {}) {
    Object.assign(this, fields);
  }

  /** Prefers JSON. */
  selectHeaderAccept(accepts: string[]): string | undefined {
    return accepts.find((mime) => this.isJsonMime(mime)) ?? accepts[0];
  }

  selectHeaderContentType(contentTypes: string[]): string | undefined {
    return this.selectHeaderAccept(contentTypes);
  }

  isJsonMime(mime?: string | null): boolean {
    return JSON_MIME.test(mime ?? '');
  }
}

/** Encodes keys and values, also the plus sign, which the box would decode as a space. */
export class CustomHttpUrlEncodingCodec extends HttpUrlEncodingCodec {}

interface RequestOptions {
  query?: Record<string, string | number | undefined>;
  /** Content types that the box accepts for the body. */
  consumes?: string[];
  body?: unknown;
  /** For responses that aren't always JSON. */
  responseType?: 'text';
}

/** Base class of all clients of the box: adds address, login and headers to requests. */
export abstract class BoxClient {
  readonly defaultHeaders = new HttpHeaders();
  protected readonly http = inject(HttpClient);
  protected readonly configuration = inject(Configuration);

  get basePath(): string {
    return this.configuration.basePath;
  }

  canConsumeForm(consumes: string[]): boolean {
    return consumes.includes('multipart/form-data');
  }

  /** Takes the address and login at the time of the call; the request is sent on subscription. */
  request<T>(
    verb: 'GET' | 'PUT' | 'POST',
    path: string,
    { query = {}, consumes = [], body, responseType }: RequestOptions = {},
  ): Observable<T> {
    const { username, password, withCredentials, basePath } = this.configuration;
    let params = new HttpParams({ encoder: new CustomHttpUrlEncodingCodec() });
    for (const [key, value] of Object.entries(query)) {
      if (value != null) params = params.append(key, value);
    }
    const accept = this.configuration.selectHeaderAccept([JSON_TYPE])!;
    let allHeaders = this.defaultHeaders.set('Accept', accept);
    // The browser sets a form's content type itself, with the boundary
    const isForm = body instanceof FormData && this.canConsumeForm(consumes);
    const contentType = !isForm && this.configuration.selectHeaderContentType(consumes);
    if (contentType) allHeaders = allHeaders.set('Content-Type', contentType);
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

/** The box expects Latin-1, one byte per character. Logins with other characters are sent as UTF-8. */
export function basicAuthorization(username: string, password: string): string {
  const text = `${username}:${password}`;
  const bytes = /^[\0-\xff]*$/.test(text)
    ? text
    : String.fromCharCode(...new TextEncoder().encode(text));
  return `Basic ${btoa(bytes)}`;
}

/** Throws for the first argument that is null or undefined. */
export function requireArguments(method: string, args: Record<string, unknown>): void {
  for (const [name, value] of Object.entries(args)) {
    if (value == null) {
      throw new Error(`Required parameter ${name} was null or undefined when calling ${method}.`);
    }
  }
}
