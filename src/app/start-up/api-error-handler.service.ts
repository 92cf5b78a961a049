import { DestroyRef, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';
import { ServerService } from '../server-service/server.service';
import { TavrinoError } from '../services-api/connection/tavrino-error';
import { TavrinoErrorService } from '../services-api/connection/tavrino-error.service';
import { PopInService } from '../tavrino/services/pop-in.service';

/** Shows errors of the box to the user. */
@Injectable({ providedIn: 'root' })
export class ApiErrorHandler {
  constructor(
    private readonly errors: TavrinoErrorService,
    private readonly session: ServerService,
    private readonly popIns: PopInService,
    private readonly destroyRef: DestroyRef,
  ) {}

  start(): void {
    this.errors.error
      .pipe(
        filter((error) => !!error),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((error) => {
        if (error.status === 401) void this.session.loginRefused();
        else if (!isExpected(error)) this.popIns.showAPIError(codeToShow(error), true);
      });
  }
}

/** Errors that aren't shown, such as a missing optional service. */
function isExpected({ status, code, description }: TavrinoError): boolean {
  const isServiceMissing =
    status === 404 && code === 50201 && /fim:+[a-z\d]+:service/i.test(description);
  return isServiceMissing || (status === 400 && code === 50040);
}

const START = 'vk-error-start';
const END = 'vk-error-end';

/** Finds the code of an inner error, which the box puts into the description of an outer one. */
function codeToShow({ code, description }: TavrinoError): number | string | undefined {
  if (!description.includes('vk-error')) return code;
  const inner = description.slice(
    description.lastIndexOf(START) + START.length,
    description.lastIndexOf(END),
  );
  try {
    return Number(JSON.parse(inner).ERROR_CODE);
  } catch {
    return code;
  }
}
