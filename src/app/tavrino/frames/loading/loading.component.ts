import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands in the middle of a screen that has nothing to show yet. */
@Component({
  selector: 'tn-loading',
  imports: [TranslatePipe],
  template: `<div
    class="spinner"
    role="progressbar"
    [attr.aria-label]="'PEXO_LIB.LOADING' | translate"
  ></div>`,
  styles: `
    :host {
      position: absolute;
      inset: 0;
      display: grid;
      place-items: center;
      pointer-events: none;
    }

    .spinner {
      width: 4.8rem;
      height: 4.8rem;
      border: 0.4rem solid var(--tn-line);
      border-top-color: var(--tn-accent);
      border-radius: 50%;
      animation: turn 0.8s linear infinite;
    }

    @keyframes turn {
      to {
        rotate: 1turn;
      }
    }
  `,
  host: { role: 'status' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadingComponent {}
