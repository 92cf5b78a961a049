/*
 * Turns the theme name in the user's settings into a complete theme and shares it. A connection
 * leads to the user, then to the settings and the name, from which the theme is built and compared
 * by id. `change` only stores a name; the theme follows through the settings.
 */
import { Injectable } from '@angular/core';
import {
  Observable,
  distinctUntilKeyChanged,
  filter,
  map,
  shareReplay,
  switchMap,
  take,
} from 'rxjs';
import { Theme } from '../../../../theme/theme';
import { themeDocument } from '../../../../theme/theme-document';
import { themes } from '../../../../theme/themes';
import { appConfiguration } from '../../app-configuration';
import { ServerManagerService } from '../connection/server-manager.service';
import { UserService } from './user.service';
import { toSettings } from './user-settings';

/** The current user's theme. */
@Injectable({ providedIn: 'root' })
export class ThemeService {
  readonly themes = themes;

  /** Emits only when the user chooses another theme: views are built anew with it. Keeps the last one after a logout. */
  readonly current: Observable<Theme>;

  constructor(
    manager: ServerManagerService,
    private readonly users: UserService,
  ) {
    this.current = manager.connectionInformation.pipe(
      filter((connection) => !!connection),
      switchMap(() => users.getCurrentUser()),
      toSettings,
      map(({ itemData }) => this.initializeTheme(itemData.currentTheme)),
      distinctUntilKeyChanged('id'),
      shareReplay(1),
    );
  }

  /**
   * An absent or unknown name gives the default theme. Colours are merged separately, since a
   * chosen theme with only some of them would otherwise drop the rest.
   */
  initializeTheme(themeName?: string | null): Theme {
    const base = this.themes[appConfiguration.defaultTheme];
    const chosen = themeName ? this.themes[themeName] : undefined;
    return themeDocument({
      ...base,
      ...chosen,
      colors: { ...base.colors, ...chosen?.colors },
    });
  }

  /**
   * Without `take(1)`, the name would also be written for users who log in later.
   */
  change(themeName: string): void {
    this.users
      .getCurrentUser()
      .pipe(take(1))
      .subscribe((user) => void user?.updateData('currentTheme', themeName));
  }
}
