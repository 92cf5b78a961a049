/*
 * A frame shows the picture at `index`, and swipes and number buttons both change it through
 * `show`, which ignores positions outside `ids`. If loading fails, `hasFailed` replaces the image
 * with a hint. That flag resets itself when the index or the connection changes, which creates the
 * image element anew and so starts another attempt.
 */
import { ChangeDetectionStrategy, Component, input, linkedSignal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';
import { ResourceService } from '../../services-api/resources/resource.service';

/** The pictures of a notification, one at a time: a swipe or a tap on a number shows another. */
@Component({
  selector: 'not-notification-pictures',
  imports: [TranslatePipe],
  template: `
    <div class="frame" (swipeleft)="show(index() + 1)" (swiperight)="show(index() - 1)">
      @if (hasFailed()) {
        <p class="tn-hint">{{ 'LOAD_FAILED' | translate }}</p>
      } @else {
        <img
          [src]="resources.generateResourceURL(ids()[index()])"
          [alt]="'NOTIFICATION.PICTURE' | translate: { number: index() + 1 }"
          (error)="hasFailed.set(true)"
        />
      }
    </div>
    @if (ids().length > 1) {
      <div class="tn-segments">
        @for (id of ids(); track $index) {
          <button
            type="button"
            [attr.aria-label]="'NOTIFICATION.PICTURE' | translate: { number: $index + 1 }"
            [attr.aria-pressed]="$index === index()"
            (tap)="show($index)"
          >
            {{ $index + 1 }}
          </button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 100%;
      justify-items: center;
      gap: var(--tn-space-m);
    }

    .frame {
      display: grid;
      place-items: center;
      width: 100%;
      aspect-ratio: 16 / 9;
      overflow: hidden;
      border-radius: var(--tn-radius);
      background: var(--tn-surface);
    }

    img {
      width: 100%;
      height: 100%;
      object-fit: contain;
    }

    .tn-segments {
      max-width: 100%;
    }

    button {
      min-width: 4.8rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationPicturesComponent {
  readonly ids = input.required<string[]>();

  protected readonly index = signal(0);
  /**
   * Only its changes matter here, not its value.
   */
  private readonly connection = toSignal(this.manager.connectionInformation);
  /** After a failure, a picture is loaded again with the next connection. */
  protected readonly hasFailed = linkedSignal({
    // The array is new on each evaluation and therefore never equal to the previous one, so a
    // change of either signal runs the computation. The error handler can still set the flag in
    // between.
    source: () => [this.index(), this.connection()],
    computation: () => false,
  });

  constructor(
    protected readonly resources: ResourceService,
    private readonly manager: ServerManagerService,
  ) {}

  protected show(index: number): void {
    // `in` tests whether the array has this position. With 3 pictures 0 to 2 pass; a swipe back
    // from the first gives -1 and one beyond the last gives 3, and both leave the picture as it
    // is.
    if (index in this.ids()) this.index.set(index);
  }
}
