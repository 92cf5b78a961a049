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

/** Debounce time in milliseconds: a change of status sends two events, for the old and the new one. */
const BURST = 200;

interface Entry {
  id: string;
  name: string;
  icon: string;
}

/** The floating button. It shows the home's status, and opens a list of the others and the presence simulation. */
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
  /** False without statuses, even if the list counts as open. */
  readonly isListShown = computed(() => this.isOpen() && !!this.statuses());

  constructor(
    private readonly homeStatuses: HomestatusManagerService,
    protected readonly dashboard: DashboardService,
    private readonly analytics: FirebaseAnalyticsService,
    private readonly manager: ServerManagerService,
    private readonly presence: PresenceSimulationService,
    private readonly reader: BoxReader,
  ) {}

  /** Sets the home's status. The button changes when the box reports it. */
  protected updateCurrentHomeStatus({ id, name }: Entry): void {
    if (!id) return;
    this.homeStatuses.setCurrentHomeStatus(id).catch(() => undefined); // the error has been shown to the user
    this.analytics.logEvent('home_status_changed', {
      description: `Home status changed to ${name}`,
    });
  }

  protected toggleEnabled(wanted: boolean, event: Event): void {
    event.stopPropagation(); // so that the list stays open
    void (wanted
      ? this.presence.enablePresenceSimulation()
      : this.presence.disablePresenceSimulation());
  }

  /** Reads the current status. The last one is shown until the response arrives. */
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
