import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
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
  timer,
} from 'rxjs';
import { PageState } from '../panes/page-state';
import { DeviceService } from '../services-api/devices/device.service';
import { TabletService } from '../tablet.service';
import { PopInService } from '../tavrino/services/pop-in.service';
import { ProductItemDetailsLoaderComponent } from '../tavrino/loaders/product-item-details-loader.component';

/** How long a device may be without data before its page closes, in milliseconds. */
const PATIENCE = 3000;

export interface DeviceDetailsParameters {
  deviceId: string;
  groupId?: string;
  /** Under which `PassCodeService` has the code that the user has typed. */
  passCode?: string;
}

/** The page of one device or sequence. What it shows is up to the theme. */
@Component({
  selector: 'dd-device-details',
  imports: [AsyncPipe, ProductItemDetailsLoaderComponent, TranslatePipe],
  template: `
    @if (parameters$ | async; as parameters) {
      <tn-product-item-details-loader [infos]="parameters" />
    }
    @if (isUnstable$ | async) {
      <p class="notice" role="status">{{ 'UNDEFINED_STATE' | translate }}</p>
    }
  `,
  styleUrl: './device-details.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceDetailsComponent {
  protected readonly parameters$ = this.route.params as Observable<DeviceDetailsParameters>;
  protected readonly isUnstable$: Observable<boolean>;

  constructor(
    private readonly route: ActivatedRoute,
    devices: DeviceService,
    tablet: TabletService,
    popIns: PopInService,
    page: PageState,
  ) {
    const information$ = this.parameters$.pipe(
      map(({ deviceId }) => deviceId),
      distinctUntilChanged(),
      switchMap((deviceId) => devices.get(deviceId)?.information ?? EMPTY),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
    this.isUnstable$ = information$.pipe(
      filter((information) => !!information),
      map(({ isStable }) => !isStable),
      distinctUntilChanged(),
    );

    combineLatest([information$, toObservable(page.shown)])
      .pipe(
        switchMap(([information, isShown]) => (isShown && !information ? timer(PATIENCE) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        void tablet.popDetail();
        popIns.showMessage('DEVICE_NOT_EXISTING', true);
      });
    this.isUnstable$
      .pipe(
        filter((isUnstable) => isUnstable && page.shown()),
        takeUntilDestroyed(),
      )
      .subscribe(() => popIns.showMessage('NULL_STATUS'));
  }
}
