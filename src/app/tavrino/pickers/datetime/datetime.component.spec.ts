/*
 * Drives the date field through its real dialog and wheels, with a fake clock in place of waiting.
 * Layout and dialog methods are stubbed, so a test turns a wheel by setting `scrollTop` and
 * dispatching `scroll` itself. The tests cover the wait for the user's format, and which value
 * wins when OK, a tap and a scroll overlap.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { UserService } from '../../../services-api/users/user.service';
import { provideGestures } from '../../gestures/provide-gestures';
import { DatetimeComponent } from './datetime.component';

describe('The date field', () => {
  /** The height of a row on a phone in landscape. */
  const ROW = 38.4;
  // A subject inside the user's subject: the format arrives through two streams, and `user` stays
  // null until a test supplies it.
  const settings = new BehaviorSubject({ itemData: { dateFormat: 'DD/MM/YYYY' } });
  const user = new BehaviorSubject<object | null>(null);
  let picked: string[];
  let page: HTMLElement;
  let draw: () => void;

  beforeEach(() => {
    // Fixes the year wheel too: it starts 50 years before today, so its first row is 1974. The
    // debounce of the wheels runs on this clock as well.
    vi.useFakeTimers({ now: new Date(2024, 2, 9) });
    // Missing in jsdom
    HTMLDialogElement.prototype.showModal ??= () => {};
    HTMLDialogElement.prototype.close ??= () => {};
    Element.prototype.scrollTo ??= () => {};
    // Without layout the height would be 0, and the wheel divides by it to find its row.
    vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 0, ROW));

    user.next(null);
    TestBed.configureTestingModule({
      providers: [
        provideGestures(),
        provideTranslateService({ lang: 'en' }),
        { provide: UserService, useValue: { getCurrentUser: () => user } },
      ],
    });
    const fixture = TestBed.createComponent(DatetimeComponent);
    fixture.componentRef.setInput('tnModel', '2024-03-09');
    picked = [];
    fixture.componentInstance.tnModelChange.subscribe((date) => picked.push(date));
    page = fixture.nativeElement;
    draw = () => fixture.detectChanges();
    draw();
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  const tap = (selector: string) => {
    page.querySelector<HTMLElement>(selector)!.click();
    draw();
  };

  it('follows the format of the user, and shows nothing without one', () => {
    expect(page.textContent.trim()).toBe('');
    user.next({ settings });
    draw();
    expect(page.querySelector('.field')!.textContent.trim()).toBe('09/03/2024');
  });

  it('picks the date on which a wheel comes to rest after OK', () => {
    user.next({ settings });
    draw();
    tap('.field');
    const years = page.querySelectorAll('tn-wheel')[2];
    // 55 rows of 38.4 px are 2112 px. With a height rounded to 38, the same position would give
    // row 56, the year 2030.
    years.scrollTop = (2029 - 1974) * ROW;
    years.dispatchEvent(new Event('scroll'));
    tap('.ok');
    // OK waits for the wheels to rest, so nothing is emitted yet.
    expect(picked).toEqual([]);

    // Longer than the 150 ms without a scroll event after which a wheel counts as resting.
    vi.advanceTimersByTime(200);
    expect(picked).toEqual(['2029-03-09']);
  });

  it.each([
    ['keeps a tap made as the wheel comes to rest', [], '2026-03-09'],
    ['can be turned by finger after a tap', ['pointerdown', 'scroll'], '2029-03-09'],
    ['can be turned by mouse after a tap', ['wheel', 'scroll'], '2029-03-09'],
  ])('%s', (_, events, date) => {
    user.next({ settings });
    draw();
    tap('.field');
    const years = page.querySelectorAll('tn-wheel')[2];
    years.scrollTop = (2029 - 1974) * ROW;
    years.dispatchEvent(new Event('scroll'));
    // Taps 2026 while the scroll position still points to 2029, before the debounce has ended.
    (years.children[2026 - 1974] as HTMLElement).click();
    // `pointerdown` and `wheel` cancel the claim of the tap, so the row at the scroll position
    // counts again. Without them the tapped year stays.
    for (const event of events) years.dispatchEvent(new Event(event));
    tap('.ok');
    vi.advanceTimersByTime(200);
    expect(picked).toEqual([date]);
  });
});
