import { ChangeDetectionStrategy, Component, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** In the order shown. In a narrow window, the second group is below the first. */
const GROUPS = [
  [
    { id: 1, label: 'MONDAY_L' },
    { id: 2, label: 'TUESDAY_L' },
    { id: 3, label: 'WEDNESDAY_L' },
  ],
  [
    { id: 4, label: 'THURSDAY_L' },
    { id: 5, label: 'FRIDAY_L' },
    { id: 6, label: 'SATURDAY_L' },
    { id: 0, label: 'SUNDAY_L' },
  ],
];

/** Chooses days of the week. The last selected day can't be deselected. */
@Component({
  selector: 'tn-day-selector',
  imports: [TranslatePipe],
  template: `
    @for (days of groups; track days) {
      <div>
        @for (day of days; track day.id) {
          <button
            type="button"
            [attr.aria-pressed]="pickedDays().includes(day.id)"
            [disabled]="disabled()"
            (tap)="onSelectDay(day.id)"
          >
            {{ 'SEQUENCES.TRIGGERS.' + day.label | translate }}
          </button>
        }
      </div>
    }
  `,
  styleUrl: './day-selector.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DaySelectorComponent {
  /** Sunday is 0. */
  readonly selectedDays = input<number[] | null>();
  readonly disabled = input(false);
  readonly selectedDaysChange = output<number[]>();

  protected readonly groups = GROUPS;
  /** Reset to the input after each change of an input. */
  protected readonly pickedDays = linkedSignal(() => {
    this.disabled();
    return this.selectedDays() ?? [];
  });

  protected onSelectDay(id: number): void {
    const isPicked = (day: number) => this.pickedDays().includes(day) !== (day === id);
    const days = GROUPS.flat()
      .map((day) => day.id)
      .filter(isPicked);
    this.pickedDays.set(days.length ? days : [id]);
    this.selectedDaysChange.emit(this.pickedDays());
  }
}
