import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { TavrinoError } from './tavrino-error';

/** Publishes errors, which the root component shows to the user. */
@Injectable({ providedIn: 'root' })
export class TavrinoErrorService {
  readonly error = new BehaviorSubject<TavrinoError | null>(null);

  reset(): void {
    this.error.next(null);
  }

  addError(error: TavrinoError): void {
    this.error.next(error);
  }
}
