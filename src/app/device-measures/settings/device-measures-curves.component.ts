/*
 * Lists the other measures whose device is found, sorted by device name, and lets the user tick as
 * many as there are COLORS. The rows come from live streams, while the selection is read from the
 * store once and then lives in a signal. A tap computes the new selection with toggleMeasure,
 * shows it at once and then writes it to the store; if writing fails, the former selection comes
 * back. The colour of an entry doubles as its mark: a row without a colour is not selected.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Observable, combineLatest, debounceTime, map, of, switchMap, take } from 'rxjs';
import { DeviceService } from '../../services-api/devices/device.service';
import { Measure } from '../../services-api/measures/measure';
import { MeasureService } from '../../services-api/measures/measure.service';
import { TranslatePipe } from '@ngx-translate/core';
import { ContextMenuSkeletonModalComponent } from '../../tavrino/frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';
import { LoadingComponent } from '../../tavrino/frames/loading/loading.component';
import { compareTexts } from '../../utils/compare-texts';
import { ComparedMeasure } from '../preferences';
import { COLORS, toggleMeasure } from './compared-measures';
import { MeasurePane } from './measure-pane';

interface Row {
  id: string;
  name?: string;
  /** Undefined while the device is loading. Such rows aren't shown. */
  deviceName?: string;
}

/** The page for choosing other measures to compare with. */
@Component({
  selector: 'dmea-device-measures-curves',
  imports: [ContextMenuSkeletonModalComponent, LoadingComponent, TranslatePipe],
  template: `
    <tn-context-menu-skeleton-modal [title]="'CURVES' | translate">
      @if (rows(); as rows) {
        <p class="tn-hint">
          {{
            (rows.length ? 'DEVICE_MEASURE.CHOOSE_CURVES' : 'DEVICE_MEASURE.NO_CURVES') | translate
          }}
        </p>
        <div class="tn-list">
          @for (row of rows; track row.id) {
            @if (row.deviceName !== undefined) {
              @let color = colorOf(row);
              <button
                type="button"
                class="tn-row"
                role="checkbox"
                [attr.aria-checked]="!!color"
                [attr.aria-disabled]="!color && isFull(rows)"
                [style.--tn-accent]="color"
                (tap)="toggleDevice(row, rows)"
              >
                <span class="badge"><i class="tn-icon-interface-single-curve"></i></span>
                <span class="tn-row-text"
                  >{{ row.deviceName }} <small>{{ row.name ?? '' | translate }}</small></span
                >
              </button>
            }
          }
        </div>
      } @else {
        <tn-loading />
      }
    </tn-context-menu-skeleton-modal>
  `,
  styleUrl: './badge.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceMeasuresCurvesComponent extends MeasurePane {
  /**
   * Undefined until the first list is complete, which the template shows as loading. combineLatest
   * waits for a value from each row, and for an empty array it would complete without a value, so
   * of([]) is needed to get from loading to the text for no curves. The short debounce gathers the
   * bursts that arise when many rows change together into one sort. The sort works on a copy,
   * since sort changes its array in place.
   */
  protected readonly rows = toSignal(
    this.measures.getAllMeasures().pipe(
      map((all) =>
        all.filter(({ id }) => id !== this.measureId).flatMap((measure) => this.rowOf(measure)),
      ),
      switchMap((rows) => (rows.length ? combineLatest(rows) : of([]))),
      debounceTime(1),
      map((rows) => [...rows].sort(byDeviceName)),
    ),
  );
  /** The selection, kept here since taps may be faster than writing to the store. */
  private readonly selected = signal<ComparedMeasure[]>([]);

  /**
   * The stored selection is taken once: later emissions, such as echoes of writes from
   * toggleDevice, must not overwrite a newer selection in the signal. takeUntilDestroyed without
   * an argument needs an injection context, so this belongs in the constructor.
   */
  constructor(
    private readonly measures: MeasureService,
    private readonly devices: DeviceService,
  ) {
    super();
    this.preferences
      .get('selectedComparisonMeasures', this.measureId)
      .pipe(take(1), takeUntilDestroyed())
      .subscribe((stored) => this.selected.set(stored ?? []));
  }

  protected colorOf({ id }: Row): string | undefined {
    return this.selected().find(({ measureId }) => measureId === id)?.color;
  }

  /**
   * Counts rows with a colour, not the entries of the selection. A stored measure that has no row
   * any more takes no place: with three stored and one of them gone, the count is 2 of 3 and
   * another row can be ticked. toggleMeasure gets the ids of the same rows and so drops the same
   * entries.
   */
  protected isFull(rows: Row[]): boolean {
    return rows.filter((row) => this.colorOf(row)).length >= COLORS.length;
  }

  /**
   * A full selection marks the other rows as disabled for assistive technology, but their taps
   * still arrive here. toggleMeasure then finds no free colour and adds nothing.
   */
  protected toggleDevice({ id }: Row, rows: Row[]): void {
    const before = this.selected();
    // The ids go in the order of the list, which toggleMeasure uses for its result. With rows a,
    // b, c, d and the colours 0 for a and 2 for c, a tap on d gives a0, c2, d1.
    this.selected.set(
      toggleMeasure(
        before,
        id,
        rows.map((row) => row.id),
      ),
    );
    this.preferences
      .set('selectedComparisonMeasures', this.measureId, this.selected())
      .catch(() => this.selected.set(before));
  }

  /** Empty for a measure without a device. */
  private rowOf({ id, information }: Measure): Observable<Row>[] {
    const device = this.devices.get(information.value?.deviceUid ?? '');
    // flatMap drops a measure for which this returns an empty array, so it never reaches
    // combineLatest.
    if (!device) return [];
    // A device that is known but has no name gets '' and is shown; undefined is kept for a device
    // still loading, whose row the template hides. Mixing up the two would hide nameless devices
    // for good.
    return [
      combineLatest([information, device.information]).pipe(
        map(([measure, known]) => ({
          id,
          name: measure?.itemName,
          deviceName: known ? (known.itemName ?? '') : undefined,
        })),
      ),
    ];
  }
}

const byDeviceName = (one: Row, other: Row) =>
  compareTexts(one.deviceName ?? '', other.deviceName ?? '');
