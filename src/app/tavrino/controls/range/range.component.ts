import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  booleanAttribute,
  computed,
  effect,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { NO_VALUE } from '../../format/format-value.service';
import { KnobDirective } from '../../gestures/knob.directive';

const numberOr = (fallback: number) => (value: unknown) =>
  value == null || isNaN(Number(value)) ? fallback : Number(value);

/**
 * The app's slider. It emits only changes by the user, never values set by the program.
 *
 * Keyboard and screen readers use the native input, which is invisible: browsers differ in where its knob can
 * be grabbed, and older ones can't turn it upright. The visible bar and knob are drawn and measured here.
 */
@Component({
  selector: 'tn-range',
  imports: [KnobDirective],
  template: `
    <input
      #field
      type="range"
      [attr.aria-label]="label()"
      [attr.aria-valuetext]="valueText() ?? percent()"
      [attr.aria-orientation]="upright() ? 'vertical' : null"
      [min]="min()"
      [max]="max()"
      [step]="keyStep()"
      [disabled]="disabled()"
      [value]="value()"
      (input)="report(onStep(field.valueAsNumber))"
      (change)="release.emit(onStep(field.valueAsNumber))"
      (keydown.arrowUp)="moveByKey($event, 1)"
      (keydown.arrowDown)="moveByKey($event, -1)"
    />
    <div
      class="way"
      [tnKnob]="upright() ? 'clientY' : 'clientX'"
      (knobMove)="hold($event)"
      (knobDrop)="drop($event)"
      (knobCancel)="end(last)"
    >
      <div #knob class="knob"></div>
    </div>
  `,
  styleUrl: './range.component.scss',
  host: {
    '[class.upright]': 'upright()',
    '[class.reversed]': 'reversed()',
    '[class.disabled]': 'disabled()',
    '[style.--tn-range-color]': 'color()',
    '[style.--filled]': '(value() - min()) / (max() - min() || 1)',
    '[style.--steps]': 'snaps() ? (max() - min()) / step() : null',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RangeComponent {
  readonly model = input(NaN, { transform: numberOr(NaN) });
  readonly min = input(0, { transform: numberOr(0) });
  readonly max = input(100, { transform: numberOr(100) });
  readonly step = input(1, { transform: (value: unknown) => Number(value) || 1 });
  /** Shows a mark on the bar for each step. */
  readonly snaps = input<boolean>();
  readonly color = input<string>();
  readonly disabled = input(false);
  /** Vertical, `--tn-range-height` high, with the lowest value at the bottom. */
  readonly upright = input(false, { transform: booleanAttribute });
  /** Puts the lowest value at the top or on the right. Shutters need it, since they close from above. */
  readonly reversed = input(false, { transform: booleanAttribute });
  /** The formatted value, for screen readers; by default in percent. */
  readonly valueText = input<string>();
  /** Name of the control, for screen readers. */
  readonly label = input<string>();

  /** Emits each value during a drag, and the current one of the box if the drag is cancelled. */
  readonly modelChange = output<number>();
  /** Emits the final value when the user lets go, but not after a cancelled drag. */
  readonly release = output<number>();

  private readonly knob = viewChild.required<ElementRef<HTMLElement>>('knob');
  private readonly shown = linkedSignal(() => this.model());
  /** The value under the finger. While it is set, new values of the box don't move the knob. */
  private readonly held = signal<number | undefined>(undefined);
  readonly isHeld = computed(() => this.held() !== undefined);
  /** The value to return to if the drag is cancelled. */
  protected last = 0;

  protected readonly value = computed(() => this.clamp(this.held() ?? this.shown()));
  protected readonly percent = computed(() =>
    isNaN(this.held() ?? this.shown()) ? NO_VALUE : `${Math.round(this.value())} %`,
  );
  /** Rounded down: three steps of 100 / 3 would be slightly above 100, which the native input refuses. */
  protected readonly keyStep = computed(() => Math.floor(this.step() * 1e9) / 1e9);

  constructor() {
    // A new value of the box during a drag: make the host show the knob's value again
    effect(() => {
      const model = this.model();
      const held = untracked(this.held);
      if (held === undefined || held === model) return;
      this.last = this.clamp(model);
      this.modelChange.emit(held);
    });
  }

  protected onStep(near: number): number {
    const value = this.min() + Math.round((near - this.min()) / this.step()) * this.step();
    return this.clamp(Number(value.toFixed(6))); // removes rounding errors of steps such as 0.1
  }

  protected report(value: number): void {
    if (value === this.shown()) return;
    this.shown.set(value);
    this.modelChange.emit(value);
  }

  /** In some browsers, the arrow up would move the knob of a reversed upright slider down. */
  protected moveByKey(event: Event, up: number): void {
    if (!this.upright()) return;
    event.preventDefault();
    const value = this.onStep(this.value() + (this.reversed() ? -up : up) * this.step());
    if (value === this.value()) return;
    this.report(value);
    this.release.emit(value);
  }

  protected hold(event: MouseEvent): void {
    if (this.disabled()) return;
    if (this.held() === undefined) this.last = this.value();
    const value = this.valueAt(event);
    this.held.set(value);
    this.report(value);
  }

  protected drop(event: MouseEvent): void {
    if (this.disabled()) return;
    const value = this.valueAt(event);
    this.end(value);
    this.release.emit(value);
  }

  protected end(value: number): void {
    this.report(value);
    this.held.set(undefined);
  }

  private valueAt({ clientX, clientY }: MouseEvent): number {
    const knob = this.knob().nativeElement;
    const { left, bottom, width, height } = knob.parentElement!.getBoundingClientRect();
    const [way, length] = this.upright() ? [bottom - clientY, height] : [clientX - left, width];
    const share = (way - knob.offsetWidth / 2) / (length - knob.offsetWidth);
    const above = (this.reversed() ? 1 - share : share) * (this.max() - this.min());
    return this.onStep(this.min() + above);
  }

  private clamp(value: number): number {
    return isNaN(value) ? this.min() : Math.min(Math.max(value, this.min()), this.max());
  }
}
