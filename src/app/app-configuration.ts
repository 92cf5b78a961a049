/** Settings and limits that several places of the app share. Times are in milliseconds. */
export const appConfiguration = {
  /** How long a toast stays. */
  errorPopInTimeOut: 4000,
  /** How long a widget tells that its command was sent. */
  pulseCommandOnTextTimeout: 4000,
  /** How long the tile and the page of a KNX scene tell that it was launched or recorded. */
  KNXSceneCommandOnTextTimeout: 3000,
  /** How long the widget of a KNX scene looks pressed. */
  knxSceneWidgetTimeout: 3000,
  /** How long the views of a group's thermostats tell that a command was sent. */
  thermostatsDefaultTimeout: 3000,
  /** How long a notification floats over the panes: long enough to read a question and answer it. */
  notificationPopupTimeout: 10_000,

  /** The pause between two snapshots in a camera's widget. */
  cameraWidgetRefreshTime: 2000,
  /** The same once several in a row have failed. */
  cameraWidgetErrorRefreshTime: 30_000,
  /** The pause between two snapshots on a camera's page. */
  cameraDetailRefreshTime: 500,
  /** The same once several in a row have failed. */
  cameraErrorRefreshTime: 5000,
  /** A camera that hasn't answered for so long counts as one that doesn't. */
  cameraRequestTimeout: 10_000,
  /** A chart that nobody has touched for so long loads its newest values. */
  refreshChartTime: 900_000,
  /** What gives the chart of each type of measure its unit, and converts its values. */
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

  /** How many notifications the journal shows at first, and adds whenever the user gets to their end. */
  notificationJournalInfiniteScrollSteps: 20,
  /** How many widgets the dashboard shows at first, and adds whenever the user gets to their end. */
  scrollWidgetStep: 12,

  /** Users who have chosen no theme see this one; the others build on it. */
  defaultTheme: 'monochromatic',

  /** The picture of rooms that have none of their own. */
  defaultGroupBackgroundPath: 'assets/rooms/room.jpg',

  /** For users whose device tells no language. */
  DEFAULT_LANGUAGE: 'EN',

  /** The most favourites that a dashboard may hold, at home and away each. */
  maximumFavorites: 30,
  /** The same for its widgets. */
  maximumWidgets: 50,

  /** The most that a sequence may hold. */
  maximumActions: 50,
  maximumConditions: 25,
  maximumTriggers: 25,

  /** How the row of a group command names each operation, under `SEQUENCES.OPERATIONS.ACTION`. */
  groupCommandLabels: {
    switchOn: 'TURN_ON',
    switchOff: 'TURN_OFF',
    open: 'OPEN',
    close: 'CLOSE',
    switchToOperatingMode: 'CHANGE_MODE_TO',
    activateThermostatProgram: 'PROGRAM_ON',
    deactivateThermostatProgram: 'PROGRAM_OFF',
  } as Partial<Record<string, string>>,

  /** Services that only some boxes have. */
  features: {
    WEATHER_FORECAST: { uid: 'fim:weatherforecast:service' },
    PRESENCE_SIMULATION: { uid: 'fim:presencesimulation:service' },
  },
};
