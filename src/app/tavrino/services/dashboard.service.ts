import { Injectable } from '@angular/core';
import { BehaviorSubject, debounceTime, take } from 'rxjs';
import { TavrinoStorageService } from '../../../platform/tavrino-storage.service';
import { PassCodeService } from './pass-code.service';
import { TabletService } from '../../tablet.service';

/** Storage key of the dashboard that was chosen last. */
const STORED_DASHBOARD = 'dashboard';

export type DashboardVariant = 'dashboardHome' | 'dashboardAway';

export interface DetailView {
  /** Id of the device. */
  id: string;
  /** Id of the room from which it was opened. */
  groupId?: string;
  /** The alarm code, if the user has just typed it. */
  passCode?: string;
}

/** State shared by the dashboard, its editors and the floating menu, and the way to detail pages. */
@Injectable({ providedIn: 'root' })
export class DashboardService {
  /** Which of the two dashboards is shown and edited: "at home" or "away". Also set after a login. */
  readonly dashboardHomeOrAway = new BehaviorSubject<DashboardVariant>('dashboardHome');
  /** Whether the user has chosen one since the login, which may take long to find out where he is. */
  isChosen = false;

  private readonly isFloatingMenuOpenSubject = new BehaviorSubject(false);
  /** Debounced, since a tap inside the open menu also reaches the button, which toggles it. */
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
    this.isChosen = true;
    if (variant === this.dashboardHomeOrAway.value) return;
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
