import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BehaviorSubject, debounceTime, filter } from 'rxjs';

export interface Wheel {
  /** Translation key of its name, for screen readers. */
  label: string;
  options: { value: number; text: string }[];
}

const KEYS: Record<string, number> = {
  ArrowUp: -1,
  ArrowDown: 1,
  PageUp: -10,
  PageDown: 10,
  Home: -Infinity,
  End: Infinity,
};

/** One wheel of a picker. It scrolls to its value when that changes. */
@Component({
  selector: 'tn-wheel',
  template: `
    @for (option of options(); track option.value) {
      <div [class.chosen]="option.value === value()" (tap)="choose($index)">
        {{ option.text }}
      </div>
    }
  `,
  styleUrl: './wheel.component.scss',
  host: {
    role: 'spinbutton',
    tabindex: '0',
    '[attr.aria-valuenow]': 'value()',
    '[attr.aria-valuetext]': 'options()[index()]?.text',
    '(scroll)': 'isAtRest.next(false)',
    '(pointerdown)': 'startScrolling()',
    '(wheel)': 'startScrolling()',
    '(keydown)': 'turnByKey($event)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WheelComponent {
  readonly options = input.required<Wheel['options']>();
  readonly value = input.required<number>();
  readonly turn = output<number>();

  readonly isAtRest = new BehaviorSubject(true);
  protected readonly index = computed(() =>
    this.options().findIndex(({ value }) => value === this.value()),
  );
  /** Whether a tap or key has chosen the row. The end of scrolling then emits no value. */
  private isSent = false;
  /** Set anew when scrolling ends, so that the wheel returns to its value if the picker has corrected it. */
  private readonly rest = signal({});
  private behavior: ScrollBehavior = 'instant';

  constructor({ nativeElement: wheel }: ElementRef<HTMLElement>) {
    // The exact height: rounding errors would add up to a whole row after fifty rows
    const row = () => wheel.firstElementChild!.getBoundingClientRect().height;
    afterRenderEffect(() => {
      this.rest();
      wheel.scrollTo({ top: this.index() * row(), behavior: this.behavior });
      this.behavior = 'smooth';
    });
    const stops$ = this.isAtRest.pipe(
      filter((isAtRest) => !isAtRest),
      debounceTime(150),
      takeUntilDestroyed(),
    );
    stops$.subscribe(() => {
      if (!this.isSent) this.turnTo(Math.round(wheel.scrollTop / row()));
      this.rest.set({});
      this.isAtRest.next(true);
    });
  }

  /** Not written in `host`: a listener that returns false would make Angular prevent the scrolling. */
  protected startScrolling(): void {
    this.isSent = false;
  }

  protected turnByKey(event: KeyboardEvent): void {
    const steps = KEYS[event.key];
    if (!steps) return;
    event.preventDefault();
    this.choose(Math.min(Math.max(this.index() + steps, 0), this.options().length - 1));
  }

  protected choose(index: number): void {
    this.isSent = true;
    this.turnTo(index);
  }

  private turnTo(index: number): void {
    if (index !== this.index()) this.turn.emit(this.options()[index].value);
  }
}
