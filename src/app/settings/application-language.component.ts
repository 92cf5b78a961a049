/*
 * Offers the box's languages in one choice row and saves the chosen one for the current user. Two
 * streams feed the page: the user, whose settings give the current value, and the language codes,
 * which are turned into choices with readable names. The page shows a loading state until both are
 * there, and an empty list counts as a failed load. The hint below the row depends on whether the
 * app has a dictionary entry for the current language.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { BoxReader } from '../services-api/connection/box-reader';
import { LanguageService } from '../services-api/users/language.service';
import { UserService } from '../services-api/users/user.service';
import { TabletService } from '../tablet.service';
import { GenericSettingsMenuComponent } from '../tavrino/frames/generic-settings-menu/generic-settings-menu.component';
import { LoadingComponent } from '../tavrino/frames/loading/loading.component';
import { ChoiceRowComponent } from './choice-row.component';
import { languageName } from '../../../discovery/language-name';

/** The setting for the user's language. The box's languages are offered. */
@Component({
  selector: 'us-application-language',
  imports: [
    AsyncPipe,
    ChoiceRowComponent,
    GenericSettingsMenuComponent,
    LoadingComponent,
    TranslatePipe,
  ],
  template: `
    <tn-generic-settings-menu
      [title]="'APPLICATION_LANGUAGE' | translate"
      [hideBackArrow]="tablet.isTabletLandscape | async"
    >
      @let user = user$ | async;
      @let languages = languages$ | async;
      @if (!user || !languages) {
        <tn-loading />
      } @else if (!languages.length) {
        <p class="tn-empty">
          <i class="tn-icon-interface-help"></i>{{ 'LOAD_FAILED' | translate }}
        </p>
      } @else {
        @let language = (user.settings | async)?.computedLanguage;
        <div class="tn-list">
          <us-choice-row
            [label]="'LANGUAGE' | translate"
            [choices]="languages"
            [value]="language"
            (choose)="user.setUserLanguage($event)"
          />
        </div>
        <p class="tn-hint">
          {{ (isForeign(language) ? 'LANGUAGE_PROBLEM' : 'SETTINGS.ON_ALL_DEVICES') | translate }}
        </p>
      }
    </tn-generic-settings-menu>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ApplicationLanguageComponent {
  protected readonly user$ = this.users.getCurrentUser();
  /**
   * The template tells two cases apart: null means still loading, while an empty array shows
   * LOAD_FAILED. Names are looked up when codes arrive, and the code stays in the choice as the
   * value that setUserLanguage receives.
   */
  protected readonly languages$ = this.reader
    .follow(() => this.languageService.getLanguages(), [])
    .pipe(
      map((codes) => codes.map((value) => ({ value, text: languageName(value, this.translate) }))),
    );

  constructor(
    protected readonly tablet: TabletService,
    private readonly users: UserService,
    private readonly languageService: LanguageService,
    private readonly reader: BoxReader,
    private readonly translate: TranslateService,
  ) {}

  /** Whether the app lacks the language. The dictionaries contain the names of all supported ones. */
  protected isForeign(code?: string): boolean {
    // instant returns the key itself when there is no translation. If 'LANGUAGES.xx' comes back
    // unchanged, 'xx' is foreign.
    const key = `LANGUAGES.${code}`;
    // Without the check for a code, settings that are still loading would look up
    // 'LANGUAGES.undefined' and show the warning.
    return !!code && this.translate.instant(key) === key;
  }
}
