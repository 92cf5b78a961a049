import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

export type DashboardVariant = 'dashboardHome' | 'dashboardAway';

@Injectable({ providedIn: 'root' })
export class DashboardService {
  /** Whose favourites and widgets are shown and edited. */
  readonly dashboardHomeOrAway = new BehaviorSubject<DashboardVariant>('dashboardHome');
}
