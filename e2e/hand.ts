import { CDPSession, Locator, Page } from 'playwright-core';

export interface Point {
  x: number;
  y: number;
}

/** A point, or a control, which means its centre. */
export type Place = Locator | Point;

const DIRECTIONS = { left: [-1, 0], right: [1, 0], up: [0, -1], down: [0, 1] };
/** Slightly longer than the app's limit for a long press. */
const PRESS_TIME = 450;
const STEPS = 6;
/** Pause before another tap at the same place, in milliseconds, and the distance that counts as the same, in pixels. */
const LOOK_TIME = 600;
const REACH = 40;

/**
 * Sends touch or mouse events. Only real touch events show how the app works on a phone, where the browser may
 * treat a drag as scrolling and cancel it.
 */
export class Hand {
  private session?: Promise<CDPSession>;
  private at: Point = { x: 0, y: 0 };
  private lastTap = this.at;

  constructor(
    private readonly page: Page,
    readonly isFinger: boolean,
  ) {}

  /** A point within a control, as fractions of its width and height. */
  async pointOn(control: Locator, across = 0.5, down = 0.5): Promise<Point> {
    await control.scrollIntoViewIfNeeded(); // also waits until it has stopped moving
    const { x, y, width, height } = (await control.boundingBox())!;
    return { x: x + width * across, y: y + height * down };
  }

  /** Points on the ring of a circular slider. Levels are percentages of a turn, from the top. */
  async pointsOnDial(dial: Locator, ...levels: number[]): Promise<Point[]> {
    const { x, y } = await this.pointOn(dial);
    const radius = (await dial.boundingBox())!.width * 0.45;
    return levels
      .map((level) => (level / 50) * Math.PI)
      .map((angle) => ({ x: x + radius * Math.sin(angle), y: y - radius * Math.cos(angle) }));
  }

  async tap(place: Place): Promise<void> {
    await this.look(place);
    if (isPoint(place)) {
      const { x, y } = place;
      await (this.isFinger ? this.page.touchscreen.tap(x, y) : this.page.mouse.click(x, y));
    } else await (this.isFinger ? place.tap() : place.click());
  }

  /** Taps the same place again after each pause, whatever is there by then, like a hasty user. */
  async tapAgain(place: Place, ...pauses: number[]): Promise<void> {
    const at = await this.find(place);
    await this.look(at);
    for (const pause of [0, ...pauses]) {
      await this.page.waitForTimeout(pause);
      await this.down(at);
      await this.up();
    }
  }

  /** A long press, timed by the page's clock, so that it is long enough on a busy machine too. */
  async press(place: Place, milliseconds = PRESS_TIME): Promise<void> {
    await this.down(place);
    await this.page.evaluate((time) => new Promise((end) => setTimeout(end, time)), milliseconds);
    await this.up();
  }

  async down(place: Place): Promise<void> {
    this.at = await this.find(place);
    if (this.isFinger) return this.touch('touchStart', this.at);
    await this.mouse('mouseMoved', 'none');
    await this.mouse('mousePressed');
  }

  /** Moves from the current position along these points, in small steps. */
  async move(...points: Point[]): Promise<void> {
    for (const to of points) {
      for (const step of way(this.at, to)) await this.moveTo(step);
    }
  }

  up(): Promise<void> {
    this.lastTap = this.at;
    return this.isFinger ? this.touch('touchEnd') : this.mouse('mouseReleased');
  }

  /** Cancels the touch, as the system does for an incoming call. */
  cancel(): Promise<void> {
    return this.touch('touchCancel');
  }

  /** Drags along the places, without letting go at the last. */
  async pull(...places: Place[]): Promise<void> {
    const points: Point[] = [];
    for (const place of places) points.push(await this.find(place));
    await this.down(points[0]);
    await this.move(...points.slice(1));
  }

  async drag(...places: Place[]): Promise<void> {
    await this.pull(...places);
    await this.up();
  }

  async swipe(from: Place, direction: keyof typeof DIRECTIONS, length = 120): Promise<void> {
    const start = await this.find(from);
    const [x, y] = DIRECTIONS[direction];
    const steps = way(start, { x: start.x + x * length, y: start.y + y * length });
    await this.down(start);
    // Without waiting for each step, which would make the swipe too slow on a busy machine
    await Promise.all([...steps.map((step) => this.moveTo(step)), this.up()]);
  }

  /** Two fingers whose distance changes by the factor `scale`. */
  async pinch(around: Place, scale: number): Promise<void> {
    const { x, y } = await this.find(around);
    const fingers = (size: number) => [-40, 40].map((side) => ({ x: x + side * size, y }));
    await this.touch('touchStart', ...fingers(1));
    for (let step = 1; step <= STEPS; step++) {
      await this.touch('touchMove', ...fingers(1 + ((scale - 1) * step) / STEPS));
    }
    await this.touch('touchEnd');
  }

  /** Sends a touch event for cases not covered above. Takes all fingers that are down; none for `touchEnd`. */
  async touch(
    type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel',
    ...fingers: Point[]
  ): Promise<void> {
    if (!this.isFinger) throw new Error('Only the phone is touched by fingers');
    const touchPoints = fingers.map(({ x, y }, id) => ({ x, y, id }));
    await (await this.connect()).send('Input.dispatchTouchEvent', { type, touchPoints });
  }

  /** Waits before another tap at the same place, since the app would ignore it if the control has just come there. */
  private async look(place: Place): Promise<void> {
    const at = await this.find(place);
    const isNear = Math.hypot(at.x - this.lastTap.x, at.y - this.lastTap.y) < REACH;
    if (isNear) await this.page.waitForTimeout(LOOK_TIME);
    this.lastTap = at;
  }

  private moveTo(to: Point): Promise<void> {
    this.at = to;
    return this.isFinger ? this.touch('touchMove', to) : this.mouse('mouseMoved');
  }

  /** With Playwright's own mouse, a release may arrive before earlier movements. */
  private async mouse(
    type: 'mousePressed' | 'mouseMoved' | 'mouseReleased',
    button: 'left' | 'none' = 'left',
  ): Promise<void> {
    const event = { ...this.at, type, button, clickCount: type === 'mouseMoved' ? 0 : 1 };
    await (await this.connect()).send('Input.dispatchMouseEvent', event);
  }

  private connect(): Promise<CDPSession> {
    return (this.session ??= this.page.context().newCDPSession(this.page));
  }

  private async find(place: Place): Promise<Point> {
    if (isPoint(place)) return place;
    await place.hover({ trial: true }); // waits until nothing covers it, also if it is replaced meanwhile
    return this.pointOn(place);
  }
}

const isPoint = (place: Place): place is Point => 'x' in place;

function way(from: Point, to: Point): Point[] {
  return Array.from({ length: STEPS }, (_, step) => (step + 1) / STEPS).map((part) => ({
    x: from.x + (to.x - from.x) * part,
    y: from.y + (to.y - from.y) * part,
  }));
}
