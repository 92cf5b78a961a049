import { Injectable } from '@angular/core';
import { BehaviorSubject, OperatorFunction, filter, map, switchMap, take } from 'rxjs';

/** Whether the caches contain the items stored on this device, after which loading from the box starts. */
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

  /** Delays values until then. Only the latest one is emitted. */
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
