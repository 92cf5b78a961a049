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
  /** The key of what it turns, for screen readers. */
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

/** One wheel of a picker. It turns to whatever value it is given. */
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
    '(pointerdown)': 'takeHold()',
    '(wheel)': 'takeHold()',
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
  /** A tap or a key has named the row. Until the user turns it again, where the wheel stops says nothing. */
  private isSent = false;
  /** Changes when the wheel has come to rest: the view around it may want it elsewhere. */
  private readonly rest = signal({});
  private behavior: ScrollBehavior = 'instant';

  constructor({ nativeElement: wheel }: ElementRef<HTMLElement>) {
    // Not rounded: over fifty rows, fractions of a pixel add up to a whole row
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

  /** A listener whose last word is false would keep the browser from turning the wheel. */
  protected takeHold(): void {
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
