/*
 * Takes a webcam picture and passes it to the service that makes it the picture of the group in
 * the route. The webcam view receives snap as an input, to be called with the picture. The page
 * then closes without waiting for the service to finish.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { GroupService } from '../../services-api/groups/group.service';
import { TabletService } from '../../tablet.service';
import { closeWithGroup } from '../../tavrino/frames/close-when-missing';
import { GenericSettingsMenuComponent } from '../../tavrino/frames/generic-settings-menu/generic-settings-menu.component';
import { WebcamViewComponent } from '../../tavrino/pictures/webcam-view.component';
import { NavigationBackgroundSelectorService } from './navigation-background-selector.service';

/** Takes a room's picture with the webcam. */
@Component({
  selector: 'na-navigation-background-camera',
  imports: [GenericSettingsMenuComponent, TranslatePipe, WebcamViewComponent],
  template: `
    <tn-generic-settings-menu [title]="'NAVIGATION.GROUP_PICURE.TITLE' | translate">
      <tn-webcam-view [save]="snap" />
    </tn-generic-settings-menu>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NavigationBackgroundCameraComponent {
  /**
   * The route has to name a known group, since the constructor reads its id immediately.
   */
  private readonly group = this.groups.get(this.route.snapshot.params['groupId'])!;

  constructor(
    private readonly route: ActivatedRoute,
    private readonly groups: GroupService,
    private readonly pictures: NavigationBackgroundSelectorService,
    private readonly tablet: TabletService,
  ) {
    closeWithGroup(this.group.id);
  }

  /**
   * An arrow function, because it is handed over as a value and a method would lose its this. The
   * view gets the result of closing the page, not that of the change.
   */
  protected readonly snap = (picture: string) => {
    void this.pictures.changeGroupBackground(picture, this.group);
    return this.tablet.popDetail();
  };
}
