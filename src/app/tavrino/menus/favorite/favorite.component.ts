/*
 * Draws a star that is filled for a favourite and outlined otherwise, and opens the favourites
 * menu on a tap. The icon is worked out from two sources: whether the current user has this
 * favourite, and the router's address, which tells whether the menu is open. Each new value from
 * either one gives the class names again.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnInit, input } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, combineLatest, filter, map, startWith, switchMap } from 'rxjs';
import { Device } from '../../../services-api/devices/device';
import { FAVORITE_TYPE, Favorite } from '../../../services-api/users/favorite';
import { Group } from '../../../services-api/groups/group';
import { UserService } from '../../../services-api/users/user.service';
import { TabletService } from '../../../tablet.service';

/** The star beside a device or a group. It opens the menu for adding it to the favourites. */
@Component({
  selector: 'tn-favorite',
  imports: [AsyncPipe, TranslatePipe],
  template: `
    @let icon = iconObservable | async;
    <button
      type="button"
      [attr.aria-pressed]="icon?.includes('filled')"
      [attr.aria-label]="'ADD_TO_FAVORITES_SMALL' | translate"
      (tap)="showFavoriteMenu($event)"
    >
      <i [class]="icon"></i>
    </button>
  `,
  styles: `
    button {
      display: grid;
      place-items: center;
      width: var(--tn-touch);
      height: var(--tn-touch);
      border-radius: 50%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoriteComponent implements OnInit {
  readonly device = input<Device | null>();
  readonly group = input.required<Group>();
  readonly favoriteType = input<FAVORITE_TYPE>(FAVORITE_TYPE.DEVICE);

  /**
   * Set in ngOnInit, because the required group input has no value yet in the constructor.
   */
  protected iconObservable!: Observable<string>;

  constructor(
    private readonly users: UserService,
    private readonly router: Router,
    private readonly tablet: TabletService,
  ) {}

  ngOnInit(): void {
    // The favourite is put together each time a user arrives, from the inputs as they are then.
    const isFavorite$ = this.users.getCurrentUser().pipe(
      filter((user) => !!user),
      switchMap((user) => user.isFavorite(this.favorite())),
    );
    // The initial null is needed because combineLatest waits for a value from both sources.
    // Without it, no icon would appear until the next navigation.
    const navigation$ = this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      startWith(null),
    );
    // The navigation event itself is ignored; it is just the signal to read the address again.
    this.iconObservable = combineLatest([isFavorite$, navigation$]).pipe(
      map(([isFavorite]) => this.icon(isFavorite)),
    );
  }

  /** Stops the event, since the row around the star has a tap listener of its own. */
  protected showFavoriteMenu(event: Event): void {
    event.stopPropagation();
    void this.tablet.pushSettings('favorites-context-menu', [
      this.device()?.id ?? '',
      this.group().id,
      this.favoriteType(),
    ]);
  }

  /**
   * For a group the deviceId key is left out altogether, rather than set to null.
   */
  private favorite(): Favorite {
    const device = this.device();
    return {
      type: this.favoriteType(),
      groupId: this.group().id,
      ...(device && { deviceId: device.id }),
    };
  }

  private icon(isFavorite: boolean): string {
    // The template looks for 'filled' in this name to set aria-pressed, so the word has to stay in
    // the favourite's icon and out of the other one.
    if (isFavorite) return 'tn-icon-interface-favorite-filled icon-size-2-5 icon-color-blue';
    const color = this.isMenuOpen() ? 'icon-color-blue' : 'icon-color-grey';
    return `tn-icon-interface-favorite icon-size-2-5 ${color}`;
  }

  /** Whether the menu is open, for a device if this star belongs to a device, otherwise for a group. */
  private isMenuOpen(): boolean {
    // The menu lives in the 'settings' outlet. If that outlet is empty, there are no segments, the
    // page is undefined and the result is false.
    const settings = this.router.parseUrl(this.router.url).root.children['settings'];
    // With the segments favorites-context-menu, d1, g1 the device id is d1, so the result is true
    // for a star that has a device and false for one that has none.
    const [page, deviceId] = settings?.segments.map(({ path }) => path) ?? [];
    return page === 'favorites-context-menu' && !!deviceId === !!this.device();
  }
}
