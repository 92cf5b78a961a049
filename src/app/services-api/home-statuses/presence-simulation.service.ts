import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable, filter, firstValueFrom, skip, take } from 'rxjs';
import { PropertyAnswer } from '../../../../codegen/item-client';
import { PresenceSimulationServiceService as PresenceSimulationClient } from '../../../../codegen/tavrino-module/presence-simulation';
import { RealTimeEvent, RealTimeService } from '../connection/real-time.service';
import { ServerManagerService } from '../connection/server-manager.service';
import { UserService } from '../users/user.service';

/** What boxes without the service answer. */
const NOT_FOUND = 404;

const DEFAULT_STATE = {
  /** The dashboard tells that the simulation is on. */
  visible: false,
  available: false,
  enabled: false,
  hasDevices: false,
};

/** Whether the box makes the house look lived in while everybody is away. */
@Injectable({ providedIn: 'root' })
export class PresenceSimulationService {
  readonly presenceSimulationState = new BehaviorSubject(DEFAULT_STATE);

  /** Counts the logins: answers to an earlier one say nothing about this one. */
  private login = 0;

  constructor(
    private readonly presenceSimulation: PresenceSimulationClient,
    private readonly serverManager: ServerManagerService,
    private readonly users: UserService,
    realTime: RealTimeService,
  ) {
    realTime.connection.subscribe((event) => this.handleEvent(event));
  }

  reset(): void {
    this.login++;
    this.presenceSimulationState.next(DEFAULT_STATE);
  }

  /** Asks the box once the user is known. */
  async initPresenceSimulationState(): Promise<void> {
    const { login, presenceSimulation: box } = this;
    await firstValueFrom(this.users.getCurrentUser().pipe(filter((user) => !!user)));
    await this.read(
      login,
      () => box.presenceSimulationGetterEnabled<boolean>(''),
      (enabled, available) => ({ visible: !!enabled, available, enabled: !!enabled }),
    );
    await this.read(
      login,
      () => box.presenceSimulationGetterSelectedDevices<unknown[] | null>(''),
      (devices) => ({ hasDevices: !!devices?.length }),
    );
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

  /** Shows the new state at once, and the former one again if the box refuses. */
  private async switchTo(enabled: boolean): Promise<void> {
    const { login } = this;
    const before = this.presenceSimulationState.value;
    this.updatePresenceSimulationState({ enabled });
    const command = enabled
      ? this.presenceSimulation.presenceSimulationEnable({})
      : this.presenceSimulation.presenceSimulationDisable({});
    try {
      await firstValueFrom(command);
    } catch {
      if (login === this.login) this.presenceSimulationState.next(before);
    }
  }

  /** Without an answer there is no value. Unless the box lacks the service, the next connection asks again. */
  private async read<T>(
    login: number,
    ask: () => Observable<PropertyAnswer<T>>,
    show: (value: T | undefined, isAnswered: boolean) => Partial<typeof DEFAULT_STATE>,
  ): Promise<void> {
    const [outcome] = await Promise.allSettled([firstValueFrom(ask())]);
    if (login !== this.login) return;
    const isAnswered = outcome.status === 'fulfilled';
    this.updatePresenceSimulationState(
      show(isAnswered ? outcome.value.value : undefined, isAnswered),
    );
    if (isAnswered || outcome.reason?.status === NOT_FOUND) return;
    this.serverManager.connectionInformation
      .pipe(
        skip(1),
        filter((connection) => !!connection),
        take(1),
      )
      .subscribe(() => {
        if (login === this.login) void this.read(login, ask, show);
      });
  }

  private handleEvent({ properties }: RealTimeEvent): void {
    const { serviceType, propertyName, propertyValueNew: value } = properties;
    if (serviceType !== 'PRESENCESIMULATION') return;
    if (propertyName === 'enabled') {
      this.updatePresenceSimulationState({ visible: !!value, enabled: !!value });
    } else if (propertyName === 'selectedDevices') {
      this.updatePresenceSimulationState({ hasDevices: !!(value as unknown[] | null)?.length });
    }
  }
}
