import { Injectable, Injector, inject } from '@angular/core';
import {
  ActivatedRouteSnapshot,
  BaseRouteReuseStrategy,
  DetachedRouteHandle,
  Router,
} from '@angular/router';
import { PlaceholderComponent } from './placeholder.component';

/** Where the covered pages of one pane wait. */
export interface PageStack {
  find(address: string): { handle: DetachedRouteHandle } | undefined;
  keep(address: string, handle: DetachedRouteHandle): void;
  release(address: string): void;
}

/** The address of a page within its own pane. */
export const pageAddress = (route: ActivatedRouteSnapshot): string =>
  route.pathFromRoot.flatMap((part) => part.url).join('/');

/** A closed pane and the way into a home have no past: what lay beneath them goes, and they go when left. */
export const startsAnew = ({ component, routeConfig }: ActivatedRouteSnapshot): boolean =>
  component === PlaceholderComponent || routeConfig?.path === 'server-discovery';

/**
 * Every step forward makes a fresh page; Back and Forward bring the old one back as it was.
 * The pages themselves wait in the outlet of their pane.
 */
@Injectable({ providedIn: 'root' })
export class StackReuseStrategy extends BaseRouteReuseStrategy {
  readonly outlets = new Map<string, PageStack>();
  /** The router needs this class to be made, so it can only be asked for later. */
  private readonly injector = inject(Injector);

  override shouldReuseRoute(next: ActivatedRouteSnapshot, current: ActivatedRouteSnapshot) {
    return next.routeConfig === current.routeConfig && pageAddress(next) === pageAddress(current);
  }

  override shouldDetach(route: ActivatedRouteSnapshot): boolean {
    return !!this.outletOf(route);
  }

  override shouldAttach(route: ActivatedRouteSnapshot): boolean {
    return !!this.retrieve(route);
  }

  override retrieve(route: ActivatedRouteSnapshot): DetachedRouteHandle | null {
    const isStepInHistory = this.injector.get(Router).currentNavigation()?.trigger !== 'imperative';
    return (isStepInHistory && this.outletOf(route)?.find(pageAddress(route))?.handle) || null;
  }

  override store(route: ActivatedRouteSnapshot, handle: DetachedRouteHandle | null): void {
    const outlet = this.outletOf(route);
    if (handle) outlet?.keep(pageAddress(route), handle);
    else outlet?.release(pageAddress(route));
  }

  /** The stacking outlet that keeps this page; pages inside a page have none. */
  private outletOf(route: ActivatedRouteSnapshot): PageStack | undefined {
    const [, ...parents] = route.parent!.pathFromRoot; // the first is the app itself
    const isInsidePage = parents.some(({ component }) => component);
    return isInsidePage || !route.component || startsAnew(route)
      ? undefined
      : this.outlets.get(route.outlet);
  }
}
