/*
 * Turns clicks, drags, scrolling and typing into W3C actions for an engine. Pointer and wheel
 * methods first locate the control with `find`, which polls the page until the control holds
 * still, and then convert fractions of its box into viewport pixels. Reading and changing the
 * address skip that wait, so callers have to poll for results themselves.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { Actions, Engine } from './engine';

interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}
/** A point within a control, as fractions of its width and height. */
type Share = [across: number, down: number];

const MIDDLE: Share = [0.5, 0.5];

/** Uses the app with mouse and keyboard. */
export class Visitor {
  constructor(readonly engine: Engine) {}

  /** Opens an address of the app, as a link would. */
  async go(address: string): Promise<void> {
    // `JSON.stringify` quotes the address for use as script source, and the same is done for
    // selectors below.
    await this.engine.run(`location.hash = ${JSON.stringify(`/${address}`)}`);
  }

  /** Evaluates an expression such as "innerText" on the first visible element that matches. */
  read(selector: string, expression: string): Promise<unknown> {
    // Yields no value when nothing visible matches, instead of throwing.
    return this.engine.run(`
      const elements = [...document.querySelectorAll(${JSON.stringify(selector)})];
      return elements.find((element) => element.checkVisibility())?.${expression};`);
  }

  click(selector: string): Promise<void> {
    // With a single point there is no movement between pressing and releasing, which makes the
    // drag a click.
    return this.drag(selector, MIDDLE);
  }

  async hold(selector: string): Promise<void> {
    const [at] = await this.points(selector, MIDDLE);
    // The pause keeps the button down for 700 ms, so that the app sees a long press.
    await this.mouse([move(at), DOWN, { type: 'pause', duration: 700 }, UP]);
  }

  async drag(selector: string, ...way: Share[]): Promise<void> {
    const [start, ...others] = await this.points(selector, ...way);
    await this.mouse([move(start), DOWN, ...others.map(move), UP]);
  }

  async scroll(selector: string, deltaY: number): Promise<void> {
    const [at] = await this.points(selector, MIDDLE);
    const turn = { type: 'scroll', ...at, deltaX: 0, deltaY, origin: 'viewport' };
    await this.engine.act([{ type: 'wheel', id: 'wheel', actions: [turn] }]);
  }

  async type(selector: string, text: string): Promise<void> {
    await this.click(selector);
    // Spreading splits the text by code points, so a character made of two UTF-16 units stays one
    // key.
    const keys = [...text].flatMap((value) => [
      { type: 'keyDown', value },
      { type: 'keyUp', value },
    ]);
    await this.engine.act([{ type: 'key', id: 'keyboard', actions: keys }]);
  }

  private mouse(actions: object[]): Promise<void> {
    const mouse: Actions[0] = { type: 'pointer', id: 'mouse', actions };
    return this.engine.act([{ ...mouse, parameters: { pointerType: 'mouse' } }]);
  }

  private async points(selector: string, ...way: Share[]): Promise<{ x: number; y: number }[]> {
    const { x, y, width, height } = await this.find(selector);
    // For a box at x 100 with width 200, a share of 0.8 gives x 260.
    return way.map(([across, down]) => ({
      x: Math.round(x + width * across),
      y: Math.round(y + height * down),
    }));
  }

  /** Waits until a control has stopped moving and nothing covers it. */
  private async find(selector: string): Promise<Box> {
    const deadline = Date.now() + 20_000;
    // The previous measurement as text. A control is accepted only when two in a row are equal, so
    // each search takes at least one pause of 600 ms.
    let last = '';
    while (Date.now() < deadline) {
      const box = await this.engine.run(`
        for (const element of document.querySelectorAll(${JSON.stringify(selector)})) {
          element.scrollIntoView({ block: 'nearest', behavior: 'instant' });
          const { x, y, width, height } = element.getBoundingClientRect();
          const top = document.elementFromPoint(x + width / 2, y + height / 2);
          if (top && (element.contains(top) || top.contains(element))) return { x, y, width, height };
        }`);
      // A failed search also replaces `last`, so a control that was covered in between must be
      // measured twice again.
      const place = JSON.stringify(box ?? '');
      if (box && place === last) return box as Box;
      last = place;
      await wait(600);
    }
    throw new Error(`Nothing to touch: ${selector}`);
  }
}

const DOWN = { type: 'pointerDown', button: 0 };
const UP = { type: 'pointerUp', button: 0 };
/**
 * Coordinates count from the viewport's corner, as those of `getBoundingClientRect` do.
 */
const move = (to: { x: number; y: number }) => ({
  type: 'pointerMove',
  duration: 100,
  origin: 'viewport',
  ...to,
});
