/*
 * Merges three sources into one `drawing` object for the template: an input wins over
 * `templateOptions`, which wins over the defaults. The picture is a stack of three circles: the
 * background ring, a fill inside it and the arc on top. Since `drawing` is computed from signals,
 * a changed input updates the picture without further calls.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

const DEFAULTS = {
  backgroundColor: 'transparent',
  backgroundOpacity: 1,
  backgroundStroke: 'transparent',
  backgroundStrokeWidth: 0,
  percent: 0,
  /** Half the width of the drawing, in units of 0.1rem. */
  radius: 90,
  startAngle: 0,
  outerStrokeWidth: 8,
  outerStrokeColor: 'none',
  /** If false, the outer half of the ring lies outside the drawing. */
  showBackground: true,
};

/**
 * Derived from the defaults, so a key added there becomes an option too, typed by its default:
 * `percent` has to be a number here, while the input also takes text and null.
 */
export type CircleProgressOptions = typeof DEFAULTS;

/** A ring with an arc for a percentage, on a filled circle. Numbers may be given as text. */
@Component({
  selector: 'tn-percentage-circle',
  template: `
    @let circle = drawing();
    <svg
      aria-hidden="true"
      [attr.viewBox]="'0 0 ' + circle.side + ' ' + circle.side"
      [style.width.rem]="circle.side / 10"
      (tap)="onClick.emit($event)"
    >
      <circle
        cx="50%"
        cy="50%"
        [attr.r]="circle.radius"
        [attr.fill]="circle.backgroundColor"
        [attr.fill-opacity]="circle.backgroundOpacity"
        [attr.stroke]="circle.percent < 100 ? circle.backgroundStroke : circle.outerStrokeColor"
        [attr.stroke-width]="circle.backgroundStrokeWidth"
      />
      <circle
        cx="50%"
        cy="50%"
        [attr.r]="circle.radius - circle.backgroundStrokeWidth / 2"
        [attr.fill]="circle.backgroundColor"
      />
      <circle
        class="arc"
        cx="50%"
        cy="50%"
        fill="none"
        pathLength="100"
        [attr.r]="circle.radius"
        [attr.stroke]="circle.outerStrokeColor"
        [attr.stroke-width]="circle.outerStrokeWidth"
        [style.stroke-dasharray]="circle.percent + ' 100'"
        [style.rotate.deg]="circle.startAngle - angleOffset()"
      />
    </svg>
  `,
  styles: `
    :host {
      display: inline-block;
      line-height: 0;
    }

    svg {
      max-width: 100%;
      max-height: 100%;
    }

    .arc {
      transform-origin: center;
      transition: stroke-dasharray var(--tn-quick);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PercentageCircleComponent {
  /**
   * Undefined while unset, which lets `drawing` fall back to the options; 0 or an empty text
   * counts as set.
   */
  readonly backgroundColor = input<string>();
  readonly backgroundOpacity = input<number | string>();
  readonly backgroundStroke = input<string>();
  readonly backgroundStrokeWidth = input<number | string>();
  readonly percent = input<number | string | null>();
  readonly radius = input<number | string>();
  /**
   * With 0 here and an `angleOffset` of 90, the arc is turned by -90 degrees and starts at the
   * top.
   */
  readonly startAngle = input<number | string>();
  readonly outerStrokeWidth = input<number | string>();
  readonly outerStrokeColor = input<string>();
  /** The angle at three o'clock; angles increase clockwise. */
  readonly angleOffset = input<number, unknown>(0, { transform: Number });
  /** Defaults for inputs that aren't set. */
  readonly templateOptions = input<Partial<CircleProgressOptions>>();

  /**
   * Fires on the drawing's `tap` event, not on a native click.
   */
  readonly onClick = output<Event>();

  protected readonly drawing = computed(() => {
    const given = { ...DEFAULTS, ...this.templateOptions() };
    // A radius of 90 with a background stroke of 10 gives a side of 180 and a ring at 85. The
    // stroke then covers 80 to 90 and just touches the edge.
    const radius = Math.abs(Number(this.radius() ?? given.radius));
    const backgroundStrokeWidth = Number(
      this.backgroundStrokeWidth() ?? given.backgroundStrokeWidth,
    );
    // In `percent`, NaN has to become 0 before the cap, since `Math.min` would pass it on: 'abc'
    // gives 0, 130 gives 100 and -30 gives 30. The result is the dash length on a path whose
    // length is declared as 100.
    return {
      side: 2 * radius,
      radius: given.showBackground ? radius - backgroundStrokeWidth / 2 : radius,
      percent: Math.min(Math.abs(Number(this.percent() ?? given.percent)) || 0, 100),
      startAngle: Number(this.startAngle() ?? given.startAngle),
      backgroundColor: this.backgroundColor() ?? given.backgroundColor,
      backgroundOpacity: this.backgroundOpacity() ?? given.backgroundOpacity,
      backgroundStroke: this.backgroundStroke() ?? given.backgroundStroke,
      backgroundStrokeWidth,
      outerStrokeColor: this.outerStrokeColor() ?? given.outerStrokeColor,
      outerStrokeWidth: this.outerStrokeWidth() ?? given.outerStrokeWidth,
    };
  });
}
