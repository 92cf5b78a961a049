import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, Signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import {
  EMPTY,
  Observable,
  combineLatest,
  distinctUntilChanged,
  filter,
  map,
  shareReplay,
  switchMap,
} from 'rxjs';
import { PageState } from '../panes/page-state';
import { typeOf } from '../services-api/devices/device-types';
import { DeviceService } from '../services-api/devices/device.service';
import { ThemeService } from '../services-api/users/theme.service';
import { closeWhenMissing, staysMissing } from '../tavrino/frames/close-when-missing';
import { PopInService } from '../tavrino/services/pop-in.service';
import { ProductItemDetailsLoaderComponent } from '../tavrino/loaders/product-item-details-loader.component';

export interface DeviceDetailsParameters {
  deviceId: string;
  groupId?: string;
  /** Reference to the typed alarm code in `PassCodeService`. */
  passCode?: string;
}

/** The page of a device or sequence. The theme decides which view it shows. */
@Component({
  selector: 'dd-device-details',
  imports: [AsyncPipe, ProductItemDetailsLoaderComponent, TranslatePipe],
  template: `
    @if (parameters$ | async; as parameters) {
      <tn-product-item-details-loader [infos]="parameters" />
    }
    @if (isGone()) {
      <p class="tn-notice danger" role="status">
        <i class="tn-icon-interface-help"></i
        >{{ (isSequence() ? 'SEQUENCES.NOT_EXISTING' : 'DEVICE_NOT_EXISTING') | translate }}
      </p>
    } @else if (isUnstable$ | async) {
      <p class="notice" role="status">{{ 'UNDEFINED_STATE' | translate }}</p>
    }
  `,
  styleUrl: './device-details.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceDetailsComponent {
  protected readonly parameters$ = this.route.params as Observable<DeviceDetailsParameters>;
  protected readonly isUnstable$: Observable<boolean>;
  /** Whether the device was deleted. The page then shows its last known state. */
  protected readonly isGone: Signal<boolean>;
  protected readonly isSequence: Signal<boolean | undefined>;

  constructor(
    private readonly route: ActivatedRoute,
    devices: DeviceService,
    popIns: PopInService,
    page: PageState,
    theme: ThemeService,
  ) {
    const id$ = this.parameters$.pipe(
      map(({ deviceId }) => deviceId),
      distinctUntilChanged(),
    );
    const information$ = id$.pipe(
      switchMap((deviceId) => devices.get(deviceId)?.information ?? EMPTY),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
    this.isUnstable$ = information$.pipe(
      filter((information) => !!information),
      map(({ isStable }) => !isStable),
      distinctUntilChanged(),
    );

    this.isGone = staysMissing(id$.pipe(switchMap((id) => devices.isMissing(id))));
    this.isSequence = toSignal(information$.pipe(map((known) => !!known?.automationType)));

    // A link may lead to a device of an unsupported type
    const isMissing$ = combineLatest([information$, theme.current]).pipe(
      map(([known, { devices }]) => !devices[typeOf(known)]),
      distinctUntilChanged(),
    );
    closeWhenMissing(isMissing$, 'DEVICE_NOT_EXISTING');
    this.isUnstable$
      .pipe(
        filter((isUnstable) => isUnstable && page.shown()),
        takeUntilDestroyed(),
      )
      .subscribe(() => popIns.showMessage('NULL_STATUS'));
  }
}
