import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ShadingFronts } from './shading-fronts';

/** One equal arc for each front, clockwise from three o'clock, around the disc that it stands in. */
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
          [style.stroke]="front.status ? color() : 'var(--tn-off)'"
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

  /** Between two arcs, as a share of the whole ring. */
  protected readonly gap = 0.012;
}
