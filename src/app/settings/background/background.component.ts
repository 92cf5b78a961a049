/*
 * Shows the current background and, where it can be changed, a button to the page for choosing
 * another. Both depend on SettingsService: an empty path leaves the image out, and a development
 * platform gets a different hint and no button. The picture is a square whose width is the
 * smallest of three limits. With 1000 px of width, 800 px of height and a rem of 16 px these are
 * 700, 440 and 448 px, so it becomes 440 px wide.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TabletService } from '../../tablet.service';
import { GenericSettingsMenuComponent } from '../../tavrino/frames/generic-settings-menu/generic-settings-menu.component';
import { SettingsService } from '../settings.service';

/** The page with the background picture, which can be changed here. */
@Component({
  selector: 'bg-background',
  imports: [AsyncPipe, GenericSettingsMenuComponent, TranslatePipe],
  template: `
    <tn-generic-settings-menu
      [title]="'BACKGROUND.TITLE' | translate"
      [hideBackArrow]="tablet.isTabletLandscape | async"
    >
      @if (settings.backgroundFullPath(); as picture) {
        <img [alt]="'BACKGROUND.TITLE' | translate" [src]="picture" />
      }
      @let canChange = !settings.isDevelopmentPlatform();
      <p class="tn-hint">
        {{ (canChange ? 'BACKGROUND.THIS_DEVICE' : 'BACKGROUND.NOT_IN_BROWSER') | translate }}
      </p>
      @if (canChange) {
        <footer class="tn-action-bar">
          <button
            type="button"
            class="tn-btn primary"
            (tap)="tablet.pushDetail('background-image-source')"
          >
            <i class="tn-icon-interface-gallery-video"></i>{{ 'BACKGROUND.CHANGE' | translate }}
          </button>
        </footer>
      }
    </tn-generic-settings-menu>
  `,
  styles: `
    img {
      display: block;
      /* Leaves room for what stands above and below it. */
      width: min(70%, 55dvh, 100dvh - 22rem);
      aspect-ratio: 1;
      margin: var(--tn-space-l) auto var(--tn-space);
      border: 1px solid var(--tn-line);
      border-radius: var(--tn-radius);
      object-fit: cover;
    }

    .tn-hint {
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BackgroundComponent {
  /**
   * A picture saved by BackgroundChangeService comes back through settings, so this page needs no
   * result from the pages it opens.
   */
  constructor(
    protected readonly settings: SettingsService,
    protected readonly tablet: TabletService,
  ) {}
}
