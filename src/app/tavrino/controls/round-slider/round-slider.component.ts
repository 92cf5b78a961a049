import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { KnobDirective } from '../../gestures/knob.directive';
import { Scale, angleOf, dragTo, levelAt } from './dial';

/** Within this many degrees of the handle, a touch grabs it. */
const GRIP = 15;

/**
 * A circular slider with content in its middle. It emits only changes by the user; the parent component has to
 * update `level`.
 */
@Component({
  selector: 'tn-round-slider',
  imports: [KnobDirective],
  templateUrl: './round-slider.component.html',
  styleUrl: './round-slider.component.scss',
  host: { '[style.--size]': 'radius() / 107', '[style.--color]': 'color()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RoundSliderComponent {
  readonly level = input.required<number>();
  readonly min = input(0);
  readonly max = input(100);
  readonly step = input(1);
  readonly threshold = input(10);
  readonly radius = input(107);
  readonly width = input(20);
  readonly color = input<string>();
  readonly hideKnob = input(false);
  /** Name of the control and its formatted level, for screen readers. */
  readonly label = input<string>();
  readonly valueText = input<string>();

  /** Emits the level during a drag. */
  readonly move = output<number>();
  /** Emits the final level when the user lets go, or uses the track, mouse wheel or keyboard. */
  readonly release = output<number>();
  /** Emits when the system cancels the drag. The former level has to be restored, and no command sent. */
  readonly cancelled = output<void>();

  protected readonly ring = computed(() => this.radius() - this.width() / 2);
  protected readonly part = computed(() => {
    const part = (this.level() - this.min()) / (this.max() - this.min());
    return Math.min(Math.max(part, 0), 1) || 0;
  });
  private readonly scale = computed<Scale>(() => ({
    min: this.min(),
    max: this.max(),
    step: this.step(),
    threshold: this.threshold(),
  }));
  /** The level that a drag has reached. */
  private held?: number;

  protected hold(event: MouseEvent, ring: Element): void {
    this.held = this.levelUnder(event, ring);
    this.move.emit(this.held);
  }

  protected letGo(event: MouseEvent, ring: Element): void {
    const level = this.levelUnder(event, ring);
    this.held = undefined;
    this.release.emit(level);
  }

  protected giveUp(): void {
    this.held = undefined;
    this.cancelled.emit();
  }

  protected turnWheel(event: WheelEvent): void {
    event.preventDefault();
    const level = this.level() - Math.sign(event.deltaY) * this.step();
    this.release.emit(Math.min(Math.max(level, this.min()), this.max()));
  }

  private levelUnder(event: MouseEvent, ring: Element): number {
    const angle = angleOf(event, ring);
    if (this.held !== undefined) return dragTo(angle, this.held, this.scale());
    const distance = Math.abs(angle - this.part() * 360);
    const isOnHandle = Math.min(distance, 360 - distance) < GRIP;
    return isOnHandle ? this.level() : levelAt(angle, this.scale());
  }
}
