/*
 * Translates between an ISO date and the numbers on a set of wheels. The user's format decides
 * which wheels there are, their order and the text of the field, so nothing is rendered until it
 * is known. While the dialog is open, the wheel picker passes its numbers through `correct`; after
 * OK they come back to `pick`, which emits the date.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe, translate } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { DEFAULT_DATES_FORMAT, dateFormatKey } from '../../../services-api/users/user-settings';
import { UserConventionsService } from '../../format/user-conventions.service';
import { WheelPickerComponent } from '../wheel-picker/wheel-picker.component';
import { MONTHS, dateOf, valuesOf, wheelsOf, writeDate } from './date-wheels';

/**
 * The keys keep the order of `MONTHS`, so that the month with number n is at index n - 1 after
 * translation.
 */
const MONTH_KEYS = MONTHS.map((month) => `CHARTS.DATES.SHORT_MONTHS.${month}`);

/** A field for a date, shown in the user's format. */
@Component({
  selector: 'tn-datetime',
  imports: [TranslatePipe, WheelPickerComponent],
  template: `
    @if (format()) {
      <tn-wheel-picker
        [text]="text()"
        [placeholder]="getLabel(format()) | translate"
        [wheels]="wheels()"
        [values]="values()"
        [correct]="correct()"
        (pick)="pick($event)"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatetimeComponent {
  /** An ISO 8601 date. The output has the same format. */
  readonly tnModel = input<string | null>();
  /** The latest date that can be picked. */
  readonly max = input<string | null>();
  readonly tnModelChange = output<string>();

  /** Empty until the user's settings have loaded. */
  protected readonly format = computed(() => this.user.dateFormat() ?? '');
  protected readonly wheels = computed(() => wheelsOf(this.format(), this.years, this.months()));
  protected readonly text = computed(() =>
    this.date().isValid() ? writeDate(this.date(), this.format(), this.months()) : '',
  );
  /**
   * Without a valid date the wheels start at today, while `text` stays empty and the placeholder
   * shows.
   */
  protected readonly values = computed(() =>
    valuesOf(this.date().isValid() ? this.date() : dayjs(), this.format()),
  );
  /**
   * Returns a function, which is replaced when the format or `max` changes. For `DD/MM/YYYY` it
   * turns [31, 6, 2024] into [30, 6, 2024], so the day wheel moves back to 30.
   */
  protected readonly correct = computed(() => {
    const [format, max] = [this.format(), this.max()];
    return (values: number[]) => valuesOf(dateOf(values, format, max), format);
  });

  /**
   * `NaN` gives an invalid date. Passing on an undefined model would give the current time
   * instead.
   */
  private readonly date = computed(() => dayjs(this.tnModel() || NaN));
  private readonly monthNames = translate(MONTH_KEYS);
  /**
   * The translations come as an object and are put back into calendar order here.
   */
  private readonly months = computed(() =>
    MONTH_KEYS.map((key) => (this.monthNames() as Record<string, string>)[key]),
  );
  /**
   * 50 years back and 10 ahead: in 2024, from 1974 to 2034. The list is made once per component.
   */
  private readonly years = Array.from({ length: 61 }, (_, index) => dayjs().year() - 50 + index);

  constructor(private readonly user: UserConventionsService) {}

  /**
   * `max` isn't needed again, since the picker has already applied `correct` to these values.
   */
  protected pick(values: number[]): void {
    this.tnModelChange.emit(dateOf(values, this.format()).format('YYYY-MM-DD'));
  }

  protected getLabel(format: string): string {
    const label = DEFAULT_DATES_FORMAT.find(({ value }) => value === format)?.label ?? '';
    return dateFormatKey(label);
  }
}
