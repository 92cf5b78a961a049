/*
 * Drags a slider in both light pickers while new values arrive through their input, as from a
 * fading light. During the drag the emitted values must build on what the finger chose; after it,
 * the picker must show the last report. One test body serves both, since each picker has just one
 * of the two outputs.
 */
import { OutputRef, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideViews } from '../../../testing/provide-views';
import { setInputs } from '../../../testing/set-inputs';

import { HsbColor } from '../../services-api/utils/color-utils';
import { ColorPickerComponent } from './color-picker/color-picker.component';
import { ColorWhiteTemperaturePickerComponent } from './color-white-temperature-picker/color-white-temperature-picker.component';

describe('the pickers of a light that reports while it fades', () => {
  // After the name and the component come the input, its value before and after the drag, the
  // value reported in between, and the expected emissions.
  it.each<[string, Type<unknown>, string, unknown, unknown, unknown[]]>([
    [
      'colour',
      ColorPickerComponent,
      'hsbValues',
      [0, 80, 50],
      [90, 30, 20],
      [
        [180, 80, 50],
        [359, 80, 50],
      ],
    ],
    ['white', ColorWhiteTemperaturePickerComponent, 'wtPercentage', 0, 20, [50, 100]],
  ])('keep to the %s under the finger', (_, picker, input, before, meanwhile, chosen) => {
    TestBed.configureTestingModule({ providers: provideViews() });
    const fixture = TestBed.createComponent(picker);
    const emitted: unknown[] = [];
    const { hsbColorChange, whiteTemperatureChange } = fixture.componentInstance as {
      hsbColorChange?: OutputRef<HsbColor>;
      whiteTemperatureChange?: OutputRef<number>;
    };
    hsbColorChange?.subscribe((color) => emitted.push(color.toValues()));
    whiteTemperatureChange?.subscribe((value) => emitted.push(value));
    setInputs(fixture, { [input]: before });
    const way = fixture.nativeElement.querySelector('.way') as HTMLElement;
    // The knob is 40 px wide on a way of 140 px, which leaves 100 px of travel: 20, 70 and 120 px
    // stand for 0, 50 and 100 percent.
    way.getBoundingClientRect = () => ({ left: 0, bottom: 40, width: 140, height: 40 }) as DOMRect;
    way.setPointerCapture = () => {};
    Object.defineProperty(way.firstElementChild, 'offsetWidth', { value: 40 });
    const point = (type: string, clientX: number) => {
      way.dispatchEvent(new PointerEvent(type, { isPrimary: true, bubbles: true, clientX }));
      fixture.detectChanges();
    };

    // The knob's centre moves from 20 to 120 px
    point('pointerdown', 20);
    point('pointermove', 70);
    // Were this report to replace the held colour, the next emission would carry its 30 and 20
    // instead of 80 and 50.
    setInputs(fixture, { [input]: meanwhile });
    point('pointermove', 120);
    setInputs(fixture, { [input]: before });
    // `ownWhileHeld` reads `isHeld()`, so letting go is enough to bring back the reported value.
    // No further report is needed.
    point('pointerup', 120);
    // The press at 20 px adds no entry, as the value there is already 0.
    expect(emitted).toEqual(chosen);
    expect(fixture.nativeElement.querySelector('input').value).toBe('0'); // the last report
  });
});
