/** Settings and limits used in several places. Times are in milliseconds. */
export const appConfiguration = {
  /** How long a toast stays. */
  errorPopInTimeOut: 4000,
  /** How long a widget shows that its command was sent. */
  pulseCommandOnTextTimeout: 4000,
  /** How long the tile and the page of a KNX scene show that it was launched or recorded. */
  KNXSceneCommandOnTextTimeout: 3000,
  /** How long the widget of a KNX scene looks pressed. */
  knxSceneWidgetTimeout: 3000,
  /** How long the views of a group's thermostats show that a command was sent. */
  thermostatsDefaultTimeout: 3000,
  /** How long the popup of a notification is shown. */
  notificationPopupTimeout: 10_000,

  /** The pause between two snapshots in a camera's widget. */
  cameraWidgetRefreshTime: 2000,
  /** The same once several in a row have failed. */
  cameraWidgetErrorRefreshTime: 30_000,
  /** The pause between two snapshots on a camera's page. */
  cameraDetailRefreshTime: 500,
  /** The same once several in a row have failed. */
  cameraErrorRefreshTime: 5000,
  /** Time limit for requests to cameras. */
  cameraRequestTimeout: 10_000,
  /** A chart loads new values after this time without a touch. */
  refreshChartTime: 900_000,
  /** By type of measure: the type that determines the unit of its chart and the conversion of its values. */
  measuresTypesData: {
    CO2: { valueType: 'CONCENTRATION' },
    ELECTRICITY: { valueType: 'ENERGY_VOLUME' },
    GAS: { valueType: 'GAS_VOLUME' },
    HUMIDITY: { valueType: 'PERCENTAGE' },
    LUMINOSITY: { valueType: 'LUMINOSITY' },
    RAIN: { valueType: 'PERCENTAGE' },
    RAIN_1H: { valueType: 'RAIN_1H' },
    RAIN_24H: { valueType: 'RAIN_24H' },
    TEMPERATURE: { valueType: 'TEMPERATURE' },
    WATER: { valueType: 'LIQUID_VOLUME' },
    WIND: { valueType: 'SPEED' },
  } as Partial<Record<string, { valueType: string }>>,

  /** Number of notifications that the journal shows at first, and adds when the user reaches the end. */
  notificationJournalInfiniteScrollSteps: 20,
  /** Number of widgets that the dashboard shows at first, and adds when the user reaches the end. */
  scrollWidgetStep: 12,

  /** Theme of users who haven't chosen one. It also provides the defaults of the others. */
  defaultTheme: 'monochromatic',

  /** Picture of rooms without one. */
  defaultGroupBackgroundPath: 'assets/rooms/room.jpg',

  /** Used if neither the user nor the device has a supported language. */
  DEFAULT_LANGUAGE: 'EN',

  /** Maximum number of favourites on each of the two dashboards. New users already get one for each light. */
  maximumFavorites: 500,
  /** The same for widgets. */
  maximumWidgets: 500,

  /** Maximum numbers of elements in a sequence. */
  maximumActions: 50,
  maximumConditions: 25,
  maximumTriggers: 25,

  /** Last part of the translation key `SEQUENCES.OPERATIONS.ACTION.…` for each operation of a group command. */
  groupCommandLabels: {
    switchOn: 'TURN_ON',
    switchOff: 'TURN_OFF',
    open: 'OPEN',
    close: 'CLOSE',
    switchToOperatingMode: 'CHANGE_MODE_TO',
    activateThermostatProgram: 'PROGRAM_ON',
    deactivateThermostatProgram: 'PROGRAM_OFF',
  } as Partial<Record<string, string>>,

  /** Optional services of the box. */
  features: {
    WEATHER_FORECAST: { uid: 'fim:weatherforecast:service' },
    PRESENCE_SIMULATION: { uid: 'fim:presencesimulation:service' },
  },
};
