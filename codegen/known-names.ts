/*
 * The names of the box's operations and properties, to check names in stored texts. Import this file only from
 * lazily loaded code, since it imports many clients.
 */
import * as dateTime from './tavrino-module/date-time';
import * as deviceManager from './tavrino-module/device-manager';
import { DeviceService } from './tavrino-module/devices';
import * as doorphones from './tavrino-module/doorphones';
import * as genericDevices from './tavrino-module/generic-devices';
import { HomeItemGroupService } from './tavrino-module/groups';
import * as heating from './tavrino-module/heating';
import { HomeStatusManagerService, HomeStatusService } from './tavrino-module/home-status';
import * as iotManagers from './tavrino-module/iot-managers';
import { MeasureFunctionnalItemService } from './tavrino-module/measures';
import * as meters from './tavrino-module/meters';
import { NotificationManagerService } from './tavrino-module/notifications';
import { PresenceSimulationServiceService } from './tavrino-module/presence-simulation';
import * as sensors from './tavrino-module/sensors';
import { SequenceAdminService, SequenceService } from './tavrino-module/sequences';
import * as systemAutomatisms from './tavrino-module/system-automatisms';
import * as system from './tavrino-module/system';
import * as tariffs from './tavrino-module/tariffs';
import * as thermostats from './tavrino-module/thermostats';
import { SettingsAdminService } from './tavrino-module/users';
import * as variables from './tavrino-module/variables';
import * as ventilation from './tavrino-module/ventilation';
import { WeatherAutomatismService, WeatherForecastServiceService } from './tavrino-module/weather';

// From files that belong to the start bundle, only clients that the app uses anyway or that add names
// prettier-ignore
const CLIENTS: { names?: string[] }[] = [
  DeviceService, HomeItemGroupService, HomeStatusManagerService, HomeStatusService,
  MeasureFunctionnalItemService,
  NotificationManagerService, PresenceSimulationServiceService, SequenceAdminService, SequenceService,
  SettingsAdminService, WeatherAutomatismService, WeatherForecastServiceService,
  ...[
    dateTime, deviceManager, doorphones, genericDevices, heating, iotManagers, meters, sensors,
    systemAutomatisms, system, tariffs, thermostats, variables, ventilation,
  ].flatMap((clients) => Object.values(clients)),
];

let names: Set<string> | undefined;

/** Whether any client has this operation or property. Stored texts may have it in capitals or with dots. */
export function isKnownName(name: string): boolean {
  names ??= new Set(
    CLIENTS.flatMap((client) => client.names ?? []).map((known) => known.toLowerCase()),
  );
  return names.has(name.replaceAll('.', '').toLowerCase());
}
