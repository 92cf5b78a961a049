/*
 * Checks the requests of the presence simulation client, which is bound to one fixed item and puts
 * `presenceSimulation` before its method names. The table shows `enabled` only as a GET; the
 * matching changes are the operations `enable` and `disable`, sent as PUT. Nothing writes to a
 * path under `/properties`.
 */
import { itSends } from '../testing/client-requests';
import { PresenceSimulationServiceService } from './presence-simulation';

itSends(
  PresenceSimulationServiceService,
  'fim:presencesimulation:service',
  `
  presenceSimulationAdd                    PUT /operations/add
  presenceSimulationDisable                PUT /operations/disable
  presenceSimulationEnable                 PUT /operations/enable
  presenceSimulationGetItem                GET
  presenceSimulationGetOperations          GET /operations
  presenceSimulationGetProperties          GET /properties
  presenceSimulationGetProperty            GET /properties/{PROPERTY}
  presenceSimulationGetterAutomations      GET /properties/automations
  presenceSimulationGetterEligibleDevices  GET /properties/eligibleDevices
  presenceSimulationGetterEnabled          GET /properties/enabled
  presenceSimulationGetterSelectedDevices  GET /properties/selectedDevices
  presenceSimulationGetterServiceType      GET /properties/serviceType
  presenceSimulationRemove                 PUT /operations/remove
  presenceSimulationStart                  PUT /operations/start
  `,
);
