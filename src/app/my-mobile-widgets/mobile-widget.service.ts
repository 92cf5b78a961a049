import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { PhoneWidgets } from '../../platform/phone-widgets';

@Injectable({ providedIn: 'root' })
export class MobileWidgetService {
  /** The user has logged out: the box's buttons are hidden. */
  readonly logoutSubject = new BehaviorSubject(false);

  constructor(private readonly phoneWidgets: PhoneWidgets) {}

  /** Tells the phone that it can read the buttons. */
  changeStatus(): void {
    try {
      this.phoneWidgets.changeStatus('Json ready');
    } catch (error) {
      console.error(error);
    }
  }
}
