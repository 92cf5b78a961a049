/*
 * Lets the user choose days in a sheet and closes it with their numbers. The selection is a signal
 * bound both ways to the day selector, and is read when the user confirms. Cancelling closes the
 * sheet without a value, which the page takes as no answer.
 */
import { ChangeDetectionStrategy, Component, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OverlayRef } from '../../../platform/overlays';
import { ActionOverlayComponent } from '../../tavrino/frames/action-overlay/action-overlay.component';
import { DaySelectorComponent } from '../../tavrino/pickers/day-selector/day-selector.component';
import { DAYS_OF_WEEK, Day } from './time-program';

/** The sheet for choosing days to which another day is copied. The result is their numbers. */
@Component({
  selector: 'th-time-program-copy-day',
  imports: [ActionOverlayComponent, DaySelectorComponent, TranslatePipe],
  template: `
    <tn-action-overlay [color]="color()" (cancel)="sheet.close()" (validate)="sheet.close(days())">
      @let day = dayToCopy().toUpperCase() | translate;
      <h2 class="tn-sheet-title">
        {{ 'THERMOSTATS.TIME_PROGRAM.COPY_DAY_TO' | translate: { day } }}
      </h2>
      <tn-day-selector [(selectedDays)]="days" />
    </tn-action-overlay>
  `,
  styles:
    'tn-day-selector { align-items: center; justify-content: center; margin: var(--tn-space-l) var(--tn-space) }',
  host: { '[style.--tn-accent]': 'color()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThermostatTimeProgramCopyDayComponent {
  readonly dayToCopy = input.required<Day>();
  readonly color = input<string>();

  /**
   * Starts with the copied day itself selected, as its index in DAYS_OF_WEEK; the page turns the
   * numbers back into days with the same array. It can be written by the selector, and starts over
   * if dayToCopy changes.
   */
  protected readonly days = linkedSignal(() => [DAYS_OF_WEEK.indexOf(this.dayToCopy())]);

  constructor(protected readonly sheet: OverlayRef) {}
}
