import { Injectable, Type } from '@angular/core';
import { Observable, from, map, of } from 'rxjs';
import { ViewEntry } from '../../../../theme/theme';
import { Load, componentOf } from '../../panes/page';

/** Views by the keys under which the theme names them. Each feature's module registers its own. */
@Injectable({ providedIn: 'root' })
export class ComponentRegistryService {
  private readonly views = new Map<string, Type<unknown>>();
  private readonly unloaded = new Map<string, Load>();

  /** Tiles, widgets and menus stand ready from the start: a dashboard that waits for them jumps. */
  register(key: string, view: Type<unknown>): void {
    this.views.set(key, view);
  }

  /** A device's page is no part of the first download. */
  registerPage(key: string, load: Load): void {
    this.unloaded.set(key, load);
  }

  /** A page is only there once it has been loaded. */
  get(key: string | undefined): Type<unknown> | undefined {
    return key === undefined ? undefined : this.views.get(key);
  }

  /** Gives the entry when its page is there, with all that a switch in it may choose; at once if they are. */
  whenLoaded(entry: ViewEntry | undefined): Observable<ViewEntry | undefined> {
    const keys = keysIn(entry).filter((key) => this.unloaded.has(key));
    return keys.length ? from(this.loadPages(keys)).pipe(map(() => entry)) : of(entry);
  }

  async loadPages(keys = [...this.unloaded.keys()]): Promise<void> {
    await Promise.all(
      keys.map(async (key) => {
        this.register(key, componentOf(await this.unloaded.get(key)!()));
        this.unloaded.delete(key);
      }),
    );
  }
}

function keysIn(entry: ViewEntry | undefined): string[] {
  const choices = (entry?.parameters?.['components'] ?? []) as ViewEntry[];
  return entry ? [entry.component, ...choices.flatMap(keysIn)] : [];
}
