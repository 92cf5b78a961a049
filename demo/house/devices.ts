/*
 * Makes the devices of the simulated home, each with plausible starting values for its type. The
 * functions return planned items without a uid; house.ts nests them in groups, and build in
 * plan.ts later derives the uid from the names. Where a function takes more, it is spread last, so
 * the caller's values replace the defaults. That merge is shallow: a nested object in more
 * replaces the default one completely. Measures read some of these properties by name, so renaming
 * a property can cut such a link.
 */
import { Properties } from '../box/home';
import { device } from './plan';

// Lights and sockets

export const light = (name: string, isOn = false) =>
  device('LIGHT', name, { isOn, isDimmable: false, isColor: false, isWhiteTemperature: false });

/**
 * isOn follows from the intensity, so the two can't disagree: 60 gives a lamp that is on, 0 one
 * that is off.
 */
export const dimmer = (name: string, intensity: number) =>
  device('LIGHT', name, {
    isOn: intensity > 0,
    isDimmable: true,
    intensity,
    isColor: false,
    isWhiteTemperature: false,
  });

/**
 * A dimmer that also has a white temperature, here from 2200 to 4000; colourLight reaches 6500.
 * isOn again depends on the intensity alone.
 */
export const whiteLight = (name: string, intensity: number) =>
  device('LIGHT', name, {
    isOn: intensity > 0,
    isDimmable: true,
    intensity,
    isColor: false,
    isWhiteTemperature: true,
    whiteTemperaturePercentage: 30,
    whiteTemperatureMin: 2200,
    whiteTemperatureMax: 4000,
    colorMode: 'WHITE_TEMPERATURE',
  });

/**
 * The third number of hsb is also the intensity and decides isOn: [275, 50, 20] gives intensity 20
 * and a lamp that is on. A preset fills either hsb or wt and sets the other to null. The last
 * preset is null as a whole, so code that walks the list must expect an empty place.
 */
export const colourLight = (name: string, hsb: [number, number, number]) =>
  device('LIGHT', name, {
    isOn: hsb[2] > 0,
    isDimmable: true,
    intensity: hsb[2],
    isColor: true,
    hsb,
    isWhiteTemperature: true,
    whiteTemperaturePercentage: 40,
    whiteTemperatureMin: 2200,
    whiteTemperatureMax: 6500,
    colorMode: 'COLOR',
    lightPresets: [
      { type: 'hsb', hsb: [28, 70, 80], wt: null },
      { type: 'wt', hsb: null, wt: 20, wti: [20, 60] },
      null,
    ],
  });

export const socket = (name: string, isOn = false) => device('SWITCHED_SOCKET', name, { isOn });

// Shutters

const automatism = { isAutomatismSupported: true, automatismActivationStatus: true };

/**
 * This type has no position, so the caller names the state directly instead of having it computed
 * by openStateAt.
 */
export const simpleShutter = (name: string, openState = 'FULLY_OPEN') =>
  device('SHUTTER', name, { shutterType: 'SHUTTER', openState, ...automatism });

/**
 * The state is computed from the position at creation only. Code that changes the position later
 * has to update openState as well.
 */
export const shutter = (name: string, position: number) =>
  device('SHUTTER_EXTENDED', name, {
    shutterType: 'SHUTTER_EXTENDED',
    position,
    openState: openStateAt(position),
    ...automatism,
  });

/**
 * The angle of the slats has no influence on openState: position 30 with angle 50 is
 * 'PARTIALLY_OPEN' because of the 30.
 */
export const blind = (name: string, position: number, slatsAngle: number) =>
  device('SHUTTER_BLINDS', name, {
    shutterType: 'SHUTTER_BLINDS',
    position,
    slatsAngle,
    openState: openStateAt(position),
    ...automatism,
  });

/**
 * Positions count how far a shutter is closed: 0 is fully open and 100 fully closed. Every other
 * number gives 'PARTIALLY_OPEN', even one outside 0 to 100, as nothing is checked or clamped here.
 */
export function openStateAt(position: number): string {
  if (position === 0) return 'FULLY_OPEN';
  return position === 100 ? 'FULLY_CLOSED' : 'PARTIALLY_OPEN';
}

// Heating, water and air

const workday = [
  { time: '06:30', mode: 'Comfort' },
  { time: '08:30', mode: 'Economy' },
  { time: '17:00', mode: 'Comfort' },
  { time: '22:30', mode: 'Economy' },
];
/**
 * One comfort period, from 08:00 to 23:00, where a workday has two. Saturday and Sunday refer to
 * this same array, and structuredClone keeps such sharing within a copy, so editing one day in
 * place changes the other too.
 */
const restday = [
  { time: '08:00', mode: 'Comfort' },
  { time: '23:00', mode: 'Economy' },
];

/**
 * Common base of thermostat and virtualThermostat. The limits 5 and 30 are only reported, not
 * applied to the given setpoint. Callers spread this object first so that their own keys win.
 */
const heating = (temperature: number, temperatureSetpoint: number) => ({
  temperature,
  temperatureSetpoint,
  isTemperatureSetpointSupported: true,
  minTemperatureSetpoint: 5,
  maxTemperatureSetpoint: 30,
  operatingMode: 'COMFORT',
  installationType: 'ONLY_HEATING',
  heatingCoolingMode: 'HEATING',
  defaultTemperatureSetpointsHeating: [21, 19, 17, 7],
  defaultTemperatureSetpointsCooling: [24, 26, 28, 35],
  isTimeProgramAvailable: true,
  isTimeProgramActive: false,
  isComfortOptimizationAvailable: true,
  isComfortOptimizationActive: false,
  timeProgram: {
    monday: workday,
    tuesday: workday,
    wednesday: workday,
    thursday: workday,
    friday: workday,
    saturday: restday,
    sunday: restday,
  },
});

/**
 * For 'Bedroom heating', more replaces the installation type, the operating mode and the
 * thermostat type, while the limits and the time program stay. A timeProgram passed in more would
 * have to contain the whole week.
 */
export const thermostat = (
  name: string,
  temperature: number,
  setpoint: number,
  more: Properties = {},
) =>
  device('THERMOSTAT', name, {
    ...heating(temperature, setpoint),
    operatingModeFormat: 'ONE_BYTE',
    operatingModeStatusType: 'NORMAL',
    howToSetTemperatureSetpoint: 'DIRECTLY',
    thermostatType: 'VARKO',
    ...more,
  });

export const virtualThermostat = (name: string, temperature: number, setpoint: number) =>
  device('VIRTUAL_THERMOSTAT', name, {
    ...heating(temperature, setpoint),
    thermostatType: 'VIRTUAL_THERMOSTAT',
  });

/**
 * Doesn't use heating, so it has neither setpoint limits nor a time program. The measure
 * 'children-humidity' refers to the humidity property by name.
 */
export const tadoThermostat = (name: string, temperature: number, setpoint: number) =>
  device('TADO_THERMOSTAT', name, {
    temperature,
    temperatureSetpoint: setpoint,
    humidity: 48.5,
    homeAwayStatus: 'HOME',
    operatingMode: 'AUTO',
    operatingModeFormat: 'ONE_BYTE',
    installationType: 'ONLY_HEATING',
    heatingCoolingMode: 'HEATING',
    thermostatType: 'TADO',
    deviceStatus: 'ONLINE',
    isUserCredentialsRequired: false,
  });

/**
 * The zones differ on purpose in what a reader must handle: null is a missing temperature, whereas
 * 0 is a real one, so a plain truth test would confuse them. In the guest room, isActive has to
 * follow the spread, or the true from zone would win.
 */
export const globalHeating = (name: string) =>
  device('GLOBAL_HEATING_CONTROL', name, {
    heatingMode: 'AUTOMATIC',
    isLoadShedding: false,
    globalHeatingZones: [
      zone('Day rooms', 'COMFORT', 20.8),
      zone('Bedrooms', 'STANDBY', 18.4),
      zone('Basement', 'ECONOMY', null),
      zone('Garage', 'PROTECTION', 0),
      { ...zone('Guest room', 'ECONOMY', 16), isActive: false },
      zone('', 'ECONOMY', 16),
    ],
  });

/**
 * As a const it exists only once this line has run. globalHeating may stand above it because it is
 * first called after the module has loaded.
 */
const zone = (name: string, mode: string, temperature: number | null) => ({
  name,
  mode,
  temperature,
  isActive: true,
  status: 'AUTOMATIC',
});

export const hotWater = (name: string) =>
  device('HOT_WATER', name, { hotWaterMode: 'AUTO', isHeating: true });

/**
 * speed counts within numberOfSpeed: 1 of 3 by default, 2 of 4 for the cooker hood, 40 of 100 in
 * the 'PERCENTAGE' mode. Replace both together to keep the speed in range.
 */
export const ventilation = (name: string, more: Properties = {}) =>
  device('VENTILATION', name, {
    isOn: true,
    ventilationMode: 'STEP',
    numberOfSpeed: 3,
    speed: 1,
    isTurboEnabled: true,
    isTurboOn: false,
    ...more,
  });

// Sensors and weather

export const sensor = (deviceType: string, name: string, property: string, value: unknown) =>
  device(deviceType, name, { [property]: value });

/**
 * isAlertRaised is not computed from the specific flags. To simulate smoke, set it together with
 * isSmokeAlertRaised.
 */
export const smokeDetector = (name: string) =>
  device('SMOKE', name, {
    isAlertRaised: false,
    isSmokeAlertRaised: false,
    isHeatAlertRaised: false,
    isChamberAlertRaised: false,
    isDetectorUnmountedAlertRaised: false,
    isLocalInhibitionAlertRaised: false,
    isInManualTestAlertRaised: false,
    isLifeTimeAlertRaised: false,
    isHeartBeatAlertRaised: false,
  });

/**
 * The first label belongs to true and the second to false, so 'Workshop window' with 'Open' and
 * 'Closed' starts as closed.
 */
export const binaryInput = (name: string, on: string, off: string, booleanState = false) =>
  device('BINARY_INPUT', name, { booleanState, customLabelOn: on, customLabelOff: off });

/**
 * The values fit together: no rain in the last hour, 3.4 over the day, and isRaining false.
 * Measures refer to outsideTemperature, windSpeed and rain24h by name.
 */
export const weatherStation = (name: string) =>
  device('WEATHER_STATION', name, {
    outsideTemperature: 14.2,
    outsideHumidity: 71,
    rain1h: 0,
    rain24h: 3.4,
    windSpeed: 12,
    windAngle: 240,
    luminosity: 18500,
    atmosphericPressure: 1014,
    noiseLevel: null, // this station has no microphone
    insideTemperature: 21.3,
    insideHumidity: 46,
    co2Level: 620,
    isRaining: false,
  });

/**
 * Only the south front gets status true; the comparison gives false for the other three.
 */
export const weatherAutomatism = (name: string) =>
  device('WEATHER_AUTOMATISM', name, {
    isPresent: true,
    isHeatProtection: false,
    isHeatRecovery: true,
    shadingFronts: ['North', 'South', 'East', 'West'].map((front) => ({
      name: front,
      status: front === 'South',
    })),
  });

// Security

/** The alarm code of this home. */
export const ALARM_CODE = '1234';

/**
 * isArmed can be null as well as true or false: the garden shed passes null through more, so
 * readers must not take null for disarmed.
 */
export const alarmArea = (name: string, more: Properties = {}) =>
  device('ALARM_AREA', name, {
    isArmed: false,
    isIntrusionDetected: false,
    isCodeProtected: true,
    code: ALARM_CODE,
    ...more,
  });

/**
 * The armed state is held in three places: isArmed, isArmedAggregate and isArmed of each zone.
 * They are set separately and must be changed together. Inside the map, zone is the name text and
 * hides the function of that name.
 */
export const intrusionCentral = (name: string) =>
  device('INTRUSION_CENTRAL', name, {
    isArmed: false,
    isArmedAggregate: 'FULLY_DISARMED',
    isCodeProtected: true,
    code: ALARM_CODE,
    alarmZones: ['Doors and windows', 'Living rooms', 'Garden'].map((zone) => ({
      name: zone,
      isActive: true,
      isArmed: false,
      status: false,
    })),
    isProtectedEntrance: false,
    isAnomalyDetected: false,
    isDiscretePrealarmRaised: false,
    isIntrusionDetected: false,
    isIntrusionConfirmed: false,
    isAlertRaised: false,
    isSilentAlertRaised: false,
    isFireAlarmRaised: false,
    isTechnicalAlarmRaised: false,
  });

/**
 * Cameras and door phones share these properties, hence the type as a parameter. The defaults
 * describe a full camera and more takes abilities away: 'Old gate bell' has neither image nor
 * video.
 */
export const camera = (deviceType: string, name: string, more: Properties = {}) =>
  device(deviceType, name, {
    isImage: true,
    isVideo: true,
    isMove: true,
    isZoom: true,
    isRecord: true,
    isProfiles: false,
    isCurrentlyRecording: false,
    authenticationEnabled: true,
    distantEnabled: true,
    discoveryState: 'DISCOVERED_AND_ACCEPTED',
    driver: 'ONVIF',
    user: 'viewer',
    password: 'lens-7Qx',
    ...more,
  });

export const strike = (name: string) =>
  device('STRIKE', name, { isOpen: false, pulseDuration: 3, isCodeProtected: false });

// Energy

export const meter = (
  deviceType: string,
  name: string,
  flow: number,
  index: number,
  more: Properties = {},
) =>
  device(deviceType, name, {
    flow,
    index,
    indexMap: {},
    displayMode: 'BOTH',
    updateMode: 'PULSE',
    maximumDisplayedFlowValue: 9000,
    ...more,
  });

// Everything else

export const audio = (name: string) =>
  device('AUDIO', name, {
    deviceAdapter: 'Sonos',
    isOn: true,
    volume: 25,
    isMute: false,
    isPlaying: true,
    isRepeatActive: false,
    isShuffleActive: false,
    artistName: 'The Evening Trio',
    songTitle: 'Slow Tide',
    playlistTitle: 'Dinner',
    isFavoriteSupported: true,
    favoriteList: [
      { id: '1', label: 'Dinner' },
      { id: '2', label: 'Morning radio' },
      { id: '3', label: 'Rain on the roof' },
    ],
  });

/**
 * more is required because valueType and valueAsString have no default. The value is text whatever
 * its type, such as '45' for a 'NUMBER', and a given regex should match that text; the default
 * matches any single line.
 */
export const genericValue = (name: string, more: Properties) =>
  device('GENERIC_DEVICE', name, {
    regex: '.*',
    unit: '',
    readWriteMode: 'READ_WRITE',
    readIndicationStatusInterval: 'ONLY_AT_CONNEXION',
    ...more,
  });

export const genericSwitch = (name: string, on: string, off: string) =>
  device('GENERIC_DEVICE_ON_OFF', name, { isOn: false, customLabelOn: on, customLabelOff: off });

export const pulse = (name: string, label: string) =>
  device('GENERIC_DEVICE_PULSE', name, { isOn: false, customLabelPulse: label });

/**
 * Raising and lowering are mapped to the on and off labels: 'Raise' becomes customLabelOn, 'Lower'
 * customLabelOff.
 */
export const deadMan = (name: string, up: string, down: string) =>
  device('GENERIC_DEVICE_DEAD_MAN', name, { isOn: false, customLabelOn: up, customLabelOff: down });

export const scene = (name: string) => device('KNX_SCENE', name, { isSceneRecordable: true });

export const urlDevice = (name: string) =>
  device('URL', name, { url: 'http://127.0.0.1:4300/water' });

/** A device of a type that the app doesn't know. */
export const newKind = (name: string) => device('POOL_COVER', name, { isOpen: false });

export const priority = (name: string) =>
  device('PRIORITY', name, { isOn: false, enabled: true, priorityMode: 'NORMAL' });

export const energyManager = (name: string, deviceStatus: string) =>
  device('MIREL', name, {
    deviceStatus,
    isUserCredentialsRequired: false,
    urlMirel: 'http://energy.localhost:4300/energy',
  });
