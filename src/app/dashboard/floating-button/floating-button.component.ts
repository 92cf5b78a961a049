import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, combineLatest, debounceTime, filter, map, of, switchMap } from 'rxjs';
import { FirebaseAnalyticsService } from '../../firebase-analytics.service';
import { BoxReader } from '../../services-api/connection/box-reader';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';
import { Homestatus, getIconFromResource } from '../../services-api/home-statuses/homestatus';
import { HomestatusManagerService } from '../../services-api/home-statuses/homestatus-manager.service';
import { PresenceSimulationService } from '../../services-api/home-statuses/presence-simulation.service';
import { DashboardService } from '../../tavrino/services/dashboard.service';

/** A change of status is reported for the old and for the new one: one question serves both. */
const BURST = 200;

interface Entry {
  id: string;
  name: string;
  icon: string;
}

/** Shows the home's status, and offers the others and the presence simulation. */
@Component({
  selector: 'db-floating-button',
  imports: [TranslatePipe],
  templateUrl: './floating-button.component.html',
  styleUrl: './floating-button.component.scss',
  host: { '(keydown.escape)': 'dashboard.openFloatingMenu(false)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FloatingButtonComponent {
  protected readonly isOpen = toSignal(this.dashboard.isFloatingMenuOpen$, { initialValue: false });
  protected readonly presenceState = toSignal(this.presence.presenceSimulationState, {
    requireSync: true,
  });
  protected readonly statuses = toSignal(
    this.manager.connectionInformation.pipe(
      filter((connection) => !!connection),
      switchMap(() => this.homeStatuses.getAllItems()),
      switchMap((items) => (items.length ? combineLatest(items.map(followEntry)) : of([]))),
      debounceTime(BURST),
      switchMap((entries) => (entries.length ? this.askForCurrent(entries) : of(null))),
    ),
  );
  /** The list may count as open while there is none: its statuses are gone, or were another box's. */
  readonly isListShown = computed(() => this.isOpen() && !!this.statuses());

  constructor(
    private readonly homeStatuses: HomestatusManagerService,
    protected readonly dashboard: DashboardService,
    private readonly analytics: FirebaseAnalyticsService,
    private readonly manager: ServerManagerService,
    private readonly presence: PresenceSimulationService,
    private readonly reader: BoxReader,
  ) {}

  /** The button changes once the box reports the new status. */
  protected updateCurrentHomeStatus({ id, name }: Entry): void {
    if (!id) return;
    this.homeStatuses.setCurrentHomeStatus(id).catch(() => undefined); // the error service has told the user
    this.analytics.logEvent('home_status_changed', {
      description: `Home status changed to ${name}`,
    });
  }

  protected toggleEnabled(wanted: boolean, event: Event): void {
    event.stopPropagation(); // the list stays open
    void (wanted
      ? this.presence.enablePresenceSimulation()
      : this.presence.disablePresenceSimulation());
  }

  /** Until it is answered the last status stays. */
  private askForCurrent(entries: Entry[]): Observable<{ current: Entry; others: Entry[] }> {
    return this.reader
      .follow(() => this.homeStatuses.getCurrentHomeStatusUID())
      .pipe(
        map((uid) => entries.find(({ id }) => id === uid) ?? entries[0]),
        map((current) => ({ current, others: entries.filter((entry) => entry !== current) })),
      );
  }
}

const followEntry = ({ id, information }: Homestatus): Observable<Entry> =>
  information.pipe(
    filter((information) => !!information),
    map(({ itemName, itemData }) => ({
      id,
      name: itemName ?? '',
      icon: getIconFromResource(itemData),
    })),
  );
