import {
  HttpBackend,
  HttpErrorResponse,
  HttpRequest,
  HttpResponse,
  provideHttpClient,
} from '@angular/common/http';
import { EnvironmentProviders, Provider } from '@angular/core';
import { of, throwError } from 'rxjs';
import { ServerManifest } from '../ping.service';

interface FakeBox extends ServerManifest {
  password?: string;
  softwareVersion?: string;
  requiredAppVersion?: string;
  isStarting?: boolean;
}

/** An HTTP backend with a box at each given address. Requests to other addresses fail. */
export class FakeBoxes implements HttpBackend {
  readonly logins: string[] = [];

  constructor(private readonly boxes: Record<string, FakeBox | undefined> = {}) {}

  handle(request: HttpRequest<unknown>) {
    const { origin, pathname } = new URL(request.url);
    const box = this.boxes[origin];
    if (!box) return throwError(() => new HttpErrorResponse({ status: 0, url: request.url }));
    const {
      password,
      softwareVersion = '2.4.1',
      requiredAppVersion = '3.0.0',
      isStarting,
      ...manifest
    } = box;
    if (pathname === '/system/http/login') {
      this.logins.push(`${origin} ${request.body}`);
      const isRight = String(request.body).includes(`&p=${password}&`);
      return isRight
        ? of(new HttpResponse({ body: 'Welcome' }))
        : throwError(() => new HttpErrorResponse({ status: 401, url: request.url }));
    }
    const answers: Record<string, unknown> = {
      '/API/manifest': { application: 'TavrinoV2', ...manifest },
      '/API/administration/applications': [
        { id: 'TavrinoV2', state: 2, properties: { TavrinoV2_client: requiredAppVersion } },
        { id: 'tavrino', name: 'tavrino', state: isStarting ? 1 : 2 },
      ],
      '/v1/system/platform/softwareversion': { softwareversion: softwareVersion },
    };
    return of(new HttpResponse({ body: answers[pathname] }));
  }

  provide(): (Provider | EnvironmentProviders)[] {
    return [provideHttpClient(), { provide: HttpBackend, useValue: this }];
  }
}
