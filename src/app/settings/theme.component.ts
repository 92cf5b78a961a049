/*
 * Offers one radio button per theme and a switch for page transitions, and shows nothing but the
 * frame until theme.current has delivered a value. Taps hand the theme's key to ThemeService or
 * the negated switch state to SettingsService. The page keeps no state of its own, so its marks
 * move when those services emit. The async pipe starts with null, which !! turns into false, so
 * the switch begins as off.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ThemeService } from '../services-api/users/theme.service';
import { TabletService } from '../tablet.service';
import { GenericSettingsMenuComponent } from '../tavrino/frames/generic-settings-menu/generic-settings-menu.component';
import { SettingsService } from './settings.service';

/** The page for choosing the user's theme, and whether this device shows animations. */
@Component({
  selector: 'tb-theme',
  imports: [AsyncPipe, GenericSettingsMenuComponent, TranslatePipe],
  template: `
    <tn-generic-settings-menu
      [title]="'THEME.LABEL' | translate"
      [hideBackArrow]="tablet.isTabletLandscape | async"
    >
      @if (theme.current | async; as current) {
        <div class="themes" role="radiogroup" [attr.aria-label]="'THEME.LABEL' | translate">
          @for (key of keys; track key) {
            @let name = theme.themes[key]._name;
            <button
              type="button"
              role="radio"
              [attr.aria-checked]="name === current._name"
              (tap)="theme.change(key)"
            >
              <span>{{ 'THEME.' + name | translate }}</span>
              <img alt="" [src]="'theme/' + key + '/theme.jpg'" />
              @if (name === current._name) {
                <b><i class="tn-icon-interface-check"></i></b>
              }
            </button>
          }
        </div>
        @let hasTransition = !!(settings.transition$ | async);
        <div class="tn-list">
          <button
            type="button"
            class="tn-row"
            role="switch"
            [attr.aria-checked]="hasTransition"
            (tap)="settings.updateScreenTransition(!hasTransition)"
          >
            <span class="tn-row-text">{{ 'THEME.ENABLE_SCREEN_TRANSITION' | translate }}</span>
          </button>
        </div>
      }
    </tn-generic-settings-menu>
  `,
  styleUrl: './theme.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThemeComponent {
  /**
   * Read once per component, so themes added to the service later don't appear. The key builds the
   * image path and goes to change(), while _name picks the translation and decides which button is
   * checked. Reading this.theme here needs parameter properties to be assigned before fields,
   * which holds with useDefineForClassFields off.
   */
  protected readonly keys = Object.keys(this.theme.themes);

  constructor(
    protected readonly theme: ThemeService,
    protected readonly tablet: TabletService,
    protected readonly settings: SettingsService,
  ) {}
}
