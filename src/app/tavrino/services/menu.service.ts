/*
 * Holds one open flag for its subscribers; open and close emit even if the value stays the same.
 */
import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** Whether the side menu is open. */
@Injectable({ providedIn: 'root' })
export class MenuService {
  readonly isOpen$ = new BehaviorSubject(false);

  toggle(): void {
    this.isOpen$.next(!this.isOpen$.value);
  }

  open(): void {
    this.isOpen$.next(true);
  }

  close(): void {
    this.isOpen$.next(false);
  }
}
