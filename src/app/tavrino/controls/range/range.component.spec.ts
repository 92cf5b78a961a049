import { TestBed } from '@angular/core/testing';
import { setInputs } from '../../../../testing/set-inputs';
import { provideGestures } from '../../gestures/provide-gestures';
import { RangeComponent } from './range.component';

/** The knob is 40 px wide, and its centre moves from 20 to 120 px. */
function show(inputs: Record<string, unknown> = {}) {
  TestBed.configureTestingModule({ providers: [provideGestures()] });
  const fixture = TestBed.createComponent(RangeComponent);
  const told: string[] = [];
  fixture.componentInstance.modelChange.subscribe((value) => told.push(`at ${value}`));
  fixture.componentInstance.release.subscribe((value) => told.push(`let go ${value}`));
  setInputs(fixture, { model: '30', ...inputs });
  const host: HTMLElement = fixture.nativeElement;
  const field = host.querySelector('input')!;
  const [width, height] = inputs['upright'] ? [40, 140] : [140, 40];
  field.getBoundingClientRect = () => ({ left: 0, bottom: height, width, height }) as DOMRect;
  host.setPointerCapture = () => {};
  const touch = (steps: string) => {
    for (const [type, at] of steps.split(', ').map((step) => step.split(' '))) {
      const finger = { pointerType: 'touch', isPrimary: true, clientX: +at, clientY: +at };
      host.dispatchEvent(new PointerEvent(`pointer${type}`, finger));
    }
    fixture.detectChanges();
  };
  return { fixture, field, told, touch };
}

describe('The slider', () => {
  it('reports what the keys do, and no value that it is given', () => {
    const { fixture, field, told } = show();
    expect(field.value).toBe('30');
    field.value = '40';
    for (const type of ['input', 'change']) field.dispatchEvent(new Event(type));
    setInputs(fixture, { model: null });
    expect(told).toEqual(['at 40', 'let go 40']);
  });

  it.each([
    ['a drag past the end', {}, 'down 50, move 80, up 300', ['at 60', 'at 100', 'let go 100']],
    ['a tap', { step: 25 }, 'down 90, up 90', ['at 75', 'let go 75']],
    ['a finger that scrolls past', {}, 'down 90, move 93, cancel 0', []],
    ['a finger that only crosses', {}, 'down 90, up 140', []],
    ['a cancelled drag', {}, 'down 50, move 80, cancel 0', ['at 60', 'at 30']],
    ['upright', { upright: true }, 'down 40, up 40', ['at 80', 'let go 80']],
    ['from above', { upright: true, reversed: true }, 'down 40, up 40', ['at 20', 'let go 20']],
    ['disabled', { disabled: true }, 'down 90, up 90', []],
  ])('follows a finger: %s', (_, inputs, steps, expected) => {
    const { told, touch } = show(inputs);
    touch(steps);
    expect(told).toEqual(expected);
  });

  it('keeps the knob under the finger when the box reports meanwhile', () => {
    const { fixture, field, touch } = show();
    touch('down 50, move 80');
    setInputs(fixture, { model: 10 });
    expect(field.value).toBe('60');
  });
});
