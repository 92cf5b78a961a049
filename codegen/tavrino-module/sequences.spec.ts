import { itSends } from '../testing/client-requests';
import { READ_LINES, SEQUENCE_ADMIN_LINES } from '../testing/shared-requests';
import { SequenceAdminService, SequenceService } from './sequences';

itSends(SequenceAdminService, 'fim:automation:SequenceAdmin', SEQUENCE_ADMIN_LINES);

itSends(
  SequenceService,
  '{UID}',
  `
  ${READ_LINES}
  getterEnabled         GET /properties/enabled
  getterIsValid         GET /properties/isValid
  getterStatus          GET /properties/status
  setterEnabled         PUT /properties/enabled
  setterExternalAccess  PUT /properties/externalAccess
  `,
);
