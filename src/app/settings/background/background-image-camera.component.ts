/*
 * Takes a picture from the webcam view, saves it as the background and then opens the background
 * page. The view gets snap as an input and hands it the picture as a string;
 * BackgroundChangeService saves it and reports errors to the user.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PageState } from '../../panes/page-state';
import { TabletService } from '../../tablet.service';
import { GenericSettingsMenuComponent } from '../../tavrino/frames/generic-settings-menu/generic-settings-menu.component';
import { WebcamViewComponent } from '../../tavrino/pictures/webcam-view.component';
import { BackgroundChangeService } from './background-change.service';

/** The page for taking a background picture with the webcam. */
@Component({
  selector: 'bg-background-picture-camera',
  imports: [GenericSettingsMenuComponent, TranslatePipe, WebcamViewComponent],
  template: `
    <tn-generic-settings-menu [title]="'BACKGROUND.TITLE' | translate">
      <tn-webcam-view [save]="snap" />
    </tn-generic-settings-menu>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BackgroundPictureCameraComponent {
  constructor(
    private readonly background: BackgroundChangeService,
    private readonly tablet: TabletService,
    private readonly page: PageState,
  ) {}

  /**
   * An arrow function keeps this bound to the page when the template passes snap on as a value.
   */
  protected readonly snap = async (picture: string) => {
    const isSaved = await this.background.save(picture);
    // Saving takes time, and a user who has left the page meanwhile must not be pulled away from
    // the new one. After a failed save the camera page stays open.
    if (isSaved && this.page.shown()) await this.tablet.pushDetail('background');
  };
}
