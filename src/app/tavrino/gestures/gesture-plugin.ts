import { DOCUMENT, Inject, Injectable, OnDestroy } from '@angular/core';
import { EventManagerPlugin } from '@angular/platform-browser';

/** What `(tap)`, `(press)` and the others hand to their listeners. */
export interface Gesture extends Event {
  /** Of a swipe: 2 left, 4 right, 8 up, 16 down. */
  direction?: number;
  /** Of a pinch: how far the fingers are apart, measured by where they began. */
  scale?: number;
}

const PRESS_TIME = 400;
/** A finger never rests quite still. */
const STILL = 10;
const SWIPE_DISTANCE = 30;
/** In pixels a millisecond; slower ones are hesitant drags. */
const SWIPE_SPEED = 0.3;

const DIRECTIONS = { swipeleft: 2, swiperight: 4, swipeup: 8, swipedown: 16 };
/** The movements that the browser may still use for scrolling and zooming on a listening element. */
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

interface Finger {
  target: EventTarget;
  since: number;
  start: PointerEvent;
  now: PointerEvent;
}

/**
 * Gives templates the gestures of fingers and mouse alike. A tap comes with the browser's own click, so
 * keys and screen readers tap too, and no second click falls on what the tap has opened.
 */
@Injectable()
export class GesturePlugin extends EventManagerPlugin implements OnDestroy {
  private readonly fingers = new Map<number, Finger>();
  private readonly end = new AbortController();
  private pressTimer?: ReturnType<typeof setTimeout>;
  private hasMoved = false;
  /** Somebody took the long press, so the click that follows it means nothing any more. */
  private isPressTaken = false;
  /** The latest input came from the keyboard. What a menu event says of its origin differs by browser. */
  private isTyping = false;

  constructor(@Inject(DOCUMENT) document: Document) {
    super(document);
    const options = { capture: true, signal: this.end.signal };
    document.addEventListener('keydown', () => (this.isTyping = true), options);
    document.addEventListener('pointerdown', (event) => this.touch(event), options);
    document.addEventListener('pointermove', (event) => this.move(event), options);
    document.addEventListener('pointerup', (event) => this.lift(event), options);
    document.addEventListener('pointercancel', (event) => this.cancel(event), options);
    document.addEventListener('click', (event) => this.click(event), options);
    document.addEventListener('contextmenu', (event) => this.openMenu(event), options);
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
      if (type === 'press') this.isPressTaken = true;
      handler(event);
    };
    element.addEventListener('pointerdown', leaveInput);
    if (touchAction === 'pan-y') element.addEventListener('touchmove', this.keepSidewaysMove);
    element.addEventListener(type, listener);
    return () => element.removeEventListener(type, listener);
  }

  /** Else Chromium flings unseen after a sideways swipe, and takes the next tap for stopping that. */
  private readonly keepSidewaysMove = (event: TouchEvent): void => {
    const [finger] = this.fingers.values();
    if (!finger || !event.cancelable) return;
    const { start, now } = finger;
    const isSideways =
      Math.abs(now.clientX - start.clientX) > Math.abs(now.clientY - start.clientY);
    if (isSideways && this.hasMoved) event.preventDefault();
  };

  private touch(event: PointerEvent): void {
    clearTimeout(this.pressTimer);
    this.isTyping = false;
    if (event.isPrimary) {
      this.fingers.clear();
      this.hasMoved = this.isPressTaken = false;
    }
    if (event.button !== 0) return;
    const target = event.target!;
    this.fingers.set(event.pointerId, { target, since: Date.now(), start: event, now: event });
    if (this.fingers.size === 1) {
      this.pressTimer = setTimeout(() => tell(target, 'press'), PRESS_TIME);
    } else {
      this.hasMoved = true;
      tell(target, 'pinchstart', { scale: 1 });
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
    if (this.fingers.size === 2) tell(finger.target, 'pinch', { scale: this.scale() });
  }

  private lift(event: PointerEvent): void {
    clearTimeout(this.pressTimer);
    const finger = this.fingers.get(event.pointerId);
    if (!finger) return;
    finger.now = event;
    // The long press may have opened a page with a slider under the mouse, which would take this for a tap
    if (event.target !== finger.target) event.stopPropagation();
    if (this.fingers.size === 1) this.swipe(finger);
    else tell(finger.target, 'pinchend', { scale: this.scale() });
    // A finger that stays after a pinch swipes nothing
    this.fingers.clear();
  }

  /** The browser took the movement for scrolling. */
  private cancel(event: PointerEvent): void {
    clearTimeout(this.pressTimer);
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
    tell(target, type, { direction: DIRECTIONS[type] });
  }

  private click(event: MouseEvent): void {
    const isFromPointer = event.detail > 0;
    if (isFromPointer && this.isPressTaken) {
      event.preventDefault();
      event.stopImmediatePropagation();
    } else if (!isFromPointer || !this.hasMoved) {
      tell(event.target!, 'tap');
    }
  }

  /** Phones would show a menu of their own during a long press; the keyboard's menu key is a long press. */
  private openMenu(event: MouseEvent): void {
    if (this.isTyping) {
      this.isPressTaken = false;
      tell(event.target!, 'press');
    }
    if (this.isPressTaken) event.preventDefault();
  }

  private scale(): number {
    const [one, other] = this.fingers.values();
    return distance(one.now, other.now) / distance(one.start, other.start);
  }
}

/** Closes the on-screen keyboard when the user goes on elsewhere. */
function leaveInput(event: Event): void {
  const focused = document.activeElement;
  if (focused instanceof HTMLElement && focused !== event.target) focused.blur();
}

function distance(one: PointerEvent, other: PointerEvent): number {
  return Math.hypot(other.clientX - one.clientX, other.clientY - one.clientY);
}

function tell(target: EventTarget, type: string, details: Partial<Gesture> = {}): void {
  const gesture = new Event(type, { bubbles: true, cancelable: true });
  target.dispatchEvent(Object.assign(gesture, details));
}
