import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ResourceService } from '../../services-api/resources/resource.service';

/** The pictures of a notification, one at a time: a swipe or a tap on a number shows another. */
@Component({
  selector: 'not-notification-pictures',
  imports: [TranslatePipe],
  template: `
    <img
      [src]="resources.generateResourceURL(ids()[index()])"
      [alt]="'NOTIFICATION.PICTURE' | translate: { number: index() + 1 }"
      (swipeleft)="show(index() + 1)"
      (swiperight)="show(index() - 1)"
    />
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

    img {
      width: 100%;
      aspect-ratio: 16 / 9;
      border-radius: var(--tn-radius);
      background: var(--tn-surface);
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

  constructor(protected readonly resources: ResourceService) {}

  protected show(index: number): void {
    if (index in this.ids()) this.index.set(index);
  }
}
