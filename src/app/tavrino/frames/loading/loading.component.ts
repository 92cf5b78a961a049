/*
 * Shows a spinning ring that explains itself if the wait gets long. The ring's fade-in has a delay
 * of 0.5 s with backwards fill, so it is invisible at first and fully visible after 0.8 s; a
 * shorter wait shows no ring. The text follows after 10 s. Touches pass through the host to
 * whatever lies below it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { map, timer } from 'rxjs';

/** Milliseconds until a text is added. */
const PATIENCE = 10_000;

/** A turning ring in the middle of a screen, shown if it takes longer than a moment, with a text after some seconds. */
@Component({
  selector: 'tn-loading',
  imports: [TranslatePipe],
  template: `
    <div
      class="spinner"
      role="progressbar"
      [attr.aria-label]="'PEXO_LIB.LOADING' | translate"
    ></div>
    @if (isLate()) {
      <p>{{ 'NO_ANSWER_YET' | translate }}</p>
    }
  `,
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
      animation:
        turn 0.8s linear infinite,
        appear 0.3s 0.5s backwards;
    }

    p {
      position: absolute;
      z-index: 1;
      top: calc(50% + 4rem);
      margin: 0 var(--tn-space);
      padding: var(--tn-space-xs) var(--tn-space);
      border-radius: var(--tn-radius-s);
      background: var(--tn-surface-solid);
      color: var(--tn-text-soft);
      font-size: var(--tn-text-s);
      text-align: center;
    }

    @keyframes appear {
      from {
        opacity: 0;
      }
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
export class LoadingComponent {
  /**
   * Undefined, and so false for the template, until the timer fires once. The time counts from the
   * creation of this component, so a ring that is removed and created again starts over.
   * Destroying it also cancels the timer.
   */
  protected readonly isLate = toSignal(timer(PATIENCE).pipe(map(() => true)));
}
