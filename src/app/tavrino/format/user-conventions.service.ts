import { Injectable, computed } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { appConfiguration } from '../../app-configuration';
import { UserService } from '../../services-api/users/user.service';
import { toSettings } from '../../services-api/users/user-settings';

/**
 * How the current user wants values to be written. A template in which one of these is read is
 * redrawn when the user changes it.
 */
@Injectable({ providedIn: 'root' })
export class UserConventionsService {
  readonly speedUnit = computed(() => this.settings()?.itemData.speedUnit);
  readonly temperatureUnit = computed(() => this.settings()?.itemData.temperatureUnit);
  readonly dateFormat = computed(() => this.settings()?.itemData.dateFormat);
  /** Two letters. */
  readonly language = computed(() =>
    (this.settings()?.computedLanguage ?? appConfiguration.DEFAULT_LANGUAGE).slice(0, 2),
  );
  /** Stands between whole units and decimals: 21.5 or 21,5. */
  readonly decimalSign = computed(() => (1.5).toLocaleString(this.language())[1]);

  private readonly settings = toSignal(toSettings(this.users.getCurrentUser()));

  constructor(private readonly users: UserService) {}
}
