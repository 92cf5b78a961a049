import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ShadingFronts } from './shading-fronts';

/**
 * A ring with an arc for each front, clockwise from three o'clock. Where the state is unknown, it leaves the button's
 * dashed border.
 */
@Component({
  selector: 'wa-shading-ring',
  template: `
    @let count = fronts().length;
    <svg viewBox="0 0 60 60" fill="none" stroke-width="3.75" aria-hidden="true">
      @for (front of fronts(); track $index) {
        <circle
          cx="30"
          cy="30"
          r="28"
          [attr.pathLength]="count"
          [attr.stroke-dasharray]="count > 1 ? 1 - gap * count + ' ' + count : null"
          [attr.stroke-dashoffset]="-$index - (gap * count) / 2"
          [style.stroke]="front.status ? color() : front.status === null ? 'none' : 'var(--tn-off)'"
        />
      }
    </svg>
  `,
  styles: `
    :host {
      position: absolute;
      inset: -0.2rem;
      display: grid;
      pointer-events: none;
    }
  `,
  host: { class: 'tn-ring' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShadingRingComponent {
  readonly fronts = input.required<ShadingFronts>();
  readonly color = input<string | undefined>('var(--tn-accent)');

  /** Gap between two arcs, as a fraction of the ring. */
  protected readonly gap = 0.012;
}
