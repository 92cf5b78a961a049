import { SEQUENCE_TYPE } from '../../services-api/sequences/sequence.constants';
import { PopInService } from '../../tavrino/services/pop-in.service';

/** Asks for confirmation before a sequence or an element is deleted. */
export const askToDelete = (
  popIns: PopInService,
  what: SEQUENCE_TYPE | 'SEQUENCE',
  remove: () => void,
) =>
  void popIns.showAlertModal(
    remove,
    null,
    `SEQUENCES.DELETE_${what}`,
    'SEQUENCES.DELETE_SEQUENCE_DIALOG_CANCEL',
    'SEQUENCES.DELETE_SEQUENCE_DIALOG_OK',
  );
