import { itSends } from '../testing/client-requests';
import { READ_LINES } from '../testing/shared-requests';
import { VentilationService } from './ventilation';

itSends(
  VentilationService,
  '{UID}',
  `
  ${READ_LINES}
  setSpeed   PUT /operations/setSpeed
  switchOff  PUT /operations/switchOff
  switchOn   PUT /operations/switchOn
  turboOff   PUT /operations/turboOff
  turboOn    PUT /operations/turboOn
  `,
);
