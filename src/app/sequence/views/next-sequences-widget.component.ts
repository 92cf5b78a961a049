/*
 * Shows today's coming runs in pages that the user can swipe through. A new date, or a change of
 * triggers or enabled flags that has settled, makes switchMap drop the old request and ask again.
 * The startWith lets the first request go out without waiting for the list of sequences, whose
 * values serve only as a signal to reload. Each answer is then filtered against the clock and
 * formatted for the template, and pages is undefined until the first one arrives.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';
import {
  combineLatest,
  debounceTime,
  distinctUntilChanged,
  map,
  startWith,
  switchMap,
  timer,
} from 'rxjs';
import { BoxReader } from '../../services-api/connection/box-reader';
import { DeviceService } from '../../services-api/devices/device.service';
import { followAll } from '../../services-api/items/follow';
import { Widget } from '../../services-api/users/favorite';
import { TabletService } from '../../tablet.service';
import { GenericWidgetSkeletonComponent } from '../../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { ProductItemLoaderComponent } from '../../tavrino/loaders/product-item-loader.component';
import { today$ } from '../../utils/today';
import { inPages } from '../../utils/in-pages';

const RUNS_PER_PAGE = 3;
/**
 * Past runs are filtered out at once and then at this interval, so a run at 18:00 disappears about
 * a minute later at most. Within one answer runs can only drop out, so comparing lengths is enough
 * to skip unchanged lists.
 */
const MINUTE = 60_000;
/** Debounce time for changes of sequences, in milliseconds. */
const REST_TIME = 2000;

/** The dashboard widget with the sequences that will start today. */
@Component({
  selector: 'sq-next-sequences-widget',
  imports: [AsyncPipe, GenericWidgetSkeletonComponent, ProductItemLoaderComponent, TranslatePipe],
  templateUrl: './next-sequences-widget.component.html',
  styleUrl: './next-sequences-widget.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NextSequencesWidgetComponent {
  readonly widget = input.required<Widget>();

  /** The coming sequences. Requested again at midnight and after changes. Past ones are removed. */
  protected readonly pages = toSignal(
    combineLatest([
      today$.pipe(map((today) => dayjs(today).format('YYYY-MM-DD'))),
      this.devices.getAllSequences().pipe(
        followAll(({ triggers, enabled }) => [triggers, enabled]),
        debounceTime(REST_TIME),
        startWith(null),
      ),
    ]).pipe(
      switchMap(([today]) => this.reader.follow(() => this.devices.getNextSequences(today, today))),
      switchMap((runs) =>
        timer(0, MINUTE).pipe(
          map(() => runs.filter(({ dateTime }) => dayjs(dateTime).isAfter(dayjs()))),
          distinctUntilChanged((before, now) => before.length === now.length),
        ),
      ),
      map((runs) =>
        runs.map(({ dateTime, sequence }) => ({ sequence, time: dayjs(dateTime).format('HH:mm') })),
      ),
      map((runs) => inPages(runs, RUNS_PER_PAGE)),
    ),
  );
  protected readonly isDetailOpen = toSignal(this.tablet.detail$);
  /**
   * Goes back to the first page whenever the detail area opens or closes, yet stays writable for
   * followSlides in between.
   */
  protected readonly shownPage = linkedSignal({ source: this.isDetailOpen, computation: () => 0 });

  /**
   * The field initializers above already use these services, so the parameters must be assigned
   * first. TypeScript does this only while useDefineForClassFields is off.
   */
  constructor(
    private readonly devices: DeviceService,
    private readonly reader: BoxReader,
    private readonly tablet: TabletService,
  ) {}

  protected followSlides({ scrollLeft, clientWidth }: HTMLElement): void {
    // Rounding selects the slide that fills most of the view: at a width of 400, a scroll position
    // of 250 gives page 1 and 150 gives page 0.
    this.shownPage.set(Math.round(scrollLeft / clientWidth));
  }
}
