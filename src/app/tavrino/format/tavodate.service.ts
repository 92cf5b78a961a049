import { Injectable } from '@angular/core';
import dayjs from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import { Observable, distinctUntilChanged, map, shareReplay } from 'rxjs';
import { UserService } from '../../services-api/users/user.service';
import { DATE_FORMAT, toSettings } from '../../services-api/users/user-settings';

dayjs.extend(customParseFormat);

/** Formats dates in the format that the user has chosen. */
@Injectable({ providedIn: 'root' })
export class TavodateService {
  private readonly dateFormatObservable: Observable<string>;

  constructor(users: UserService) {
    this.dateFormatObservable = users.getCurrentUser().pipe(
      toSettings,
      map(({ itemData }) => itemData.dateFormat || DATE_FORMAT),
      distinctUntilChanged(),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
  }

  /** `format` is the pattern of `value` if it is a text. */
  parseDate(value: string | number, format?: string): Observable<string> {
    const date = dayjs(value, format);
    return this.dateFormatObservable.pipe(map((userFormat) => date.format(userFormat)));
  }
}
