/** Maximum time between two taps of a double tap, in milliseconds. */
export const DOUBLE_TAP_TIME = 500;
/** Maximum distance between them, in pixels. */
const DOUBLE_TAP_DISTANCE = 30;
const OFFSETS = [0, -DOUBLE_TAP_DISTANCE, DOUBLE_TAP_DISTANCE];
/** After this time, in milliseconds, the user has seen what is there and taps it on purpose. */
const LOOK_TIME = 1000;
/** For how long a touch may still bring something else under the finger, in milliseconds, and how often to look. */
const WATCH_TIME = 5000;
const WATCH_PERIOD = 100;
const CONTROLS = 'button, input, select, textarea, label, a, [tabindex="0"]';
/** Controls that only navigate. They stay quick, so that two taps on Back go back two pages. */
const NAVIGATION = '.tn-nav, .tn-row.link';

interface Touch {
  x: number;
  y: number;
  /** Since when the same lies there. From the event, since a busy page handles events late. */
  start: number;
  /** That time, or when this or a suppressed touch after it took effect. */
  time: number;
  control: Element;
  /** What lies there now. */
  under: Element | null;
  /** The controls around the touch, with their positions at that time. */
  nearby: Map<Element, DOMRect>;
}

/**
 * Suppresses the second tap of a double tap when it hits another control than the first: one on a page or dialog
 * that the first tap has opened, or on the next row of a list after a deletion. On a slow tablet these come late, so
 * the time counts from when they came.
 *
 * Controls are compared as elements. So a list must track its rows by what they stand for, not by index.
 */
export class TapGuard {
  private last?: Touch;
  private timer?: ReturnType<typeof setInterval>;

  constructor(private readonly document: Document) {}

  /** Whether the event's control has appeared, moved or grown to this position since the last accepted touch. */
  suppresses({ clientX: x, clientY: y, timeStamp, target }: MouseEvent): boolean {
    this.look();
    const { last } = this;
    if (!last || timeStamp - last.time > DOUBLE_TAP_TIME) return false;
    if (timeStamp - last.start > LOOK_TIME) return false;
    if (Math.hypot(x - last.x, y - last.y) > DOUBLE_TAP_DISTANCE) return false;
    const control = controlOf(target as Element);
    if (control.contains(last.control)) return false;
    if (control.closest(NAVIGATION) && last.control.closest(NAVIGATION)) return false;
    const [before, now] = [last.nearby.get(control), control.getBoundingClientRect()];
    if (!before) return true;
    const edges = ['left', 'top', 'right', 'bottom'] as const;
    return edges.some((edge) => Math.abs(now[edge] - before[edge]) > DOUBLE_TAP_DISTANCE / 2);
  }

  /** Records an accepted touch. Its target may lie beside its position, since browsers help a finger to hit. */
  start({ clientX: x, clientY: y, timeStamp: start, target }: PointerEvent): void {
    this.reset();
    const nearby = new Map<Element, DOMRect>();
    for (const right of OFFSETS) {
      for (const down of OFFSETS) {
        const control = this.controlAt(x + right, y + down);
        if (control) nearby.set(control, control.getBoundingClientRect());
      }
    }
    const control = controlOf(target as Element);
    if (!nearby.size) return;
    this.last = { x, y, start, time: start, control, under: this.controlAt(x, y), nearby };
    this.timer = setInterval(() => this.look(), WATCH_PERIOD);
  }

  /** Called when a touch takes effect, also for a suppressed one: a third tap is suppressed too. */
  extend({ timeStamp }: Event): void {
    if (this.last) this.last.time = timeStamp;
  }

  /** Called after a drag or scrolling, which are never part of a double tap. */
  reset(): void {
    clearInterval(this.timer);
    this.last = undefined;
  }

  /** Notes when something else has come under the finger. */
  private look(): void {
    const { last } = this;
    if (!last) return;
    const now = performance.now();
    const under = this.controlAt(last.x, last.y);
    if (under !== last.under) Object.assign(last, { under, start: now, time: now });
    else if (now - last.time > WATCH_TIME) this.reset();
  }

  private controlAt(x: number, y: number): Element | null {
    const element = this.document.elementFromPoint(x, y);
    return element && controlOf(element);
  }
}

function controlOf(element: Element): Element {
  const control = element.closest(CONTROLS) ?? element;
  return (control instanceof HTMLLabelElement && control.control) || control;
}
