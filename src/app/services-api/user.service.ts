import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { UserSettings } from './user-settings';

export interface User {
  settings: BehaviorSubject<UserSettings>;
}

/** Knows who is logged in. */
@Injectable({ providedIn: 'root' })
export class UserService {
  private readonly currentUser = new BehaviorSubject<User | null>(null);

  getCurrentUser(): BehaviorSubject<User | null> {
    return this.currentUser;
  }

  reset(): void {
    this.currentUser.next(null);
  }
}
