import { HttpClient, HttpHeaders, HttpParams, HttpUrlEncodingCodec } from '@angular/common/http';
import { Injectable, InjectionToken, inject } from '@angular/core';
import { Observable } from 'rxjs';

/** Where the clients send to until the first login. */
export const BASE_PATH = new InjectionToken<string>('basePath');

/** What separates the elements of a list in a parameter. */
export const COLLECTION_FORMATS = { csv: ',', tsv: '\t', ssv: ' ', pipes: '|' };

const JSON_TYPE = 'application/json';
const JSON_MIME = /^(application\/json|[^;/ \t]+\/[^;/ \t]+\+json)[ \t]*(;.*)?$/i;

export function configurationFactory(): Configuration {
  const basePath = inject(BASE_PATH, { optional: true });
  return new Configuration(basePath ? { basePath } : {});
}

/** Address of the box and the user's login: one for all clients, also for those made later. */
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

  /** JSON where there is the choice. */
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

/** The box would read a plus sign as a blank. */
export class CustomHttpUrlEncodingCodec extends HttpUrlEncodingCodec {
  override encodeKey(key: string): string {
    return this.encodeValue(key);
  }

  override encodeValue(value: string): string {
    return super.encodeValue(value).replaceAll('+', '%2B');
  }
}

interface RequestOptions {
  query?: Record<string, string | number | undefined>;
  /** The types in which the box takes the body. */
  consumes?: string[];
  body?: unknown;
  /** For answers that aren't always JSON. */
  responseType?: 'text';
}

/** What every client of the box stands on: address, login and the form of a request. */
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

  /** Sends with the address and login of this moment, and not before someone subscribes. */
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
    // The browser writes the type of a form itself, with its boundary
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
