import { Injectable, computed } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { UserService } from '../../services-api/users/user.service';
import { toSettings } from '../../services-api/users/user-settings';
import { spokenLanguage } from '../../utils/spoken-language';

/**
 * The current user's formats for dates, times and numbers, as signals: templates that use them are updated when
 * the user changes one.
 */
@Injectable({ providedIn: 'root' })
export class UserConventionsService {
  readonly speedUnit = computed(() => this.settings()?.itemData.speedUnit);
  readonly temperatureUnit = computed(() => this.settings()?.itemData.temperatureUnit);
  readonly dateFormat = computed(() => this.settings()?.itemData.dateFormat);
  /** The language of the texts. */
  readonly language = computed(() => spokenLanguage(this.settings()?.computedLanguage));
  /** Decimal separator: 21.5 or 21,5. */
  readonly decimalSign = computed(() => (1.5).toLocaleString(this.language())[1]);

  private readonly settings = toSignal(toSettings(this.users.getCurrentUser()));

  constructor(private readonly users: UserService) {}
}
