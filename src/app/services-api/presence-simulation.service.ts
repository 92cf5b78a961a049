import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

const DEFAULT_STATE = { visible: false, available: false, enabled: false, hasDevices: false };

/** Whether the box makes the house look lived in while everybody is away. */
@Injectable({ providedIn: 'root' })
export class PresenceSimulationService {
  readonly presenceSimulationState = new BehaviorSubject(DEFAULT_STATE);

  updatePresenceSimulationState(values: Partial<typeof DEFAULT_STATE>): void {
    this.presenceSimulationState.next({ ...this.presenceSimulationState.value, ...values });
  }
}
