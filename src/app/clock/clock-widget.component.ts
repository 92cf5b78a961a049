/*
 * Shows the server's time between sunrise and sunset, with the date in a row of its own below.
 * `now` brings the latest value of the time stream into the template, which stays empty until
 * there is one and then puts dashes in place of a missing time. The date is an observable inside
 * that value, so the template subscribes to it separately.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { ServerTimeService } from '../services-api/box/server-time.service';

/** Time, date, sunrise and sunset in the box's time zone. */
@Component({
  selector: 'tn-clock-widget',
  imports: [AsyncPipe, TranslatePipe],
  template: `
    @if (now(); as now) {
      <b
        ><i
          class="tn-icon-interface-sunrise icon-size-3"
          role="img"
          [attr.aria-label]="'SUNRISE' | translate"
        ></i
        >{{ now.sunriseTime || '--' }}</b
      >
      <time class="tn-figure">{{ now.time || '--' }}</time>
      <b
        ><i
          class="tn-icon-interface-sunset icon-size-3"
          role="img"
          [attr.aria-label]="'SUNSET' | translate"
        ></i
        >{{ now.sunsetTime || '--' }}</b
      >
      <p>{{ now.date$ | async }}</p>
    }
  `,
  styles: `
    :host {
      container-type: inline-size;
      display: grid;
      grid-template-columns: 1fr auto 1fr;
      place-content: center;
      place-items: center;
      gap: var(--tn-space-xs);
      height: 100%;
      min-height: 15.5rem;
      font-variant-numeric: tabular-nums;
    }

    time {
      /* Smaller in a narrow card, where it would push the sun's times out. */
      font-size: min(1.25 * var(--tn-text-figure), (100cqi - 10.4rem) / 2.7);
    }

    b {
      display: grid;
      justify-items: center;
      color: var(--tn-text-soft);
      font-size: var(--tn-text-s);
    }

    p {
      grid-column: 1 / -1;
      margin: 0;
    }
  `,
  host: { class: 'tn-card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClockWidgetComponent {
  protected readonly now = toSignal(inject(ServerTimeService).getServerTime());
}
