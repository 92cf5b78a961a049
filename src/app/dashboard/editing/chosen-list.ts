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

/** Taps that follow each other are written together. */
const WRITE_DELAY = 1000;
/** What changes elsewhere waits for so much quiet, or rows would move under the finger. */
export const QUIET = 4000;

/**
 * One of a user's four lists while it is being edited. Edits show at once. They are made again, in their
 * order, on the list that is stored when they are written: what the screen doesn't show is never lost.
 */
export class ChosenList {
  readonly entries = signal<Entry[]>([]);

  private readonly edits: Edit[] = [];
  private readonly following: Subscription;
  private timer?: ReturnType<typeof setTimeout>;
  private isWriting = false;

  constructor(
    private readonly user: User,
    private readonly key: FAVORITE_LOCATION | WIDGET_LOCATION,
    private readonly canShow: (entry: Entry) => boolean,
    /** Once the user has left, a request would go to another box or in another's name. */
    private readonly isLoggedIn: () => boolean,
  ) {
    this.show();
    this.following = user.settings.pipe(skip(1), debounceTime(QUIET)).subscribe(() => this.show());
  }

  add(entry: Entry): void {
    this.edit((list) => (list.some(isSameAs(entry)) ? list : [...list, entry]));
  }

  remove(entry: Entry): void {
    this.edit((list) => list.filter((other) => !isSameAs(entry)(other)));
  }

  /** Entries that the new order doesn't name keep their places. */
  reorder(order: Entry[]): void {
    this.edit((list) => {
      const moving = order.flatMap((entry) => list.find(isSameAs(entry)) ?? []);
      let next = 0;
      return list.map((entry) => (moving.includes(entry) ? moving[next++] : entry));
    });
    this.flush();
  }

  /** One write at a time: each holds the whole list, and must not be overtaken by an older one. */
  flush(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
    if (this.isWriting || !this.edits.length || !this.isLoggedIn()) return;
    const list = this.edited();
    this.edits.length = 0;
    this.isWriting = true;
    void this.user
      .updateData(this.key, JSON.stringify(list))
      .catch(() => undefined) // the error service has told the user
      .then(() => {
        this.isWriting = false;
        if (!this.timer) this.flush();
      });
  }

  close(): void {
    this.following.unsubscribe();
    this.flush();
  }

  private edit(edit: Edit): void {
    this.edits.push(edit);
    this.entries.update(edit);
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.flush(), WRITE_DELAY);
  }

  private edited(): Entry[] {
    const stored: Entry[] = this.user.settings.value?.itemData?.[this.key] ?? [];
    return this.edits.reduce((list, edit) => edit(list), stored.filter(Boolean));
  }

  private show(): void {
    const shown = this.edited().filter(this.canShow);
    this.entries.set([...new Map(shown.map((entry) => [entryKey(entry), entry])).values()]);
  }
}

const isSameAs = (entry: Entry) => (other: Entry) => entryKey(entry) === entryKey(other);
