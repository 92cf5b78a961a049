import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TabletService } from '../../../tablet.service';
import { RoundButtonComponent } from '../../controls/round-button/round-button.component';

/** The frame of menus and small editors in the settings pane. */
@Component({
  selector: 'tn-context-menu-skeleton-modal',
  imports: [RoundButtonComponent, TranslatePipe],
  template: `
    <div class="tn-title-bar">
      <h1>{{ title() }}</h1>
      <tn-round-button
        class="tn-nav"
        icon="tn-icon-interface-chevron-down icon-color-grey"
        size="small"
        color="transparent"
        [label]="'CLOSE' | translate"
        (action)="closeModal()"
      />
    </div>
    <div class="tn-scroll tn-content"><ng-content /></div>
    <ng-content select=".tn-action-bar" />
  `,
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContextMenuSkeletonModalComponent {
  readonly title = input<string>();
  /** Emits true before the menu closes, so that an editor can still save its value. */
  readonly close = output<boolean>();

  constructor(private readonly tablet: TabletService) {}

  protected closeModal(): void {
    void this.tablet.popSettings();
    this.close.emit(true);
  }
}
