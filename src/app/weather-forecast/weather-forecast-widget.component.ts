/*
 * Joins the daily forecasts with the server's clock to show the weather of two days. The clock
 * supplies both dates and the time zone; forecastOf looks each date up in the list, and the
 * template draws the result or a question mark and "--" if there is none. Until the clock has
 * answered, the class "loading" hides icons and temperatures but keeps their space, so the
 * placeholders don't flash up.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { ServerTimeService } from '../services-api/box/server-time.service';
import {
  DailyForecast,
  WeatherForecastService,
} from '../services-api/box/weather-forecast.service';
import { FormatUnitPipe } from '../tavrino/format/format-pipes';
import { FormatValueService, NO_VALUE } from '../tavrino/format/format-value.service';
import { UserConventionsService } from '../tavrino/format/user-conventions.service';
import { iconNameKey } from '../tavrino/icons/icon-model';
import { getIcon, forecastOf } from './forecast';

/** The dashboard widget with the forecast for today and tomorrow, in the box's time zone. */
@Component({
  selector: 'tn-weather-forecast-widget',
  imports: [FormatUnitPipe, TranslatePipe],
  template: `
    @let unit = 0 | formatUnit: 'TEMPERATURE';
    @for (day of [today(), tomorrow()]; track $index) {
      <section>
        @if (day) {
          <i
            role="img"
            [class]="getIcon(day.weatherTypeEnum)"
            [attr.aria-label]="iconName(day) | translate"
          ></i>
        } @else {
          <i class="tn-icon-interface-help icon-disable"></i>
        }
        <h2>{{ ($first ? 'TODAY' : 'TOMORROW') | translate }}</h2>
        <p>
          @if (day) {
            @if ($first) {
              <b
                >{{ degrees(day.dayTemperature) }}<small>{{ unit }}</small></b
              >
            }
            {{ degrees(day.maxTemperature) }}<small>{{ unit }}</small> /
            {{ degrees(day.minTemperature) }}<small>{{ unit }}</small>
          } @else {
            --
          }
        </p>
      </section>
    }
  `,
  styles: `
    :host {
      container-type: inline-size;
      display: grid;
      height: 100%;
      padding-block: var(--tn-space-xs);
    }

    section {
      display: flex;
      align-items: center;
      gap: var(--tn-space-s);
      min-width: 0;
      padding: var(--tn-space-s) 0;
    }

    section + section {
      border-top: 1px solid var(--tn-line);
    }

    i {
      font-size: 4rem;
    }

    :host(.loading) :is(i, p) {
      visibility: hidden;
    }

    h2 {
      flex: 1;
      overflow: hidden;
      margin: 0;
      font-size: var(--tn-text-m);
      font-weight: 600;
      text-overflow: ellipsis;
    }

    p {
      margin: 0;
      font-size: var(--tn-text-s);
      text-align: right;
      white-space: nowrap;
    }

    b {
      display: block;
      font-size: var(--tn-text-xl);
      line-height: 1.1;
    }

    small {
      font-size: 0.7em;
    }

    /* In a narrow card, the day's name would be cut. */
    @container (max-width: 22rem) {
      i {
        font-size: 2.8rem;
      }

      p > small {
        display: none;
      }
    }
  `,
  host: { class: 'tn-card', '[class.loading]': '!clock()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WeatherForecastWidgetComponent {
  /**
   * Starts with an empty list, so that a lookup before the first answer finds nothing instead of
   * failing.
   */
  private readonly days = toSignal(inject(WeatherForecastService).getDailyForecast(), {
    initialValue: [],
  });
  /**
   * The formatter is kept until the language changes. The callback runs on first use, when the
   * constructor has already set user. It fixes the least number of decimals, not the most: in
   * English, 21 becomes "21.0", while 21.25 keeps both of its digits.
   */
  private readonly oneDecimal = computed(
    () => new Intl.NumberFormat(this.user.language(), { minimumFractionDigits: 1 }),
  );

  /**
   * Undefined until the server's time arrives, which is also what the host's class "loading"
   * depends on.
   */
  protected readonly clock = toSignal(inject(ServerTimeService).getServerTime());
  protected readonly today = computed(() => this.forecastOf(this.clock()?.todayDate));
  protected readonly tomorrow = computed(() => this.forecastOf(this.clock()?.tommorrowDate));
  protected readonly getIcon = getIcon;

  constructor(
    private readonly values: FormatValueService,
    private readonly user: UserConventionsService,
  ) {}

  /**
   * Inside, the bare name forecastOf means the imported function, so this is no recursion. Since
   * days() and clock() are read here, today and tomorrow are worked out again when either changes.
   * An undefined day matches no entry.
   */
  private forecastOf(day: string | undefined): DailyForecast | undefined {
    return forecastOf(this.days(), day, this.clock()?.timeZone);
  }

  /**
   * Derives the label from the icon and not from the weather type, so that it describes what is
   * shown. A type without an icon of its own gets the sun, and the sun's name with it.
   */
  protected iconName({ weatherTypeEnum }: DailyForecast): string {
    return iconNameKey(getIcon(weatherTypeEnum));
  }

  /**
   * Returns the number without its unit, which the template adds in smaller type. Whatever the
   * format service turns into NaN is shown as NO_VALUE, since the formatter would print "NaN".
   */
  protected degrees(celsius: number | null): string {
    const degrees = this.values.formatMeasureValue(celsius, 'TEMPERATURE');
    return isNaN(degrees) ? NO_VALUE : this.oneDecimal().format(degrees);
  }
}
