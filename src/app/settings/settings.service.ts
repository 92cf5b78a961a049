import { Injectable, signal } from '@angular/core';
import { Observable, defer, from, map, shareReplay, switchMap } from 'rxjs';
import { DeviceInfo } from '../../platform/device-info';
import { TavrinoStorageService } from '../../platform/tavrino-storage.service';

const DEFAULT_BACKGROUND = 'assets/backgrounds/evening.webp';

/** Choices for this phone or tablet alone. */
@Injectable({ providedIn: 'root' })
export class SettingsService {
  /** The picture behind the app. */
  readonly backgroundFullPath = signal<string | undefined>(undefined);

  /** Whether pages move when they change. */
  readonly transition$: Observable<boolean>;

  constructor(deviceInfo: DeviceInfo, storage: TavrinoStorageService) {
    this.transition$ = defer(() => from(deviceInfo.ready)).pipe(
      switchMap(() => storage.get<boolean>('hasTransition')),
      map(({ value }) => !!value),
      shareReplay(1),
    );
    void deviceInfo.ready.then(() => this.backgroundFullPath.set(DEFAULT_BACKGROUND));
  }
}
