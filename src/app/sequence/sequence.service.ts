import { Injectable } from '@angular/core';
import { GROUP_COMMAND_TYPE } from '../services-api/sequences/sequence.constants';
import { twoDigits } from '../utils/two-digits';
import { ActionWithInformations, SequenceAction } from './sequence-elements';

/** Functions shared by the pages and rows of sequences. */
@Injectable({ providedIn: 'root' })
export class SequenceService {
  /** The kind of a stored group command, from the name of its operation. */
  getGroupCommandType(action: string | undefined): GROUP_COMMAND_TYPE {
    if (action === 'switchOn' || action === 'switchOff') return 'LIGHTS';
    return action === 'open' || action === 'close' ? 'SHUTTERS' : 'THERMOSTATS';
  }

  toActionRow(action: SequenceAction): ActionWithInformations {
    const { type, configuration } = action;
    const hasOwnRow = type === 'DELAY' || type === 'HOMESTATUS';
    return {
      uid: configuration.uid,
      type: hasOwnRow ? type : this.getGroupCommandType(configuration.action),
      action,
    };
  }

  /** Formats seconds as "01:02:05". There may be more than 24 hours. */
  convertDelayToTimer(delay: string): string {
    const seconds = Number(delay);
    return [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60]
      .map((part) => this.addZeroToTimeNumber(part))
      .join(':');
  }

  addZeroToTimeNumber(timeNumber: number): string {
    return twoDigits(timeNumber);
  }
}
