import { Injectable, Type } from '@angular/core';
import { Observable, map, of } from 'rxjs';
import { ViewEntry } from '../../../../theme/theme';
import { loadCode } from '../../../platform/later-code';
import { untilLoaded } from '../../../platform/until-loaded';
import { Load, componentOf } from '../../panes/page';

/** The views by the keys that the theme uses. Each feature's module registers its own. */
@Injectable({ providedIn: 'root' })
export class ComponentRegistryService {
  private readonly views = new Map<string, Type<unknown>>();
  private readonly unloaded = new Map<string, Load>();

  /** For tiles, widgets and menus, which belong to the start bundle: loaded later, they would make pages jump. */
  register(key: string, view: Type<unknown>): void {
    this.views.set(key, view);
  }

  /** For detail pages, which are loaded lazily. */
  registerPage(key: string, load: Load): void {
    this.unloaded.set(key, load);
  }

  /** The view for a key. Detail pages are undefined until they have been loaded. */
  get(key: string | undefined): Type<unknown> | undefined {
    return key === undefined ? undefined : this.views.get(key);
  }

  /** Emits the entry once its page is loaded, including those among which a switch chooses. */
  whenLoaded(entry: ViewEntry | undefined): Observable<ViewEntry | undefined> {
    const keys = keysIn(entry).filter((key) => this.unloaded.has(key));
    return keys.length ? this.loadPages(keys).pipe(map(() => entry)) : of(entry);
  }

  loadPages(keys = [...this.unloaded.keys()]): Observable<unknown> {
    return untilLoaded(() =>
      Promise.all(
        keys.map(async (key) => {
          const load = this.unloaded.get(key);
          if (!load) return;
          this.register(key, componentOf(await loadCode(load)));
          this.unloaded.delete(key);
        }),
      ),
    );
  }
}

function keysIn(entry: ViewEntry | undefined): string[] {
  const choices = (entry?.parameters?.['components'] ?? []) as ViewEntry[];
  return entry ? [entry.component, ...choices.flatMap(keysIn)] : [];
}
