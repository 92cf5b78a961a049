import { Injectable, Injector, inject } from '@angular/core';
import {
  ActivatedRouteSnapshot,
  BaseRouteReuseStrategy,
  DetachedRouteHandle,
  Router,
} from '@angular/router';
import { PlaceholderComponent } from './placeholder.component';

/** The covered pages of one pane. */
export interface PageStack {
  find(address: string): { handle: DetachedRouteHandle } | undefined;
  keep(address: string, handle: DetachedRouteHandle): void;
  release(address: string): void;
}

/** The page's part of the address, without the other panes. */
export const pageAddress = (route: ActivatedRouteSnapshot): string =>
  route.pathFromRoot.flatMap((part) => part.url).join('/');

/** For closed panes and the login screens: they clear the pane's stack, and aren't kept themselves. */
export const clearsStack = ({ component, routeConfig }: ActivatedRouteSnapshot): boolean =>
  component === PlaceholderComponent || routeConfig?.path === 'server-discovery';

/**
 * Navigation forward creates a new page; the browser's Back and Forward show the old one again, unchanged. The
 * pages are stored in the outlet of their pane.
 */
@Injectable({ providedIn: 'root' })
export class StackReuseStrategy extends BaseRouteReuseStrategy {
  readonly outlets = new Map<string, PageStack>();
  /** To get the router later: it depends on this class, so it can't be injected here. */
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

  /** The outlet that stores this page; undefined for child pages within a page. */
  private outletOf(route: ActivatedRouteSnapshot): PageStack | undefined {
    const [, ...parents] = route.parent!.pathFromRoot; // the first is the root route
    const isInsidePage = parents.some(({ component }) => component);
    return isInsidePage || !route.component || clearsStack(route)
      ? undefined
      : this.outlets.get(route.outlet);
  }
}
