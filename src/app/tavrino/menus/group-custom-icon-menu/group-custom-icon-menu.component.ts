/*
 * Offers the default icons of the theme for a group and stores the label of the one picked. The
 * list combines the latest theme with the group's latest information, which says what is selected.
 * Storing is awaited, and the pages close only after it has succeeded.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, combineLatest, filter, map } from 'rxjs';
import { Theme } from '../../../../../theme/theme';
import { injectIsShown } from '../../../panes/page-state';
import { Group } from '../../../services-api/groups/group';
import { GroupService } from '../../../services-api/groups/group.service';
import { TabletService } from '../../../tablet.service';
import { ContextMenuSkeletonModalComponent } from '../../frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';
import { LoadingComponent } from '../../frames/loading/loading.component';
import { IconChoiceComponent } from '../../icons/icon-choice.component';
import { IconModel } from '../../icons/icon-model';
import { ThemeService } from '../../../services-api/users/theme.service';

/** Lets the user choose an icon for a room, in place of a picture. */
@Component({
  selector: 'tn-group-custom-icon-menu',
  imports: [
    AsyncPipe,
    ContextMenuSkeletonModalComponent,
    IconChoiceComponent,
    LoadingComponent,
    TranslatePipe,
  ],
  template: `
    <tn-context-menu-skeleton-modal [title]="'OPTIONS' | translate">
      @if (icons | async; as icons) {
        <tn-icon-choice [icons]="icons" (choose)="selectIcon($event)" />
      } @else {
        <tn-loading />
      }
    </tn-context-menu-skeleton-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupCustomIconMenuComponent {
  protected readonly icons: Observable<IconModel[]>;
  private readonly group: Group;
  /**
   * Obtained while the component is being created, when an injection context exists; selectIcon
   * later just reads it.
   */
  private readonly isShown = injectIsShown();

  constructor(
    route: ActivatedRoute,
    groups: GroupService,
    theme: ThemeService,
    private readonly tablet: TabletService,
  ) {
    // The group must be known to the service, since its information is used at once.
    this.group = groups.get(route.snapshot.params['groupId'])!;
    // Until information is there, the list emits nothing and the template shows the loading sign.
    const information$ = this.group.information.pipe(filter((information) => !!information));
    this.icons = combineLatest([theme.current, information$]).pipe(
      map(([{ defaultIcons }, { itemData }]) => iconModels(defaultIcons, itemData?.['image'])),
    );
  }

  /** When the box has stored the choice, closes this page and the one for the group's picture. */
  protected async selectIcon({ label }: IconModel): Promise<void> {
    try {
      // The label is stored, not the icon's class, because iconModels compares the stored image
      // with labels.
      await this.group.updateItemData({ image: label });
    } catch {
      return; // An error message has been shown; the user can try again
    }
    // The user may have left while the update was under way. Closing without this check could then
    // take away a different page.
    if (this.isShown()) void this.tablet.popDetail();
  }
}

const iconModels = (defaultIcons: Theme['defaultIcons'], image: unknown): IconModel[] =>
  Object.entries(defaultIcons).flatMap(([category, icons]) =>
    Object.entries(icons).map(([name, icon]) => {
      // The category keeps equal names apart: 'kitchen' in a category 'rooms' becomes
      // 'rooms//kitchen'. A stored image that has no such label selects nothing.
      const label = `${category}//${name}`;
      return { icon, label, selected: label === image };
    }),
  );
