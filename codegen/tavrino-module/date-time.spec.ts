import { itSends } from '../testing/client-requests';
import { DateTimeManagerService } from './date-time';

itSends(
  DateTimeManagerService,
  'fim:system:DateTimeManager',
  `
  dateTimeManagerEvaluateDate       PUT /operations/evaluateDate
  dateTimeManagerEvaluateEphemeris  PUT /operations/evaluateEphemeris
  dateTimeManagerEvaluateTime       PUT /operations/evaluateTime
  dateTimeManagerGetItem            GET
  dateTimeManagerGetOperations      GET /operations
  dateTimeManagerGetProperties      GET /properties
  `,
);
