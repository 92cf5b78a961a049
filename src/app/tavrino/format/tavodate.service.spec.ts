/*
 * Follows three date streams from before a user is known, through the first settings, to a change
 * of format.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { UserService } from '../../services-api/users/user.service';
import { TavodateService } from './tavodate.service';

it('writes dates in the format of the user, also when that changes', () => {
  const settings = new BehaviorSubject({ itemData: { dateFormat: 'DD/MM/YYYY' } });
  const currentUser = new BehaviorSubject<object | null>(null);
  TestBed.configureTestingModule({
    providers: [{ provide: UserService, useValue: { getCurrentUser: () => currentUser } }],
  });
  const dates = TestBed.inject(TavodateService);
  const shown: string[] = [];
  dates.parseDate('2021/03/05', 'YYYY/MM/DD').subscribe((text) => shown.push(text));
  // Built in local time, where month 11 is December, so the expected day holds in any time zone.
  dates.parseDate(new Date(2024, 11, 31).getTime()).subscribe((text) => shown.push(text));
  dates.parseDate('soon', 'YYYY/MM/DD').subscribe((text) => shown.push(text));
  // Subscribing alone emits nothing while the current user is null.
  expect(shown).toEqual([]);

  currentUser.next({ settings });
  expect(shown).toEqual(['05/03/2021', '31/12/2024', 'Invalid Date']);

  settings.next({ itemData: { dateFormat: 'MM-DD-YYYY' } });
  // Skips the three earlier texts. A text that doesn't fit its pattern stays 'Invalid Date' in
  // either format.
  expect(shown.slice(3)).toEqual(['03-05-2021', '12-31-2024', 'Invalid Date']);
});
