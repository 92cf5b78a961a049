import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { GroupService } from '../../services-api/groups/group.service';
import { TabletService } from '../../tablet.service';
import { closeWithGroup } from '../../tavrino/frames/close-when-missing';
import { GenericSettingsMenuComponent } from '../../tavrino/frames/generic-settings-menu/generic-settings-menu.component';
import { DefaultGalleryImagesComponent } from '../../tavrino/pictures/default-gallery-images.component';
import { ImageToolsService } from '../../tavrino/services/image-tools.service';
import { NavigationBackgroundSelectorService } from './navigation-background-selector.service';

/** Picks a room's picture among those that come with the app. */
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
  private readonly group = this.groups.get(this.route.snapshot.params['groupId'])!;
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

  /** A second tap would leave a picture on the box that no room shows. */
  protected async onSelectImage(path: string): Promise<void> {
    if (this.isTaking) return;
    this.isTaking = true;
    // The error service tells of a picture that can't be read
    const picture = await this.imageTools.getBase64FromUrl(path).catch(() => undefined);
    if (picture) {
      void this.pictures.changeGroupBackground(picture, this.group);
      await this.tablet.popDetail();
    }
    this.isTaking = false;
  }
}
