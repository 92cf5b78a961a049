/*
 * Finds the operations of a device by its type. Operations shared by all devices are merged with
 * those of the type into one table, which can then be used to perform a request on the device
 * itself or on behalf of a group that contains it.
 */
import { Item } from '../box/home';
import { cameraOperations } from './cameras';
import {
  heatingControlOperations,
  hotWaterOperations,
  tadoOperations,
  thermostatOperations,
  ventilationOperations,
} from './climate';
import { itemDataOperations } from './item-data';
import { lightOperations, switchOperations } from './lights';
import { operation, Operations, sets } from './operation';
import * as others from './others';
import { alarmAreaOperations, intrusionCentralOperations } from './security';
import { shutterOperations } from './shutters';

/** Operations of all devices. */
const common: Operations = {
  ...itemDataOperations,
  enable: sets({ enabled: true }),
  disable: sets({ enabled: false }),
  getDeviceClassNames: operation([], ({ item }) => [item.properties['deviceType']]),
  reapplyConfiguration: operation([], () => undefined),
};

/**
 * Keys are values of the property `deviceType`. Types that behave alike share one table, so a
 * change to the shutter operations, for example, reaches all three shutter types.
 */
const BY_TYPE: Record<string, Operations> = {
  LIGHT: lightOperations,
  SWITCHED_SOCKET: switchOperations,
  GENERIC_DEVICE_ON_OFF: switchOperations,
  GLOBAL_HEATING_CONTROL: heatingControlOperations,
  PRIORITY: switchOperations,
  SHUTTER: shutterOperations,
  SHUTTER_EXTENDED: shutterOperations,
  SHUTTER_BLINDS: shutterOperations,
  THERMOSTAT: thermostatOperations,
  VIRTUAL_THERMOSTAT: thermostatOperations,
  TADO_THERMOSTAT: tadoOperations,
  HOT_WATER: hotWaterOperations,
  VENTILATION: ventilationOperations,
  ALARM_AREA: alarmAreaOperations,
  INTRUSION_CENTRAL: intrusionCentralOperations,
  CAMERA: cameraOperations,
  DOORPHONE: cameraOperations,
  AUDIO: others.audioOperations,
  STRIKE: others.strikeOperations,
  GENERIC_DEVICE: others.genericValueOperations,
  GENERIC_DEVICE_PULSE: others.pulseOperations,
  GENERIC_DEVICE_DEAD_MAN: others.deadManOperations,
  KNX_SCENE: others.sceneOperations,
  WEATHER_AUTOMATISM: others.weatherAutomatismOperations,
  MIREL: others.energyManagerOperations,
  URL: { doRequest: operation([], () => undefined) },
};

export function deviceOperationsOf({ properties }: Item): Operations {
  // The type's operations come last, so they win over common ones of the same name. A type without
  // an entry adds nothing, as spreading undefined is allowed, and the device keeps just the common
  // operations.
  return { ...common, ...BY_TYPE[String(properties['deviceType'])] };
}
