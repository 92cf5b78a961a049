import { Injectable, Type } from '@angular/core';

/** Views by the keys under which the theme names them. Each feature's module registers its own. */
@Injectable({ providedIn: 'root' })
export class ComponentRegistryService {
  private readonly views = new Map<string, Type<unknown>>();

  register(key: string, view: Type<unknown>): void {
    this.views.set(key, view);
  }

  get(key: string | undefined): Type<unknown> | undefined {
    return key === undefined ? undefined : this.views.get(key);
  }
}
