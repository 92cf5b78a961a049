/*
 * Lists the two dashboards and adds the item from the route to either one, or removes it. The
 * favourite is fixed in the constructor, while its state is read from the user whenever the
 * template is checked. A tap changes the user's favourites, and the next settings that arrive
 * bring the new state into view.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, filter, map, switchMap } from 'rxjs';
import { appConfiguration } from '../../../app-configuration';
import {
  FAVORITE_LOCATION,
  Favorite,
  checkFavoriteEqual,
} from '../../../services-api/users/favorite';
import { User } from '../../../services-api/users/user';
import { UserService } from '../../../services-api/users/user.service';
import { ContextMenuSkeletonModalComponent } from '../../frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';
import { MenuEntryComponent } from '../menu-entry/menu-entry.component';
import { PopInService } from '../../services/pop-in.service';

/** Adds a device, a group or a group's commands to the favourites of the dashboards "at home" and "away". */
@Component({
  selector: 'tn-favorites-context-menu',
  imports: [AsyncPipe, ContextMenuSkeletonModalComponent, MenuEntryComponent, TranslatePipe],
  template: `
    @if (user$ | async; as user) {
      <tn-context-menu-skeleton-modal [title]="'ADD_TO_FAVORITES' | translate">
        <div class="tn-list">
          @for (list of lists; track list.location) {
            @let isFavorite = this.isFavorite(user, list.location);
            <tn-menu-entry
              [pressed]="isFavorite"
              [icon]="
                isFavorite
                  ? 'tn-icon-interface-favorite-filled icon-color-blue'
                  : 'tn-icon-interface-favorite'
              "
              (tap)="toggleFavoriteStatus(user, list.location)"
            >
              {{ list.label | translate }}
            </tn-menu-entry>
          }
        </div></tn-context-menu-skeleton-modal
      >
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoritesContextMenuComponent {
  /**
   * The labels are translation keys; the location identifies the list for the user's methods.
   */
  protected readonly lists = [
    { location: FAVORITE_LOCATION.HOME, label: 'DASHBOARD_HOME' },
    { location: FAVORITE_LOCATION.AWAY, label: 'DASHBOARD_AWAY' },
  ];
  /** Emits again whenever the user's settings change. */
  protected readonly user$: Observable<User>;
  private readonly favorite: Favorite;

  constructor(
    route: ActivatedRoute,
    users: UserService,
    private readonly popIns: PopInService,
  ) {
    const { deviceId, groupId, favoriteType } = route.snapshot.params;
    // The type arrives as text and becomes a number again. An empty device id, as sent for a
    // group, is left out so that the favourite has the same shape as one made for a group.
    this.favorite = { type: Number(favoriteType), groupId, ...(deviceId && { deviceId }) };
    // The settings serve as a trigger, and the same user object is emitted each time. That is
    // enough, since the async pipe marks the view for checking on every emission, and the template
    // then calls isFavorite again.
    this.user$ = users.getCurrentUser().pipe(
      filter((user) => !!user),
      switchMap((user) =>
        user.settings.pipe(
          filter((settings) => !!settings),
          map(() => user),
        ),
      ),
    );
  }

  /**
   * The stored entries are separate objects from the one built here, so they are compared by
   * checkFavoriteEqual and not by identity.
   */
  protected isFavorite(user: User, location: FAVORITE_LOCATION): boolean {
    return this.entries(user, location).some((entry) => checkFavoriteEqual(entry, this.favorite));
  }

  protected toggleFavoriteStatus(user: User, location: FAVORITE_LOCATION): void {
    // Removal is tested first, so it works on a full list too. The limit applies to each dashboard
    // by itself: if it were 8, a list of 7 would take one more, and a list of 8 would bring up the
    // message.
    if (this.isFavorite(user, location)) {
      void user.removeFavorites([this.favorite], location);
    } else if (this.entries(user, location).length < appConfiguration.maximumFavorites) {
      void user.addFavorites([this.favorite], location);
    } else {
      this.popIns.showMessage('MAX_FAVORITES_REACHED', true);
    }
  }

  /**
   * A dashboard without a list counts as empty, so nothing on it is a favourite and adding is
   * possible.
   */
  private entries(user: User, location: FAVORITE_LOCATION): Favorite[] {
    return user.getFavoritesFromLocation(location) ?? [];
  }
}
