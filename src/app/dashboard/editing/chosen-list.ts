import { signal } from '@angular/core';
import { Subscription, debounceTime, skip } from 'rxjs';
import {
  FAVORITE_LOCATION,
  Favorite,
  WIDGET_LOCATION,
  Widget,
  entryKey,
} from '../../services-api/users/favorite';
import { User } from '../../services-api/users/user';

export type Entry = Favorite | Widget;
type Edit = (list: Entry[]) => Entry[];

/** Debounce time of writes, in milliseconds. */
const WRITE_DELAY = 1000;
/** Changes from elsewhere are shown after this many milliseconds without a tap, so that rows don't move. */
export const QUIET = 4000;

/**
 * One of a user's four lists (favourites and widgets, at home and away) while it is edited. Edits apply to the
 * whole list, including entries that aren't shown.
 */
export class ChosenList {
  readonly entries = signal<Entry[]>([]);
  private readonly following: Subscription;

  constructor(
    private readonly user: User,
    private readonly key: FAVORITE_LOCATION | WIDGET_LOCATION,
    private readonly canShow: (entry: Entry) => boolean,
  ) {
    this.show();
    this.following = user.settings.pipe(skip(1), debounceTime(QUIET)).subscribe(() => this.show());
  }

  add(entry: Entry): void {
    this.edit((list) => (list.some(isSameAs(entry)) ? list : [...list, entry]), WRITE_DELAY);
  }

  remove(entry: Entry): void {
    this.edit((list) => list.filter((other) => !isSameAs(entry)(other)), WRITE_DELAY);
  }

  /** Entries that aren't in the new order keep their positions. */
  reorder(order: Entry[]): void {
    this.edit((list) => {
      const moving = order.flatMap((entry) => list.find(isSameAs(entry)) ?? []);
      let next = 0;
      return list.map((entry) => (moving.includes(entry) ? moving[next++] : entry));
    });
  }

  close(): void {
    this.following.unsubscribe();
  }

  private edit(edit: Edit, pause?: number): void {
    this.entries.update(edit);
    this.user.editEntries(this.key, edit(this.stored), pause).catch(() => this.show());
  }

  private get stored(): Entry[] {
    return this.user.settings.value?.itemData?.[this.key] ?? [];
  }

  private show(): void {
    const shown = this.stored.filter(this.canShow);
    this.entries.set([...new Map(shown.map((entry) => [entryKey(entry), entry])).values()]);
  }
}

const isSameAs = (entry: Entry) => (other: Entry) => entryKey(entry) === entryKey(other);
