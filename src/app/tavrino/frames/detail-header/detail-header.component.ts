/*
 * Renders the title bar of a detail page from the device state that it inherits from DeviceView,
 * and passes taps on to the tablet service. Nothing is rendered until the device's information is
 * there, so the close button is missing until then too. The room's name comes from the group and
 * stays empty without one.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CloseButtonComponent } from '../../controls/round-button/close-button.component';
import { MultilineDirective } from '../../format/multiline.directive';
import { RoundButtonComponent } from '../../controls/round-button/round-button.component';
import { DeviceView } from '../../device-views/device-view';

/** The header of detail pages: room, name, options and close button. */
@Component({
  selector: 'tn-detail-header',
  imports: [
    AsyncPipe,
    CloseButtonComponent,
    MultilineDirective,
    RoundButtonComponent,
    TranslatePipe,
  ],
  template: `
    @if (information(); as information) {
      <div class="tn-title-bar">
        <span class="room">{{ (group()?.information | async)?.itemName }}</span>
        <tn-round-button
          icon="tn-icon-interface-settings icon-color-grey"
          size="small"
          color="transparent"
          [label]="'OPTIONS' | translate"
          (action)="openSettingsContextMenu()"
        />
        <tn-close-button (action)="goToDashboard()" />
      </div>
      <h1 [style.color]="color()">
        <span tnMultiline="2">{{ information.itemName }}</span>
      </h1>
    }
  `,
  styleUrl: './detail-header.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailHeaderComponent extends DeviceView {
  /**
   * The menu receives its arguments by position: device, group, colour. A missing group or colour
   * is sent as an empty string, so that the later ones keep their place.
   */
  protected openSettingsContextMenu(): void {
    void this.tablet.pushSettings('device-settings-menu', [
      this.device().id,
      this.group()?.id ?? '',
      this.color() ?? '',
    ]);
  }

  protected goToDashboard(): void {
    void this.tablet.popDetail();
  }
}
