/*
 * Renders the gauge with different scales and values and checks the number given to screen readers
 * and the count of marked ticks.
 */
import { TestBed } from '@angular/core/testing';
import { setInputs } from '../../../../testing/set-inputs';
import { GaugeComponent } from './gauge.component';

// For 7 of 10, 11 * 0.7 - 1 = 6.7 marks ticks 0 to 6, seven in all. 7500 W become 7.5 and are
// capped at 6.
it.each([
  [10, 0, '', '0', 0],
  [10, 3, '', '3', 4],
  [10, 5, '', '5', 6],
  [10, 7, '', '7', 7],
  [10, '9.5', '', '9.5', 10],
  [10, 12, '', '10', 10],
  [6, 7500, 'electric', '6', 10],
  [12, 6, 'electric', '6', 6],
  [10, '--', '', '0', 0],
  [null, 5, '', '0', 0],
])('shows on a scale to %s the value %s %s as %s', (max, value, type, shown, ticks) => {
  const fixture = TestBed.createComponent(GaugeComponent);
  setInputs(fixture, { max, value, type });
  const gauge: Element = fixture.nativeElement;
  expect(gauge.querySelector('svg')!.getAttribute('aria-valuenow')).toBe(shown);
  expect(gauge.querySelectorAll('.tick.reached').length).toBe(ticks);
});
