import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { Scale, angleOf, dragTo, levelAt } from './dial';

/** Within this many degrees of the handle, a touch grabs it. */
const GRIP = 15;

/**
 * A circular slider with content in its middle. It emits only changes by the user; the parent component has to
 * update `level`.
 */
@Component({
  selector: 'tn-round-slider',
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
  /** Id of the pointer that drags the handle, and the level that it has reached. */
  private finger?: number;
  private held = 0;

  protected hold(event: PointerEvent): void {
    if (event.button !== 0 || this.finger !== undefined) return;
    this.finger = event.pointerId;
    const track = event.currentTarget as Element;
    track.setPointerCapture(event.pointerId);
    const angle = angleOf(event, track);
    const distance = Math.abs(angle - this.part() * 360);
    const isOnHandle = Math.min(distance, 360 - distance) < GRIP;
    this.moveTo(isOnHandle ? this.level() : levelAt(angle, this.scale()));
  }

  protected follow(event: PointerEvent): void {
    if (event.pointerId !== this.finger) return;
    this.moveTo(dragTo(angleOf(event, event.currentTarget as Element), this.held, this.scale()));
  }

  protected letGo(event: PointerEvent): void {
    if (event.pointerId !== this.finger) return;
    this.finger = undefined;
    this.release.emit(this.held);
  }

  protected giveUp(event: PointerEvent): void {
    if (event.pointerId !== this.finger) return;
    this.finger = undefined;
    this.cancelled.emit();
  }

  protected turnWheel(event: WheelEvent): void {
    event.preventDefault();
    const level = this.level() - Math.sign(event.deltaY) * this.step();
    this.release.emit(Math.min(Math.max(level, this.min()), this.max()));
  }

  private moveTo(level: number): void {
    this.held = level;
    this.move.emit(level);
  }
}
