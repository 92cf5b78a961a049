/*
 * Turns the keyboard plugin's window events into observables, one for each event, and merges them
 * into a single open or closed state.
 */
import { Injectable } from '@angular/core';
import { fromEvent, map, merge, startWith } from 'rxjs';

/** The phone's on-screen keyboard, whose plugin sends events to the window. */
@Injectable({ providedIn: 'root' })
export class KeyboardService {
  /**
   * Must stay above the observables, whose initializers read these names in order of declaration.
   */
  readonly typeEvents = {
    SHOW: 'native.keyboardshow',
    WILL_SHOW: 'keyboardWillShow',
    HIDE: 'native.keyboardhide',
    WILL_HIDE: 'keyboardWillHide',
  } as const;

  readonly onKeyboardShowObservable = fromEvent(window, this.typeEvents.SHOW);
  readonly onKeyboardWillShowObservable = fromEvent(window, this.typeEvents.WILL_SHOW);
  readonly onKeyboardHideObservable = fromEvent(window, this.typeEvents.HIDE);
  readonly onKeyboardWillHideObservable = fromEvent(window, this.typeEvents.WILL_HIDE);

  /**
   * Each subscriber starts with false. A keyboard that announces itself and then appears gives
   * true twice, since equal values aren't filtered.
   */
  readonly isKeyboardOpenObservable = merge(
    merge(this.onKeyboardShowObservable, this.onKeyboardWillShowObservable).pipe(map(() => true)),
    merge(this.onKeyboardHideObservable, this.onKeyboardWillHideObservable).pipe(map(() => false)),
  ).pipe(startWith(false));
}
