/*
 * Taps the rendered buttons and compares the reported days. The table covers adding, removing, the
 * last remaining day and the order of the result; the second test covers the reset to the host's
 * days.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { setInputs } from '../../../../testing/set-inputs';
import { provideGestures } from '../../gestures/provide-gestures';
import { DaySelectorComponent } from './day-selector.component';

/**
 * Positions of the buttons, not ids of days: Sunday is the last button, but its id is 0.
 */
const [MONDAY, FRIDAY, SUNDAY] = [0, 4, 6];

function create(selectedDays: number[] | undefined) {
  TestBed.configureTestingModule({ providers: [provideGestures(), provideTranslateService()] });
  const fixture = TestBed.createComponent(DaySelectorComponent);
  setInputs(fixture, { selectedDays });
  const page: HTMLElement = fixture.nativeElement;
  return { fixture, tap: (button: number) => page.querySelectorAll('button')[button].click() };
}

// The result follows the order of the buttons, not of the numbers or the taps: adding Monday to
// [0, 3] gives [1, 3, 0].
it.each([
  [undefined, FRIDAY, [5]],
  [[0], SUNDAY, [0]],
  [[1, 2], MONDAY, [2]],
  [[0, 3], MONDAY, [1, 3, 0]],
])('turns the days %j by a tap on the button %i into %j', (selectedDays, button, days) => {
  const { fixture, tap } = create(selectedDays);
  const reported = vi.fn();
  fixture.componentInstance.selectedDaysChange.subscribe(reported);
  tap(button);
  expect(reported).toHaveBeenCalledExactlyOnceWith(days);
});

// The tap makes the days [1, 5] inside the component, while the input remains [1]. Disabling
// brings back [1], and the second tap has no effect.
it('shows the days of its host again when that switches it off', () => {
  const { fixture, tap } = create([1]);
  tap(FRIDAY);
  setInputs(fixture, { disabled: true });
  tap(SUNDAY);
  const pressed = fixture.nativeElement.querySelectorAll('[aria-pressed=true]');
  expect([...pressed].map((button) => button.textContent.trim())).toEqual([
    'SEQUENCES.TRIGGERS.MONDAY_L',
  ]);
});
