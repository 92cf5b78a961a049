/*
 * Draws a grid of buttons from the current theme and emits the path of the picture that is tapped.
 * The list follows both the theme and the chosen kind, and is empty while no theme has arrived or
 * the theme has no such pictures. The component keeps no selection; the border of a focused button
 * is all that marks it.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Theme } from '../../../../theme/theme';
import { ThemeService } from '../../services-api/users/theme.service';

/**
 * Derived from the theme's type, so a kind added there is accepted here without a change.
 */
export type BACKGROUND_TYPES = keyof Theme['backgrounds'];

/** The theme's pictures of one kind. */
@Component({
  selector: 'tn-default-gallery-images',
  imports: [AsyncPipe, TranslatePipe],
  template: `
    @for (path of (theme.current | async)?.backgrounds?.[backgroundType()]; track path) {
      <button
        type="button"
        [attr.aria-label]="'BACKGROUND.PICTURE' | translate: { number: $index + 1 }"
        (tap)="selectImage.emit(path)"
      >
        <img alt="" loading="lazy" [src]="path" />
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      gap: var(--tn-space-s);
    }

    button {
      aspect-ratio: 1;
      padding: 0;
      overflow: hidden;
      border: 0.2rem solid var(--tn-line);
      border-radius: var(--tn-radius-s);
      background: var(--tn-surface);

      &:focus {
        border-color: var(--tn-accent);
      }
    }

    img {
      display: block;
      width: 100%;
      aspect-ratio: 1;
      object-fit: cover;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultGalleryImagesComponent {
  /**
   * Used as the key into the theme's backgrounds. A new value swaps the pictures without creating
   * the component again.
   */
  readonly backgroundType = input.required<BACKGROUND_TYPES>();
  /**
   * The same string as in the `src` of the picture.
   */
  readonly selectImage = output<string>();

  /**
   * Protected rather than private because the template reads `theme.current`. The async pipe there
   * also ends the subscription with the view.
   */
  constructor(protected readonly theme: ThemeService) {}
}
