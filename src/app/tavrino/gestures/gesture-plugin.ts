import { DOCUMENT, Inject, Injectable, OnDestroy } from '@angular/core';
import { EventManagerPlugin } from '@angular/platform-browser';
import { TapGuard } from './tap-guard';

/** The event object of `(tap)`, `(press)` and the other gestures. */
export interface Gesture extends Event {
  /** For a swipe: 2 left, 4 right, 8 up, 16 down. */
  direction?: number;
  /** For a pinch: the distance of the fingers divided by that at its start. */
  scale?: number;
  /** For a tap by touch or mouse: its click event. */
  click?: MouseEvent;
}

const PRESS_TIME = 400;
/** Movements of fewer pixels still count as a tap or a press. */
export const STILL = 10;
const SWIPE_DISTANCE = 30;
/** Minimum speed of a swipe, in pixels per millisecond. */
const SWIPE_SPEED = 0.3;

const DIRECTIONS = { swipeleft: 2, swiperight: 4, swipeup: 8, swipedown: 16 };
/** `touch-action` for elements with listeners: what the browser may still use for scrolling and zooming. */
const TOUCH_ACTIONS: Record<string, string | undefined> = {
  tap: undefined,
  press: undefined,
  swipeleft: 'pan-y',
  swiperight: 'pan-y',
  swipeup: 'pan-x',
  swipedown: 'pan-x',
  pinchstart: 'none',
  pinch: 'none',
  pinchend: 'none',
};
/** Where a held Enter goes on: in texts, and on buttons such as "+" and "−". */
const REPEATING = 'textarea, [data-repeats]';

interface Finger {
  target: EventTarget;
  since: number;
  start: PointerEvent;
  now: PointerEvent;
}

/**
 * Adds gestures to templates, for touch and mouse. `tap` is based on the browser's click event, so that keyboard
 * and screen readers work too. `TapGuard` suppresses taps that were meant for what stood there before.
 */
@Injectable()
export class GesturePlugin extends EventManagerPlugin implements OnDestroy {
  private readonly fingers = new Map<number, Finger>();
  private readonly end = new AbortController();
  private pressTimer?: ReturnType<typeof setTimeout>;
  private hasMoved = false;
  /** Whether a listener handled the long press: the click that follows is then ignored. */
  private isPressTaken = false;
  /** Whether the latest input came from the keyboard. The `contextmenu` event doesn't say so in all browsers. */
  private isTyping = false;
  private readonly guard: TapGuard;
  /** Whether the current touch is ignored. */
  private isSuppressed = false;

  constructor(@Inject(DOCUMENT) document: Document) {
    super(document);
    this.guard = new TapGuard(document);
    const options = { capture: true, signal: this.end.signal };
    document.addEventListener('keydown', (event) => this.push(event), options);
    // Two taps with a typed text between them are no double tap
    document.addEventListener('beforeinput', () => this.guard.reset(), options);
    document.addEventListener('wheel', () => this.guard.reset(), { ...options, passive: true });
    document.addEventListener('pointerdown', (event) => this.touch(event), options);
    document.addEventListener('pointermove', (event) => this.move(event), options);
    document.addEventListener('pointerup', (event) => this.lift(event), options);
    document.addEventListener('pointercancel', (event) => this.cancel(event), options);
    document.addEventListener('click', (event) => this.click(event), options);
    document.addEventListener('contextmenu', (event) => this.openMenu(event), options);
    // Otherwise a mouse that moves slightly on a picture drags the picture, and there is neither a tap nor a press
    document.addEventListener('dragstart', (event) => event.preventDefault(), options);
  }

  ngOnDestroy(): void {
    clearTimeout(this.pressTimer);
    this.end.abort();
  }

  override supports(eventName: string): boolean {
    return eventName.toLowerCase() in TOUCH_ACTIONS;
  }

  override addEventListener(
    element: HTMLElement,
    eventName: string,
    handler: (event: Event) => unknown,
  ): () => void {
    const type = eventName.toLowerCase();
    const touchAction = TOUCH_ACTIONS[type];
    if (touchAction) {
      const others = element.style.touchAction;
      element.style.touchAction = !others || others === touchAction ? touchAction : 'none';
    }
    const listener = (event: Event) => {
      if (type === 'press') {
        this.isPressTaken = true;
        this.guard.extend(event);
      }
      handler(event);
    };
    element.addEventListener('pointerdown', leaveInput);
    if (touchAction === 'pan-y') element.addEventListener('touchmove', this.keepSidewaysMove);
    element.addEventListener(type, listener);
    return () => element.removeEventListener(type, listener);
  }

  /** Otherwise Chromium starts an invisible scroll after a sideways swipe, and the next tap only stops that. */
  private readonly keepSidewaysMove = (event: TouchEvent): void => {
    const [finger] = this.fingers.values();
    if (!finger || !event.cancelable) return;
    const { start, now } = finger;
    const isSideways =
      Math.abs(now.clientX - start.clientX) > Math.abs(now.clientY - start.clientY);
    if (isSideways && this.hasMoved) event.preventDefault();
  };

  /**
   * A held key sends its event again and again. Enter acts only once, or it would switch a lamp each time, and go on
   * acting on what it has opened.
   */
  private push(event: KeyboardEvent): void {
    this.isTyping = true;
    if (event.key !== 'Enter' || !event.repeat) return;
    if ((event.target as Element).matches(REPEATING)) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  }

  private touch(event: PointerEvent): void {
    clearTimeout(this.pressTimer);
    this.isTyping = false;
    if (event.isPrimary) {
      this.fingers.clear();
      this.hasMoved = this.isPressTaken = false;
      this.isSuppressed = this.guard.suppresses(event);
      if (!this.isSuppressed) this.guard.start(event);
    }
    if (this.isSuppressed) event.stopImmediatePropagation();
    if (event.button !== 0) return;
    const target = event.target!;
    this.fingers.set(event.pointerId, { target, since: Date.now(), start: event, now: event });
    if (this.fingers.size === 1) {
      this.pressTimer = setTimeout(() => dispatch(target, 'press'), PRESS_TIME);
    } else {
      this.hasMoved = true;
      dispatch(target, 'pinchstart', { scale: 1 });
    }
  }

  private move(event: PointerEvent): void {
    const finger = this.fingers.get(event.pointerId);
    if (!finger) return;
    finger.now = event;
    if (distance(finger.start, event) > STILL) {
      clearTimeout(this.pressTimer);
      this.hasMoved = true;
    }
    if (this.fingers.size === 2) dispatch(finger.target, 'pinch', { scale: this.scale() });
  }

  private lift(event: PointerEvent): void {
    clearTimeout(this.pressTimer);
    const finger = this.fingers.get(event.pointerId);
    if (!finger) return;
    finger.now = event;
    // After shorter movements, browsers still report a click
    if (distance(finger.start, event) > SWIPE_DISTANCE) this.guard.reset();
    else if (!this.isPressTaken) this.guard.extend(event);
    // The long press may have opened a page with a slider under the pointer, which must not receive this event
    if (event.target !== finger.target) event.stopPropagation();
    if (this.fingers.size === 1) this.swipe(finger);
    else dispatch(finger.target, 'pinchend', { scale: this.scale() });
    // After a pinch, the remaining finger starts no swipe
    this.fingers.clear();
  }

  /** Called when the browser uses the movement for scrolling. */
  private cancel(event: PointerEvent): void {
    clearTimeout(this.pressTimer);
    this.guard.reset();
    this.fingers.delete(event.pointerId);
  }

  private swipe({ target, since, start, now }: Finger): void {
    const length = distance(start, now);
    const speed = length / (Date.now() - since);
    if (this.isPressTaken || length < SWIPE_DISTANCE || speed < SWIPE_SPEED) return;
    const [x, y] = [now.clientX - start.clientX, now.clientY - start.clientY];
    const isHorizontal = Math.abs(x) > Math.abs(y);
    const type = isHorizontal
      ? x < 0
        ? 'swipeleft'
        : 'swiperight'
      : y < 0
        ? 'swipeup'
        : 'swipedown';
    dispatch(target, type, { direction: DIRECTIONS[type] });
  }

  private click(event: MouseEvent): void {
    const isFromPointer = event.detail > 0;
    const isSuppressed = this.isPressTaken || this.isSuppressed || this.guard.suppresses(event);
    if (isFromPointer && isSuppressed) {
      event.preventDefault();
      event.stopImmediatePropagation();
    } else if (!isFromPointer) {
      dispatch(event.target!, 'tap');
    } else if (!this.hasMoved) {
      dispatch(event.target!, 'tap', { click: event });
    }
  }

  /**
   * Suppresses the phone's own menu on a long press. The keyboard's menu key counts as a long press on the control
   * with the focus. In Safari, the event's target is what lies at the control's corner.
   */
  private openMenu(event: MouseEvent): void {
    if (this.isTyping) {
      this.isPressTaken = false;
      dispatch(document.activeElement ?? event.target!, 'press');
    }
    if (this.isPressTaken) event.preventDefault();
  }

  private scale(): number {
    const [one, other] = this.fingers.values();
    return distance(one.now, other.now) / distance(one.start, other.start);
  }
}

/** Closes the on-screen keyboard on a touch outside the field. */
function leaveInput(event: Event): void {
  const focused = document.activeElement;
  if (focused instanceof HTMLElement && focused !== event.target) focused.blur();
}

export function distance(one: PointerEvent, other: PointerEvent): number {
  return Math.hypot(other.clientX - one.clientX, other.clientY - one.clientY);
}

function dispatch(target: EventTarget, type: string, details: Partial<Gesture> = {}): void {
  const gesture = new Event(type, { bubbles: true, cancelable: true });
  target.dispatchEvent(Object.assign(gesture, details));
}
