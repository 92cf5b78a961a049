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
/** How far a finger goes along the bar, in pixels, before it surely doesn't mean to scroll. */
const SLACK = 8;

/**
 * The slider of the whole app. Only what the user does to it is reported.
 *
 * Keys and screen readers work the browser's own control. Pointers are followed here: browsers differ in
 * where a finger may grip, and move the knob under one that only scrolls past.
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
    // A finger that rests on the knob doesn't ask for what a long press opens around it
    '(press)': '$event.stopPropagation()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RangeComponent {
  readonly model = input(NaN, { transform: numberOr(NaN) });
  readonly min = input(0, { transform: numberOr(0) });
  readonly max = input(100, { transform: numberOr(100) });
  readonly step = input(1, { transform: (value: unknown) => Number(value) || 1 });
  /** The steps are marked on the bar. */
  readonly snaps = input<boolean>();
  readonly color = input<string>();
  readonly disabled = input(false);
  /** Stands `--tn-range-height` high, the lowest value at the bottom. */
  readonly upright = input(false, { transform: booleanAttribute });
  /** The lowest value is at the top or on the right: a shutter fills from above. */
  readonly reversed = input(false, { transform: booleanAttribute });
  /** What the value stands for, for screen readers. */
  readonly valueText = input<string>();
  /** What is set, for screen readers. */
  readonly label = input<string>();

  /** Each value on the way; after a cancelled drag, the one from before. */
  readonly modelChange = output<number>();
  /** The value at which the user let go; never after a cancelled drag. */
  readonly release = output<number>();

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly shown = linkedSignal(() => this.model());
  /** While the user holds the knob, no report of the box takes it away. */
  private readonly held = signal<number | undefined>(undefined);
  private drag?: { start: PointerEvent; before: number };

  protected readonly value = computed(() => this.clamp(this.held() ?? this.shown()));
  /** Three steps of 100 / 3 would end a hair above 100, where the browser refuses to go. */
  protected readonly keyStep = computed(() => Math.floor(this.step() * 1e9) / 1e9);

  protected onStep(near: number): number {
    const value = this.min() + Math.round((near - this.min()) / this.step()) * this.step();
    return this.clamp(Number(value.toFixed(6))); // steps of 0.1 don't add up exactly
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
    if (this.held() === undefined && way > SLACK) return this.cancel(event); // it only crossed the bar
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
