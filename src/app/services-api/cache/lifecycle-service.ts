import { Injectable } from '@angular/core';
import { BehaviorSubject, OperatorFunction, filter, map, switchMap, take } from 'rxjs';

/** Tells whether the caches hold what this device remembers of the box and login in use. */
@Injectable({ providedIn: 'root' })
export class LifecycleService {
  readonly devicesLoadingStarted$ = new BehaviorSubject(false);

  reset(): void {
    this.devicesLoadingStarted$.next(false);
  }

  devicesLoadingStarted(): void {
    this.devicesLoadingStarted$.next(true);
  }

  areDevicesLoadingStarted(): BehaviorSubject<boolean> {
    return this.devicesLoadingStarted$;
  }

  /** Holds back each value until then; a newer one takes its place. */
  waitForDevicesLoadingOperator<T>(): OperatorFunction<T, T> {
    return switchMap((value) =>
      this.devicesLoadingStarted$.pipe(
        filter((hasStarted) => hasStarted),
        take(1),
        map(() => value),
      ),
    );
  }
}
