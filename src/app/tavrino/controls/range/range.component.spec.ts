/*
 * Drives the slider with pointer, key and field events on a track of fixed size, and compares
 * everything it emits, in order. Each test starts from `show`, which records both outputs in one
 * list: "at" for a changed value, "let go" for a released one.
 */
import { TestBed } from '@angular/core/testing';
import { setInputs } from '../../../../testing/set-inputs';
import { provideGestures } from '../../gestures/provide-gestures';
import { RangeComponent } from './range.component';

/**
 * Names that are missing here, such as `click`, are dispatched as they stand.
 */
const EVENTS: Record<string, string> = {
  down: 'pointerdown',
  move: 'pointermove',
  up: 'pointerup',
  lose: 'lostpointercapture',
};

/** The knob is 40 px wide, and its centre moves from 20 to 120 px. */
function show(inputs: Record<string, unknown> = {}) {
  TestBed.configureTestingModule({ providers: [provideGestures()] });
  const fixture = TestBed.createComponent(RangeComponent);
  const emitted: string[] = [];
  fixture.componentInstance.modelChange.subscribe((value) => emitted.push(`at ${value}`));
  fixture.componentInstance.release.subscribe((value) => emitted.push(`let go ${value}`));
  setInputs(fixture, { model: '30', ...inputs });
  const host: HTMLElement = fixture.nativeElement;
  const field = host.querySelector('input')!;
  const way = host.querySelector<HTMLElement>('.way')!;
  const [width, height] = inputs['upright'] ? [40, 140] : [140, 40];
  // With 100 px of travel for 0 to 100, a finger at 50 means 50 - 20 = 30. Upright counts from the
  // bottom: at 40 it is 140 - 40 - 20 = 80.
  way.getBoundingClientRect = () => ({ left: 0, bottom: height, width, height }) as DOMRect;
  // Dispatched events belong to no active pointer, for which the real method would throw.
  way.setPointerCapture = () => {};
  Object.defineProperty(way.firstElementChild, 'offsetWidth', { value: 40 });
  const touch = (steps: string) => {
    for (const [type, at] of steps.split(', ').map((step) => step.split(' '))) {
      // Both coordinates get the same number, so one notation serves both directions.
      const finger = { isPrimary: true, bubbles: true, detail: 1, clientX: +at, clientY: +at };
      way.dispatchEvent(
        new PointerEvent(EVENTS[type] ?? type, { pointerType: 'touch', ...finger }),
      );
    }
    fixture.detectChanges();
  };
  return { fixture, field, emitted, touch };
}

describe('The slider', () => {
  it('reports what the keys do, and no value that it is given', () => {
    const { fixture, field, emitted } = show();
    expect(field.value).toBe('30');
    field.value = '40';
    for (const type of ['input', 'change']) field.dispatchEvent(new Event(type));
    setInputs(fixture, { model: null });
    expect(emitted).toEqual(['at 40', 'let go 40']);
  });

  // A press alone emits nothing; it takes a drag or a click. With steps of 25, a tap at 90 means
  // 70 and is rounded to 75. A lost capture brings back the 30 from before the drag, without a
  // "let go".
  it.each([
    ['a drag past the end', {}, 'down 50, move 80, up 300', ['at 60', 'at 100', 'let go 100']],
    ['a tap', { step: 25 }, 'down 90, up 90, click 90', ['at 75', 'let go 75']],
    ['a finger that stops a scrolling page', {}, 'down 90, up 90', []],
    ['a finger that scrolls past', {}, 'down 90, move 93, lose 0', []],
    ['a cancelled drag', {}, 'down 50, move 80, lose 0', ['at 60', 'at 30']],
    ['upright', { upright: true }, 'down 40, up 40, click 40', ['at 80', 'let go 80']],
    ['from above', { upright: true, reversed: true }, 'down 40, click 40', ['at 20', 'let go 20']],
    ['disabled', { disabled: true }, 'down 90, up 90, click 90', []],
  ])('follows a finger: %s', (_, inputs, steps, expected) => {
    const { emitted, touch } = show(inputs);
    touch(steps);
    expect(emitted).toEqual(expected);
  });

  // The arrow follows the direction on the screen, so from above it lowers 30 to 29. At the limit
  // of 100 nothing changes, and not even a release is reported.
  it.each([
    ['upright', {}, ['at 31', 'let go 31']],
    ['from above', { reversed: true }, ['at 29', 'let go 29']],
    ['at the upper end', { model: 100 }, []],
  ])('moves up with the arrow up: %s', (_, inputs, expected) => {
    const { field, emitted } = show({ upright: true, ...inputs });
    field.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowUp', bubbles: true }));
    expect(emitted).toEqual(expected);
  });

  it('keeps the knob and what else shows its value under the finger when the box reports meanwhile', () => {
    const { fixture, field, emitted, touch } = show();
    touch('down 50, move 80');
    // The report of 10 arrives in the middle of the drag: the field has to stay at 60, and 60 is
    // emitted once more.
    setInputs(fixture, { model: 10 });
    expect(field.value).toBe('60');
    setInputs(fixture, { model: 60 }); // what the view around it has been emitted
    touch('lose 0');
    // The lost capture ends at 10, the latest report, not at the initial 30. The 60 handed back by
    // the parent doesn't count as a report.
    expect(emitted).toEqual(['at 60', 'at 60', 'at 10']);
  });
});
