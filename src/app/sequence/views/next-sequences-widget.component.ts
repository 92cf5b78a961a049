import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { EMPTY, catchError, map } from 'rxjs';
import { DeviceService } from '../../services-api/devices/device.service';
import { Widget } from '../../services-api/users/favorite';
import { TabletService } from '../../tablet.service';
import { GenericWidgetSkeletonComponent } from '../../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { ProductItemLoaderComponent } from '../../tavrino/loaders/product-item-loader.component';
import { inPages } from '../../utils/in-pages';

const RUNS_PER_PAGE = 3;

/** What the clock will still start today. */
@Component({
  selector: 'sq-next-sequences-widget',
  imports: [AsyncPipe, GenericWidgetSkeletonComponent, ProductItemLoaderComponent, TranslatePipe],
  templateUrl: './next-sequences-widget.component.html',
  styleUrl: './next-sequences-widget.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NextSequencesWidgetComponent {
  readonly widget = input.required<Widget>();

  private readonly today = dayjs().format('YYYY-MM-DD');
  protected readonly pages = toSignal(
    this.devices.getNextSequences(this.today, this.today).pipe(
      map((runs) =>
        runs
          .filter(({ dateTime }) => dayjs(dateTime).isAfter(dayjs()))
          .map(({ dateTime, sequence }) => ({ sequence, time: dayjs(dateTime).format('HH:mm') })),
      ),
      map((runs) => inPages(runs, RUNS_PER_PAGE)),
      catchError(() => EMPTY), // the error service has told the user
    ),
  );
  protected readonly isDetailOpen = toSignal(this.tablet.detail$);
  protected readonly shownPage = linkedSignal({ source: this.isDetailOpen, computation: () => 0 });

  constructor(
    private readonly devices: DeviceService,
    private readonly tablet: TabletService,
  ) {}

  protected followSlides({ scrollLeft, clientWidth }: HTMLElement): void {
    this.shownPage.set(Math.round(scrollLeft / clientWidth));
  }
}
