/*
 * Creates the items that belong to the box and not to a room: system services, forecast,
 * notifications and the settings of each user. Times are computed from the clock on every call, so
 * a new box has a current forecast and recent notifications. Several entries name uids that are
 * made elsewhere, such as the root group, the ceiling light and the first camera recording.
 */
import { Item, MACHINE_TIME_ZONE, Properties } from '../box/home';
import { PROBE, USERS } from '../box/users';
import { dashboardOf } from './dashboards';

/**
 * Hidden by default, unlike the items of the house; properties come last and could override that.
 */
const service = (id: string, properties: Properties = {}): Item => ({
  id,
  type: 'SERVICE',
  properties: { isVisible: false, ...properties },
});

/**
 * The uid comes from the login in lower case with hyphens for spaces: 'Front Desk' would give
 * 'front-desk'. Other characters stay, so two logins that differ only in case would share a uid.
 */
const settings = (username: string): Item => ({
  id: `fim:users:settings:${username.toLowerCase().replaceAll(' ', '-')}`,
  type: 'USER_SETTINGS',
  properties: { isVisible: false, username, language: null, itemData: dashboardOf(username) },
});

/**
 * Milliseconds in an hour. Fractions work too: 6.5 hours after midnight is 06:30 and 18.2 is
 * 18:12, on a day without a clock change.
 */
const HOUR = 3_600_000;
/**
 * The index is the number of days from today. Entry 1 is therefore tomorrow and has to remain a
 * rainy type, because tomorrowIsRaining is fixed to true.
 */
const WEATHER = ['SUN_CLOUD', 'RAIN', 'SUN', 'CLOUD', 'THUNDERSTORM'];

/** Items of the box itself, with fixed uids. */
export function services(): Item[] {
  const now = Date.now();
  // Midnight at the start of the day in the local time zone; setHours returns it as a number of
  // milliseconds.
  const today = new Date().setHours(0, 0, 0, 0);
  // Each forecast is dated at noon: day 1 is 24 + 12 = 36 hours after midnight. Noon leaves room
  // for the conversion to UTC, which would move a local midnight to another date in zones east of
  // it. The fixed values for tomorrow agree with day 1 of the list: minimum 9 - 1 = 8, maximum 19
  // - 1 = 18. PROBE is added to USERS at the end so that it gets settings too.
  return [
    service('fim:system:TavrinoService', { status: 'STARTED', isReady: true }),
    service('fim:system:BrelvoService', {
      availableLanguages: ['EN', 'FR', 'DE', 'ES', 'IT', 'NL', 'PL', 'PT', 'SV', 'CS', 'TR'],
    }),
    service('fim:users:permission:manager', { restrictedItemsByRole: {} }),
    service('fim:users:settings:manager', {
      sunrise: today + 6.5 * HOUR,
      sunset: today + 18.2 * HOUR,
      language: 'EN',
      timeZone: MACHINE_TIME_ZONE,
      currencySymbol: '€',
    }),
    service('fim:homeitems:admin', { rootUid: 'fim:group:root' }),
    service('fim:resources:admin'),
    service('fim:automation:SequenceAdmin'),
    service('fim:automation:HomeStatusManager', { currentHomeStatus: 'fim:automation:at-home' }),
    service('fim:measures:MeasuresAdmin', { currencyCode: 'EUR', gasConversionRate: 11.2 }),
    service('fim:knxipsecurestate:service', { isInstallerAccountEnabled: false }),
    service('fim:presencesimulation:service', {
      serviceType: 'PRESENCESIMULATION',
      enabled: false,
      selectedDevices: ['fim:device:ground-floor.living-room.ceiling-light'],
    }),
    service('fim:weatherforecast:service', {
      tomorrowWeatherType: WEATHER[1],
      tomorrowIsRaining: true,
      tomorrowMinTemperature: 8,
      tomorrowMaxTemperature: 18,
      dailyForecast: WEATHER.map((weatherTypeEnum, day) => ({
        date: new Date(today + (24 * day + 12) * HOUR).toISOString(),
        weatherTypeEnum,
        dayTemperature: 17 - day,
        minTemperature: 9 - day,
        maxTemperature: 19 - day,
      })),
    }),
    service('fim:notifications:NotificationAdmin', {
      allNotifications: {
        'notification-1': {
          title: 'Washing machine',
          message: 'The laundry is done.',
          type: 'CLIENT_APPLICATION',
          priority: 'NORMAL',
          recipients: { home: false, Ana: false },
          acknowledgmentType: 'OK',
          acknowledgmentAnswer: null,
          expiration: 0,
          itemTimestamp: now - 3 * HOUR,
          isExpired: false,
          resources: [],
        },
        'notification-2': {
          title: 'Garden camera',
          message: 'Something moved in the garden. Switch on the path lights?',
          type: 'CLIENT_APPLICATION',
          priority: 'HIGH',
          recipients: { home: false },
          acknowledgmentType: 'WAIT_YES_NO',
          acknowledgmentAnswer: null,
          expiration: 0,
          itemTimestamp: now - HOUR,
          isExpired: false,
          resources: ['garden-1'],
        },
      },
    }),
    ...[...USERS, PROBE].map(({ login }) => settings(login)),
  ];
}
