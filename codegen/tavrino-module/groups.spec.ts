import { getters, itSends, operations } from '../testing/client-requests';
import { ITEM_LINES } from '../testing/shared-requests';
import { HomeItemGroupService } from './groups';

itSends(
  HomeItemGroupService,
  '{UID}',
  `
  ${ITEM_LINES}
  ${operations(`
    activateThermostatProgram addElement addItems close deactivateThermostatProgram excludeElement
    includeElement open removeElement removeItemDataByKey removeItems stop switchOff switchOn
    switchToOperatingMode updateItemData
  `)}
  ${getters(`
    content contentVersion exclusions hasLights hasShutters hasThermostatProgramAvailable
    hasThermostats isClosed isLightStateKnown isRoot isShutterStateKnown topologyLevel
  `)}
  `,
);
