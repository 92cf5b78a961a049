/*
 * Lets the user pick where a new background comes from. The selector's events lead on to the
 * gallery page or the camera page, or give an address that BackgroundChangeService fetches and
 * saves.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TabletService } from '../../tablet.service';
import { GenericSettingsMenuComponent } from '../../tavrino/frames/generic-settings-menu/generic-settings-menu.component';
import { BackgroundSelectorComponent } from '../../tavrino/pictures/background-selector.component';
import { BackgroundChangeService } from './background-change.service';

/**
 * takeFrom opens the background page itself once the picture has been fetched, so the template
 * doesn't navigate after it. It also catches failures of fetching and saving, which is why its
 * promise can be ignored here.
 */
@Component({
  selector: 'bg-background-image-source',
  imports: [BackgroundSelectorComponent, GenericSettingsMenuComponent, TranslatePipe],
  template: `
    <tn-generic-settings-menu [title]="'BACKGROUND.TITLE' | translate">
      <tn-background-selector
        (goToDefaultGallery)="tablet.pushDetail('background-default-gallery')"
        (goToCorePlatformCamera)="tablet.pushDetail('background-camera')"
        (selectBackground)="background.takeFrom($event.backgroundPath)"
      />
    </tn-generic-settings-menu>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BackgroundImageSourceComponent {
  constructor(
    protected readonly background: BackgroundChangeService,
    protected readonly tablet: TabletService,
  ) {}
}
