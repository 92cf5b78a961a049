import { Injectable } from '@angular/core';
import {
  BehaviorSubject,
  Observable,
  Subscription,
  filter,
  first,
  firstValueFrom,
  map,
  merge,
  race,
  switchMap,
  take,
  tap,
} from 'rxjs';
import { PropertyAnswer } from '../../../../codegen/item-client';
import { PresenceSimulationServiceService as PresenceSimulationClient } from '../../../../codegen/tavrino-module/presence-simulation';
import { BoxReader } from '../connection/box-reader';
import { RealTimeEvent, RealTimeService } from '../connection/real-time.service';
import { UserService } from '../users/user.service';

const DEFAULT_STATE = {
  /** Whether the dashboard shows a notice that the simulation is on. */
  visible: false,
  available: false,
  enabled: false,
  hasDevices: false,
};

/** The presence simulation, with which the box makes the house look inhabited while everybody is away. */
@Injectable({ providedIn: 'root' })
export class PresenceSimulationService {
  readonly presenceSimulationState = new BehaviorSubject(DEFAULT_STATE);

  /** Subscription that reads the state during one session. */
  private reading?: Subscription;

  constructor(
    private readonly presenceSimulation: PresenceSimulationClient,
    private readonly reader: BoxReader,
    private readonly users: UserService,
    private readonly realTime: RealTimeService,
  ) {
    realTime.connection.subscribe((event) => this.handleEvent(event));
  }

  reset(): void {
    this.reading?.unsubscribe();
    this.reading = undefined;
    this.presenceSimulationState.next(DEFAULT_STATE);
  }

  /** Reads the state when the user has loaded. Boxes without this service refuse the request. */
  initPresenceSimulationState(): void {
    this.reading?.unsubscribe();
    const { presenceSimulation: box } = this;
    const enabled$ = this.follow('enabled', () => box.presenceSimulationGetterEnabled(''));
    const devices$ = this.follow('selectedDevices', () =>
      box.presenceSimulationGetterSelectedDevices(''),
    );
    this.reading = this.users
      .getCurrentUser()
      .pipe(
        first((user) => !!user),
        switchMap(() => merge(enabled$, devices$)),
      )
      .subscribe();
  }

  enablePresenceSimulation(): Promise<void> {
    return this.switchTo(true);
  }

  disablePresenceSimulation(): Promise<void> {
    return this.switchTo(false);
  }

  updatePresenceSimulationState(values: Partial<typeof DEFAULT_STATE>): void {
    this.presenceSimulationState.next({ ...this.presenceSimulationState.value, ...values });
  }

  /** Publishes the new state at once. If the command fails, asks the box: it may have carried it out. */
  private async switchTo(enabled: boolean): Promise<void> {
    const { reading } = this;
    const before = this.presenceSimulationState.value;
    this.updatePresenceSimulationState({ enabled });
    const command = enabled
      ? this.presenceSimulation.presenceSimulationEnable({})
      : this.presenceSimulation.presenceSimulationDisable({});
    try {
      await firstValueFrom(command);
    } catch {
      if (reading !== this.reading) return;
      this.presenceSimulationState.next(before);
      this.initPresenceSimulationState();
    }
  }

  /** Reads a property; a newer event replaces the answer. Doesn't open a notice again that the user has closed. */
  private follow(property: string, read: () => Observable<PropertyAnswer>): Observable<unknown> {
    const reported$ = this.realTime.connection.pipe(
      filter((event) => isAbout(event, property)),
      map(({ properties }) => ({ value: properties.propertyValueNew })),
    );
    return this.reader
      .follow(() => race(read(), reported$).pipe(take(1)))
      .pipe(
        tap(({ value }) => {
          const { enabled, visible } = this.presenceSimulationState.value;
          this.show(property, value);
          if (property !== 'enabled') return;
          const isNew = enabled !== !!value;
          this.updatePresenceSimulationState({ available: true, ...(!isNew && { visible }) });
        }),
      );
  }

  private show(property: string, value: unknown): void {
    if (property === 'selectedDevices') {
      this.updatePresenceSimulationState({ hasDevices: !!(value as unknown[] | null)?.length });
    } else if (property === 'enabled') {
      this.updatePresenceSimulationState({ visible: !!value, enabled: !!value });
    }
  }

  private handleEvent(event: RealTimeEvent): void {
    const { propertyName, propertyValueNew } = event.properties;
    if (isAbout(event, propertyName)) this.show(propertyName!, propertyValueNew);
  }
}

const isAbout = ({ properties }: RealTimeEvent, property?: string) =>
  properties.serviceType === 'PRESENCESIMULATION' && properties.propertyName === property;
