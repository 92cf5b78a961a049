/** Maximum time between two taps of a double tap, in milliseconds. */
const DOUBLE_TAP_TIME = 500;
/** Maximum distance between them, in pixels. */
const DOUBLE_TAP_DISTANCE = 30;
const OFFSETS = [0, -DOUBLE_TAP_DISTANCE, DOUBLE_TAP_DISTANCE];
const CONTROLS = 'button, input, select, textarea, label, a, [tabindex="0"]';
/** Controls that only navigate. They stay quick, so that two taps on Back go back two pages. */
const NAVIGATION = '.tn-nav, .tn-row.link';

interface Touch {
  x: number;
  y: number;
  /** From the event, since a busy page handles events late. */
  time: number;
  control: Element;
  /** The controls around the touch, with their positions at that time. */
  nearby: Map<Element, DOMRect>;
}

/**
 * Suppresses the second tap of a double tap when it hits another control than the first: one on a page or dialog
 * that the first tap has opened, or on the next row of a list after a deletion.
 *
 * Controls are compared as elements. So a list must track its rows by what they stand for, not by index.
 */
export class TapGuard {
  private last?: Touch;

  constructor(private readonly document: Document) {}

  /** Whether the control at this position has appeared or moved there since the last accepted touch. */
  suppresses({ clientX: x, clientY: y, timeStamp }: PointerEvent): boolean {
    const { last } = this;
    if (!last || timeStamp - last.time > DOUBLE_TAP_TIME) return false;
    if (Math.hypot(x - last.x, y - last.y) > DOUBLE_TAP_DISTANCE) return false;
    const control = this.controlAt(x, y);
    if (!control || control === last.control) return false;
    if (control.closest(NAVIGATION) && last.control.closest(NAVIGATION)) return false;
    const [before, now] = [last.nearby.get(control), control.getBoundingClientRect()];
    return !before || Math.hypot(now.x - before.x, now.y - before.y) > DOUBLE_TAP_DISTANCE / 2;
  }

  /** Records an accepted touch. */
  start({ clientX: x, clientY: y, timeStamp: time }: PointerEvent): void {
    const control = this.controlAt(x, y);
    const nearby = new Map<Element, DOMRect>();
    for (const right of OFFSETS) {
      for (const down of OFFSETS) {
        const neighbour = this.controlAt(x + right, y + down);
        if (neighbour) nearby.set(neighbour, neighbour.getBoundingClientRect());
      }
    }
    this.last = control && { x, y, time, control, nearby };
  }

  /** Called at the end of each touch, also of a suppressed one: a third tap is suppressed too. */
  extend({ timeStamp }: PointerEvent): void {
    if (this.last) this.last.time = timeStamp;
  }

  /** Called after a drag or a long press, which are never the first half of a double tap. */
  reset(): void {
    this.last = undefined;
  }

  private controlAt(x: number, y: number): Element | undefined {
    const element = this.document.elementFromPoint(x, y);
    return element?.closest(CONTROLS) ?? element ?? undefined;
  }
}
