/*
 * Joins the route lists of the features into the one table that the router receives from
 * `appConfig`. The lists are copied when the module loads, so adding to a feature's list
 * afterwards has no effect here.
 */
import { Routes } from '@angular/router';
import { alarmRoutes } from './alarm/alarm.routes';
import { cameraRoutes } from './camera/camera.routes';
import { dashboardRoutes } from './dashboard/dashboard.routes';
import { deviceDetailsRoutes } from './device-details/device-details.routes';
import { deviceMeasuresRoutes } from './device-measures/device-measures.routes';
import { energyRoutes } from './energy/energy.routes';
import { globalHeatingRoutes } from './global-heating/global-heating.routes';
import { groupCommandsRoutes } from './group-commands/group-commands.routes';
import { homeStatusRoutes } from './home-status/home-status.routes';
import { intrusionCentralRoutes } from './intrusion-central/intrusion-central.routes';
import { mirelRoutes } from './mirel/mirel.routes';
import { myMobileWidgetsRoutes } from './my-mobile-widgets/my-mobile-widgets.routes';
import { navigationRoutes } from './navigation/navigation.routes';
import { notificationRoutes } from './notification/notification.routes';
import { panesRoutes } from './panes/panes.routes';
import { sequenceRoutes } from './sequence/sequence.routes';
import { serverDiscoveryRoutes } from './server-discovery/server-discovery.routes';
import { settingsRoutes } from './settings/settings.routes';
import { menusRoutes } from './tavrino/menus/menus.routes';
import { thermostatRoutes } from './thermostat/thermostat.routes';
import { weatherAutomatismsRoutes } from './weather-automatisms/weather-automatisms.routes';

/**
 * Angular takes the first route that matches, so an earlier list wins over a later one. The spec
 * rejects equal patterns within an outlet, but not a parameter that covers a fixed path: ":id"
 * placed before "empty" would catch it. The spec also expects a path on each route, a component or
 * a loader, and a visit by the browser tests, apart from the few pages it exempts.
 */
export const routes: Routes = [
  ...panesRoutes,
  // The features in alphabetical order
  ...alarmRoutes,
  ...cameraRoutes,
  ...dashboardRoutes,
  ...deviceDetailsRoutes,
  ...deviceMeasuresRoutes,
  ...energyRoutes,
  ...globalHeatingRoutes,
  ...groupCommandsRoutes,
  ...homeStatusRoutes,
  ...intrusionCentralRoutes,
  ...menusRoutes,
  ...mirelRoutes,
  ...myMobileWidgetsRoutes,
  ...navigationRoutes,
  ...notificationRoutes,
  ...sequenceRoutes,
  ...serverDiscoveryRoutes,
  ...settingsRoutes,
  ...thermostatRoutes,
  ...weatherAutomatismsRoutes,
];
