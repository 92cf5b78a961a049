import { itSends } from '../testing/client-requests';
import { READ_LINES } from '../testing/shared-requests';
import {
  HomeStatusFactoryService,
  HomeStatusManagerService,
  HomeStatusService,
} from './home-status';

itSends(
  HomeStatusService,
  '{UID}',
  `
  ${READ_LINES}
  addSequenceToPlay      PUT /operations/addSequenceToPlay
  getItemDataByKey       PUT /operations/getItemDataByKey
  getNextScheduledDates  PUT /operations/getNextScheduledDates
  getScheduledDates      PUT /operations/getScheduledDates
  getterIsRemovable      GET /properties/isRemovable
  getterRules            GET /properties/rules
  getterSequencesToPlay  GET /properties/sequencesToPlay
  getterState            GET /properties/state
  getterTriggers         GET /properties/triggers
  removeItemDataByKey    PUT /operations/removeItemDataByKey
  removeSequenceToPlay   PUT /operations/removeSequenceToPlay
  setProperty            PUT /properties/{PROPERTY}
  `,
);

itSends(
  HomeStatusManagerService,
  'fim:automation:HomeStatusManager',
  `
  homeStatusManagerGetAllItems              PUT /operations/getAllItems
  homeStatusManagerGetCurrentHomeStatusUID  PUT /operations/getCurrentHomeStatusUID
  homeStatusManagerGetItem                  GET
  homeStatusManagerGetNextScheduledDates    PUT /operations/getNextScheduledDates
  homeStatusManagerGetOperations            GET /operations
  homeStatusManagerGetProperties            GET /properties
  homeStatusManagerGetProperty              GET /properties/{PROPERTY}
  homeStatusManagerGetScheduledDates        PUT /operations/getScheduledDates
  homeStatusManagerGetterCurrentHomeStatus  GET /properties/currentHomeStatus
  homeStatusManagerSetCurrentHomeStatus     PUT /operations/setCurrentHomeStatus
  `,
);

itSends(
  HomeStatusFactoryService,
  'fim:automation:HomeStatusFactory',
  `
  homeStatusFactoryCreate                                  PUT /operations/create
  homeStatusFactoryGetConfigurationMetadataForTriggerType  PUT /operations/getConfigurationMetadataForTriggerType
  homeStatusFactoryGetCreationMetadata                     PUT /operations/getCreationMetadata
  homeStatusFactoryGetItem                                 GET
  homeStatusFactoryGetOperations                           GET /operations
  homeStatusFactoryGetProperties                           GET /properties
  homeStatusFactoryGetTriggerTypes                         PUT /operations/getTriggerTypes
  homeStatusFactoryRemove                                  PUT /operations/remove
  homeStatusFactoryUpdate                                  PUT /operations/update
  `,
);
