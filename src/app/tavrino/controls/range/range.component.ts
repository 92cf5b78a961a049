import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  booleanAttribute,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';

const numberOr = (fallback: number) => (value: unknown) =>
  value == null || isNaN(Number(value)) ? fallback : Number(value);
/** How many pixels a finger moves along the bar before this counts as a drag, not as scrolling. */
const SLACK = 8;

/**
 * The app's slider. It emits only changes by the user, never values set by the program.
 *
 * Keyboard and screen readers use the native input. Pointers are handled here, since browsers differ in where
 * the knob can be grabbed, and also move it when a finger only scrolls the page.
 */
@Component({
  selector: 'tn-range',
  template: `
    <input
      #field
      type="range"
      [attr.aria-label]="label()"
      [attr.aria-valuetext]="valueText()"
      [attr.aria-orientation]="upright() ? 'vertical' : null"
      [min]="min()"
      [max]="max()"
      [step]="keyStep()"
      [disabled]="disabled()"
      [value]="value()"
      (input)="report(onStep(field.valueAsNumber))"
      (change)="release.emit(onStep(field.valueAsNumber))"
    />
  `,
  styleUrl: './range.component.scss',
  host: {
    '[class.upright]': 'upright()',
    '[class.reversed]': 'reversed()',
    '[class.disabled]': 'disabled()',
    '[style.--tn-range-color]': 'color()',
    '[style.--filled]': '(value() - min()) / (max() - min() || 1)',
    '[style.--steps]': 'snaps() ? (max() - min()) / step() : null',
    '(pointerdown)': 'grip($event)',
    '(pointermove)': 'follow($event)',
    '(pointerup)': 'letGo($event)',
    '(pointercancel)': 'cancel($event)',
    // Holding the knob must not count as a long press on the tile or widget around it
    '(press)': '$event.stopPropagation()',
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
  /** The formatted value, for screen readers. */
  readonly valueText = input<string>();
  /** Name of the control, for screen readers. */
  readonly label = input<string>();

  /** Emits each value during a drag, and the initial one if the drag is cancelled. */
  readonly modelChange = output<number>();
  /** Emits the final value when the user lets go, but not after a cancelled drag. */
  readonly release = output<number>();

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly shown = linkedSignal(() => this.model());
  /** The value under the finger. While it is set, new values of the box don't move the knob. */
  private readonly held = signal<number | undefined>(undefined);
  private drag?: { start: PointerEvent; before: number };

  protected readonly value = computed(() => this.clamp(this.held() ?? this.shown()));
  /** Rounded down: three steps of 100 / 3 would be slightly above 100, which the native input refuses. */
  protected readonly keyStep = computed(() => Math.floor(this.step() * 1e9) / 1e9);

  protected onStep(near: number): number {
    const value = this.min() + Math.round((near - this.min()) / this.step()) * this.step();
    return this.clamp(Number(value.toFixed(6))); // removes rounding errors of steps such as 0.1
  }

  protected report(value: number): void {
    if (value === this.shown()) return;
    this.shown.set(value);
    this.modelChange.emit(value);
  }

  protected grip(event: PointerEvent): void {
    if (this.disabled() || event.button !== 0 || !event.isPrimary) return;
    this.drag = { start: event, before: this.value() };
    this.element.setPointerCapture(event.pointerId);
    if (event.pointerType === 'mouse') this.hold(event);
  }

  protected follow(event: PointerEvent): void {
    if (event.pointerId !== this.drag?.start.pointerId) return;
    const axis = this.upright() ? 'clientY' : 'clientX';
    const hasLeft = Math.abs(event[axis] - this.drag.start[axis]) > SLACK;
    if (hasLeft || this.held() !== undefined) this.hold(event);
  }

  protected letGo(event: PointerEvent): void {
    if (event.pointerId !== this.drag?.start.pointerId) return;
    const { start } = this.drag;
    const way = Math.hypot(event.clientX - start.clientX, event.clientY - start.clientY);
    if (this.held() === undefined && way > SLACK) return this.cancel(event); // the finger moved across the bar, not along it
    const value = this.valueAt(event);
    this.end(value);
    this.release.emit(value);
  }

  protected cancel(event: PointerEvent): void {
    if (event.pointerId !== this.drag?.start.pointerId) return;
    if (this.held() === undefined) this.drag = undefined;
    else this.end(this.drag.before);
  }

  private hold(event: PointerEvent): void {
    const value = this.valueAt(event);
    this.held.set(value);
    this.report(value);
  }

  private end(value: number): void {
    this.drag = undefined;
    this.held.set(undefined);
    this.report(value);
  }

  private valueAt({ clientX, clientY }: PointerEvent): number {
    const { left, bottom, width, height } = this.element.firstElementChild!.getBoundingClientRect();
    const [way, length, knob] = this.upright()
      ? [bottom - clientY, height, width]
      : [clientX - left, width, height];
    const share = (way - knob / 2) / (length - knob);
    const above = (this.reversed() ? 1 - share : share) * (this.max() - this.min());
    return this.onStep(this.min() + above);
  }

  private clamp(value: number): number {
    return isNaN(value) ? this.min() : Math.min(Math.max(value, this.min()), this.max());
  }
}
