/*
 * Offers the app's own pictures and gives the tapped one to the room named in the route. The
 * tapped path is first loaded as base64 data, which NavigationBackgroundSelectorService then cuts,
 * uploads and assigns while this page closes.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { injectIsShown } from '../../panes/page-state';
import { GroupService } from '../../services-api/groups/group.service';
import { TabletService } from '../../tablet.service';
import { closeWithGroup } from '../../tavrino/frames/close-when-missing';
import { GenericSettingsMenuComponent } from '../../tavrino/frames/generic-settings-menu/generic-settings-menu.component';
import { DefaultGalleryImagesComponent } from '../../tavrino/pictures/default-gallery-images.component';
import { ImageToolsService } from '../../tavrino/services/image-tools.service';
import { NavigationBackgroundSelectorService } from './navigation-background-selector.service';

/** The page for choosing one of the app's own pictures for a room. */
@Component({
  selector: 'na-navigation-default-gallery-images',
  imports: [DefaultGalleryImagesComponent, GenericSettingsMenuComponent, TranslatePipe],
  template: `
    <tn-generic-settings-menu [title]="'DEFAULT_PICTURES' | translate">
      <tn-default-gallery-images
        backgroundType="GROUP_PICTURE"
        (selectImage)="onSelectImage($event)"
      />
    </tn-generic-settings-menu>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NavigationDefaultGalleryImagesComponent {
  /**
   * Read once from the route snapshot, so this instance stays with one room even if the parameters
   * change.
   */
  private readonly group = this.groups.get(this.route.snapshot.params['groupId'])!;
  private readonly isShown = injectIsShown();
  private isTaking = false;

  constructor(
    private readonly route: ActivatedRoute,
    private readonly groups: GroupService,
    private readonly pictures: NavigationBackgroundSelectorService,
    private readonly tablet: TabletService,
    private readonly imageTools: ImageToolsService,
  ) {
    closeWithGroup(this.group.id);
  }

  /** Ignores a second tap, which would upload another picture that no room uses. */
  protected async onSelectImage(path: string): Promise<void> {
    if (this.isTaking) return;
    this.isTaking = true;
    // An error has been shown to the user
    const picture = await this.imageTools.getBase64FromUrl(path).catch(() => undefined);
    if (picture) {
      // Not awaited, so the page can close while the upload goes on; the service shows its errors
      // itself.
      void this.pictures.changeGroupBackground(picture, this.group);
      // The user may have left during the loading, and popDetail could then close a different
      // page.
      if (this.isShown()) await this.tablet.popDetail();
    }
    // Reset only after the page has been popped, so taps during the closing are ignored too. After
    // a failed load the user can choose again.
    this.isTaking = false;
  }
}
