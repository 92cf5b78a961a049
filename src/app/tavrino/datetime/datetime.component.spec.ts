/*
 * Tests the date field with a stubbed user service and fake timers. Before each test the field
 * gets 9 March 2024 but no user, so that the test itself decides when the date format arrives. The
 * dates that the field emits gather in `picked`, and `draw` renders after each change.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { UserService } from '../../services-api/user.service';
import { provideGestures } from '../gestures/provide-gestures';
import { DatetimeComponent } from './datetime.component';

describe('The date field', () => {
  const ROW = 48;
  const settings = new BehaviorSubject({ itemData: { dateFormat: 'DD/MM/YYYY' } });
  const user = new BehaviorSubject<object | null>(null);
  let picked: string[];
  let page: HTMLElement;
  let draw: () => void;

  beforeEach(() => {
    vi.useFakeTimers();
    // What jsdom lacks
    HTMLDialogElement.prototype.showModal ??= () => {};
    HTMLDialogElement.prototype.close ??= () => {};
    Element.prototype.scrollTo ??= () => {};
    // jsdom lays nothing out and reports a height of 0, so elements are made one row high here.
    vi.spyOn(Element.prototype, 'clientHeight', 'get').mockReturnValue(ROW);

    // The subject outlives a test, so the user of the previous one has to go.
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
    const days = page.querySelector('tn-wheel')!;
    // Rows count from 0, so 14 × 48 = 672 pixels is the 15th day. Setting the offset fires no
    // scroll event in jsdom, hence the next line.
    days.scrollTop = 14 * ROW;
    days.dispatchEvent(new Event('scroll'));
    tap('.ok');
    // After OK the wheel still counts as moving, so the date is due only once the timers have run.
    expect(picked).toEqual([]);

    vi.advanceTimersByTime(200);
    expect(picked).toEqual(['2024-03-15']);
  });
});
