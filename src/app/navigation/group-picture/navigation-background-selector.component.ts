/*
 * Offers the sources of a group's picture and applies a choice made on the page itself. Gallery,
 * camera and icons are pages of their own, opened with the group's id. A direct selection goes to
 * the picture service instead, after which the page closes. Until the group's information has
 * arrived, a loading sign takes the place of the choices.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { StatusBar, remeasureWebView } from '../../../platform/status-bar';
import { GroupService } from '../../services-api/groups/group.service';
import { TabletService } from '../../tablet.service';
import { closeWithGroup } from '../../tavrino/frames/close-when-missing';
import { GenericSettingsMenuComponent } from '../../tavrino/frames/generic-settings-menu/generic-settings-menu.component';
import { LoadingComponent } from '../../tavrino/frames/loading/loading.component';
import {
  BackgroundSelectorComponent,
  PictureChoice,
} from '../../tavrino/pictures/background-selector.component';
import { NavigationBackgroundSelectorService } from './navigation-background-selector.service';

/** The page for choosing a room's picture: from the gallery, from the device, from the camera, or an icon. */
@Component({
  selector: 'na-navigation-background-selector',
  imports: [
    AsyncPipe,
    BackgroundSelectorComponent,
    GenericSettingsMenuComponent,
    LoadingComponent,
    TranslatePipe,
  ],
  template: `
    <tn-generic-settings-menu
      hideBackArrow
      [title]="'NAVIGATION.GROUP_PICURE.TITLE' | translate"
      [subTitle]="(group.information | async)?.itemName"
    >
      @if (group.information | async) {
        <tn-background-selector
          (goToDefaultGallery)="tablet.pushDetail('navigation-default-gallery', [group.id])"
          (goToCorePlatformCamera)="tablet.pushDetail('navigation-background-camera', [group.id])"
          (goToCustomIcons)="tablet.pushSettings('group-custom-icon-menu', [group.id])"
          (selectBackground)="onSelectBackground($event)"
        />
      } @else {
        <tn-loading />
      }
    </tn-generic-settings-menu>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NavigationBackgroundSelectorComponent implements OnDestroy {
  /**
   * The assertion requires a group that the service knows; for any other id, the constructor would
   * fail on reading group.id.
   */
  protected readonly group = this.groups.get(this.route.snapshot.params['groupId'])!;

  constructor(
    private readonly route: ActivatedRoute,
    private readonly groups: GroupService,
    private readonly pictures: NavigationBackgroundSelectorService,
    protected readonly tablet: TabletService,
    private readonly statusBar: StatusBar,
  ) {
    closeWithGroup(this.group.id);
  }

  /**
   * Tied to the end of the page rather than to a choice, so the web view is also measured again
   * when the user leaves without choosing.
   */
  ngOnDestroy(): void {
    remeasureWebView(this.statusBar);
  }

  /**
   * The change is started but not awaited, so it may outlast the page. Another picture can thus be
   * chosen while one is still uploading, and the service then keeps the one chosen last, whichever
   * upload ends first.
   */
  protected onSelectBackground({ backgroundPath }: PictureChoice): void {
    void this.pictures.changeGroupBackground(backgroundPath, this.group);
    void this.tablet.popDetail();
  }
}
