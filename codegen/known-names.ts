/*
 * What the box's items are called by, as far as the app knows. Only those who have to tell a sound name
 * from a wrong one may import this file: it brings every client along.
 */
import * as dateTime from './tavrino-module/date-time';
import * as deviceManager from './tavrino-module/device-manager';
import * as devices from './tavrino-module/devices';
import * as doorphones from './tavrino-module/doorphones';
import * as genericDevices from './tavrino-module/generic-devices';
import * as groups from './tavrino-module/groups';
import * as heating from './tavrino-module/heating';
import * as homeItems from './tavrino-module/home-items';
import * as homeStatus from './tavrino-module/home-status';
import * as imports from './tavrino-module/imports';
import * as iotManagers from './tavrino-module/iot-managers';
import * as localisation from './tavrino-module/localisation';
import * as measures from './tavrino-module/measures';
import * as meters from './tavrino-module/meters';
import * as notifications from './tavrino-module/notifications';
import * as presenceSimulation from './tavrino-module/presence-simulation';
import * as sensors from './tavrino-module/sensors';
import * as sequences from './tavrino-module/sequences';
import * as systemAutomatisms from './tavrino-module/system-automatisms';
import * as system from './tavrino-module/system';
import * as tariffs from './tavrino-module/tariffs';
import * as thermostats from './tavrino-module/thermostats';
import * as users from './tavrino-module/users';
import * as variables from './tavrino-module/variables';
import * as ventilation from './tavrino-module/ventilation';
import * as weather from './tavrino-module/weather';

// prettier-ignore
const MODULES: object[] = [
  dateTime, deviceManager, devices, doorphones, genericDevices, groups, heating, homeItems, homeStatus,
  imports, iotManagers, localisation, measures, meters, notifications, presenceSimulation, sensors,
  sequences, systemAutomatisms, system, tariffs, thermostats, users, variables, ventilation, weather,
];

let names: Set<string> | undefined;

/** Whether any client has an operation or a property of this name. Stored texts write some in capitals, or with dots. */
export function isKnownName(name: string): boolean {
  names ??= new Set(
    MODULES.flatMap((clients) => Object.values(clients) as { names?: string[] }[])
      .flatMap((client) => client.names ?? [])
      .map((known) => known.toLowerCase()),
  );
  return names.has(name.replaceAll('.', '').toLowerCase());
}
