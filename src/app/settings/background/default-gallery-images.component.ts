/*
 * Shows the gallery of type BACKGROUND and makes the selected picture the background. The gallery
 * emits an address, which BackgroundChangeService handles like one from the image source page.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { GenericSettingsMenuComponent } from '../../tavrino/frames/generic-settings-menu/generic-settings-menu.component';
import { DefaultGalleryImagesComponent } from '../../tavrino/pictures/default-gallery-images.component';
import { BackgroundChangeService } from './background-change.service';

/** The page for choosing one of the app's own background pictures. */
@Component({
  selector: 'na-background-default-gallery-images',
  imports: [DefaultGalleryImagesComponent, GenericSettingsMenuComponent, TranslatePipe],
  template: `
    <tn-generic-settings-menu [title]="'DEFAULT_PICTURES' | translate">
      <tn-default-gallery-images
        backgroundType="BACKGROUND"
        (selectImage)="background.takeFrom($event)"
      />
    </tn-generic-settings-menu>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BackgroundDefaultGalleryImagesComponent {
  /**
   * takeFrom fetches the picture, then opens the background page and saves it, so the new picture
   * may appear a moment after the page. If fetching fails, the gallery stays open.
   */
  constructor(protected readonly background: BackgroundChangeService) {}
}
