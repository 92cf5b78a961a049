import { HomeStatusService as HomeStatusClient } from '../../../../codegen/tavrino-module/home-status';
import { ApiItem, Information } from '../items/api-item';
import { body, sendCommand } from '../items/requests';

export interface HomestatusInformation extends Information {
  itemName?: string;
  /** Data stored by apps. `icon` is the name of the icon. */
  itemData?: { icon?: string } | null;
  state?: string;
  /** Ids of the sequences that the box plays when the status becomes active. */
  sequencesToPlay?: string[] | null;
}

/** A status of the home, such as "away". */
export class Homestatus extends ApiItem<HomestatusInformation> {
  /** Shared by all home statuses, set once when the app starts. */
  static homeStatusApi: HomeStatusClient;

  addSequenceToPlay(sequenceId: string): Promise<void> {
    return sendCommand(Homestatus.homeStatusApi.addSequenceToPlay(this.id, body(sequenceId)));
  }

  removeSequenceToPlay(sequenceId: string): Promise<void> {
    return sendCommand(Homestatus.homeStatusApi.removeSequenceToPlay(this.id, body(sequenceId)));
  }
}

/** CSS class of a status's icon. */
export const getIconFromResource = (itemData: HomestatusInformation['itemData']): string =>
  `tn-icon-home-status-${itemData?.icon || 'hs-manual'}`;
