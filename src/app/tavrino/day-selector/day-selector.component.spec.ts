/*
 * Tests which days the selector reports after one tap, given the days selected before.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { provideGestures } from '../gestures/provide-gestures';
import { DaySelectorComponent } from './day-selector.component';

const [MONDAY, FRIDAY, SUNDAY] = [0, 4, 6];

// Buttons start with Monday, but day numbers start with Sunday as 0, so button 4 stands for day 5.
// A tap on a selected day removes it, as in the third row. The last row expects Sunday after the
// other days.
it.each([
  [undefined, FRIDAY, [5]],
  [[0], SUNDAY, [0]],
  [[1, 2], MONDAY, [2]],
  [[0, 3], MONDAY, [1, 3, 0]],
])('turns the days %j by a tap on the button %i into %j', (selectedDays, button, days) => {
  TestBed.configureTestingModule({ providers: [provideGestures(), provideTranslateService()] });
  const fixture = TestBed.createComponent(DaySelectorComponent);
  const reported = vi.fn();
  fixture.componentInstance.selectedDaysChange.subscribe(reported);
  fixture.componentRef.setInput('selectedDays', selectedDays);
  fixture.detectChanges();

  fixture.nativeElement.querySelectorAll('button')[button].click();
  expect(reported).toHaveBeenCalledExactlyOnceWith(days);
});
