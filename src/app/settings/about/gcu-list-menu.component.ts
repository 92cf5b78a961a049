/*
 * Wraps the list of terms in a settings page with a title. Loading and opening the documents is
 * left to GcuListComponent, which gets no inputs from here.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TabletService } from '../../tablet.service';
import { GenericSettingsMenuComponent } from '../../tavrino/frames/generic-settings-menu/generic-settings-menu.component';
import { GcuListComponent } from './gcu-list.component';

/**
 * The back arrow follows isTabletLandscape; the async pipe gives null until that has emitted its
 * first value.
 */
@Component({
  selector: 'am-gcu-list-menu',
  imports: [AsyncPipe, GcuListComponent, GenericSettingsMenuComponent, TranslatePipe],
  template: `
    <tn-generic-settings-menu
      [title]="'GCU' | translate"
      [hideBackArrow]="tablet.isTabletLandscape | async"
    >
      <am-gcu-list />
    </tn-generic-settings-menu>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GcuListMenuComponent {
  constructor(protected readonly tablet: TabletService) {}
}
