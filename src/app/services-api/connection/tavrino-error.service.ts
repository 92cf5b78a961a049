import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { TavrinoError } from './tavrino-error';

/** Holds the latest error; the root screen tells the user. */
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
