import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TabletService } from '../../tablet.service';
import { CloseButtonComponent } from '../../tavrino/controls/round-button/close-button.component';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { GroupCommandView } from '../group-command-view';

/** The header of a group command's page: room, kind of command, options and close button. */
@Component({
  selector: 'gc-group-command-detail-header',
  imports: [CloseButtonComponent, RoundButtonComponent, TranslatePipe],
  template: `
    @if (partOf().information(); as information) {
      <div class="tn-title-bar">
        <span class="room">{{ information.itemName }}</span>
        <tn-round-button
          icon="tn-icon-interface-settings icon-color-grey"
          size="small"
          color="transparent"
          [label]="'OPTIONS' | translate"
          (action)="openSettingsContextMenu()"
        />
        <tn-close-button (action)="tablet.popDetail()" />
      </div>
      <h1 [style.color]="partOf().color()">{{ partOf().kind.name | translate }}</h1>
    }
  `,
  styleUrl: '../../tavrino/frames/detail-header/detail-header.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupCommandDetailHeaderComponent {
  readonly partOf = input.required<GroupCommandView>();

  constructor(protected readonly tablet: TabletService) {}

  /** Opens the settings menu without a device, which then shows the options of a group command. */
  protected openSettingsContextMenu(): void {
    const { group, color, kind } = this.partOf();
    const parameters = ['', group()?.id, color() ?? '', kind.favoriteType];
    void this.tablet.pushSettings('device-settings-menu', parameters);
  }
}
