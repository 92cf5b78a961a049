/*
 * Draws one row of choices for each entry of ROWS, so a further setting needs only another entry
 * there. The current user arrives first, then that user's settings, and the rows wait for both. A
 * choice goes straight to user.updateData() under the row's key, and the shown value comes back
 * through the user's settings, not from a copy kept here.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DEFAULT_DATES_FORMAT, dateFormatKey } from '../services-api/users/user-settings';
import { UserService } from '../services-api/users/user.service';
import { TabletService } from '../tablet.service';
import { GenericSettingsMenuComponent } from '../tavrino/frames/generic-settings-menu/generic-settings-menu.component';
import { ChoiceRowComponent } from './choice-row.component';

/**
 * For choices whose stored value is also their text: units('km/h', 'm/s') gives two entries, the
 * first with 'km/h' as both value and text.
 */
const units = (...names: string[]) => names.map((name) => ({ value: name, text: name }));

/**
 * Each key both reads settings.itemData and names the field to update, so it must match the
 * property's name exactly. Dates store the format's value but show the text that dateFormatKey()
 * makes from its label.
 */
const ROWS = [
  { key: 'speedUnit', label: 'SETTINGS.SPEED', choices: units('km/h', 'm/s') },
  { key: 'temperatureUnit', label: 'SETTINGS.TEMPERATURE', choices: units('°C', '°F') },
  {
    key: 'dateFormat',
    label: 'SETTINGS.DATE',
    choices: DEFAULT_DATES_FORMAT.map(({ label, value }) => ({
      value,
      text: dateFormatKey(label),
    })),
  },
] as const;

/** The page for the user's units and date format, which apply on all devices. */
@Component({
  selector: 'bm-units-format',
  imports: [AsyncPipe, ChoiceRowComponent, GenericSettingsMenuComponent, TranslatePipe],
  template: `
    <tn-generic-settings-menu
      [title]="'UNITS_DATE_FORMAT' | translate"
      [hideBackArrow]="tablet.isTabletLandscape | async"
    >
      @let user = user$ | async;
      @if (user && (user.settings | async); as settings) {
        <div class="tn-list">
          @for (row of rows; track row.key) {
            <us-choice-row
              [label]="row.label | translate"
              [choices]="row.choices"
              [value]="settings.itemData?.[row.key]"
              (choose)="user.updateData(row.key, $event)"
            />
          }
        </div>
        <p class="tn-hint">{{ 'SETTINGS.ON_ALL_DEVICES' | translate }}</p>
      }
    </tn-generic-settings-menu>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnitsFormatComponent {
  /**
   * Templates can reach only members of the class, not constants of the module.
   */
  protected readonly rows = ROWS;
  /**
   * Kept in a field so that the template's async pipe stays subscribed to one stream.
   */
  protected readonly user$ = this.users.getCurrentUser();

  constructor(
    protected readonly tablet: TabletService,
    private readonly users: UserService,
  ) {}
}
