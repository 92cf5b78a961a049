import { Injectable } from '@angular/core';
import { BehaviorSubject, debounceTime, take } from 'rxjs';
import { TavrinoStorageService } from '../../../platform/tavrino-storage.service';
import { PassCodeService } from './pass-code.service';
import { TabletService } from '../../tablet.service';

/** Under which key this device remembers the dashboard chosen last. */
const STORED_DASHBOARD = 'dashboard';

export type DashboardVariant = 'dashboardHome' | 'dashboardAway';

export interface DetailView {
  /** Of the device. */
  id: string;
  /** The room in which it was opened. */
  groupId?: string;
  /** An alarm code that the user has just typed. */
  passCode?: string;
}

/** What the screens around the dashboard share. */
@Injectable({ providedIn: 'root' })
export class DashboardService {
  /** Whose favourites and widgets are shown and edited. */
  readonly dashboardHomeOrAway = new BehaviorSubject<DashboardVariant>('dashboardHome');

  private readonly isFloatingMenuOpenSubject = new BehaviorSubject(false);
  /** A tap inside the open list also reaches the button that closes it: only the last word counts. */
  readonly isFloatingMenuOpen$ = this.isFloatingMenuOpenSubject.pipe(debounceTime(10));

  constructor(
    private readonly tablet: TabletService,
    private readonly passCodes: PassCodeService,
    private readonly storage: TavrinoStorageService,
  ) {
    storage
      .get<DashboardVariant>(STORED_DASHBOARD)
      .pipe(take(1))
      .subscribe(({ value }) => value && this.dashboardHomeOrAway.next(value));
  }

  choose(variant: DashboardVariant): void {
    this.storage.set(STORED_DASHBOARD, variant).catch(() => undefined);
    this.dashboardHomeOrAway.next(variant);
  }

  openFloatingMenu(value: boolean): void {
    this.isFloatingMenuOpenSubject.next(value);
  }

  goToDetailView({ id, groupId, passCode }: DetailView): void {
    const reference = passCode && this.passCodes.keep(passCode);
    void this.tablet.pushDetail('device-details', [id, groupId, reference]);
  }
}
