import type {
  ResponsePropertyColorModeEnum,
  TextOf,
} from '../../../../codegen/tavrino-module/models';
import { Information } from '../items/api-item';
import {
  ARMED_AGGREGATE_MODE,
  HOT_WATER_MODE,
  HEATING_COOLING_MODE,
  OPEN_STATE,
  SHUTTER_TYPE,
} from './enums';

/** The properties of devices and sequences that the app uses. Which of them exist depends on the type. */
export interface DeviceInformation extends Information {
  deviceType?: string;
  /** Type of a sequence, which has no `deviceType`. */
  automationType?: string;
  itemName?: string;
  itemDescription?: string;
  /** Data stored by apps, for example the icon chosen by the user. */
  itemData?: Record<string, unknown> | null;
  /** Set by the app: false if the device's state is unknown or the device is offline. */
  isStable?: boolean;
  deviceStatus?: string | null;
  isUserCredentialsRequired?: boolean | null;
  enabled?: boolean | null;

  // Lights
  isOn?: boolean | null;
  isDimmable?: boolean | null;
  /** 0 to 100. */
  intensity?: number | null;
  /** Hue in degrees, saturation and brightness in percent. */
  hsb?: number[] | null;
  whiteTemperaturePercentage?: number | null;
  /** The light's range of white temperatures, in kelvin. */
  whiteTemperatureMin?: number | null;
  whiteTemperatureMax?: number | null;
  isColor?: boolean | null;
  isWhiteTemperature?: boolean | null;
  colorMode?: TextOf<typeof ResponsePropertyColorModeEnum.ValueEnum> | null;
  /** Null or undefined for empty slots. */
  lightPresets?: (LightPreset | null | undefined)[] | null;

  // Shutters and strikes
  isOpen?: boolean | null;
  shutterType?: keyof typeof SHUTTER_TYPE | null;
  openState?: keyof typeof OPEN_STATE | null;
  isAutomatismSupported?: boolean | null;
  /** 0 is open, 100 is closed. */
  position?: number | null;
  slatsAngle?: number | null;
  automatismActivationStatus?: boolean | null;
  isPresent?: boolean | null;
  shadingFronts?: { name?: string; status?: boolean | null }[] | null;

  // Heating, hot water and ventilation
  temperatureSetpoint?: number | null;
  /** One for each operating mode, in the order of `indexOfOperatingMode`. */
  defaultTemperatureSetpointsHeating?: number[] | null;
  defaultTemperatureSetpointsCooling?: number[] | null;
  heatingCoolingMode?: HEATING_COOLING_MODE | null;
  operatingMode?: string | null;
  operatingModeFormat?: string | null;
  installationType?: string | null;
  globalHeatingZones?: Information[] | null;
  hotWaterMode?: HOT_WATER_MODE | null;
  speed?: number | null;
  numberOfSpeed?: number | null;
  ventilationMode?: string | null;
  isTurboOn?: boolean | null;

  // Audio
  volume?: number | null;
  isMute?: boolean | null;
  isPlaying?: boolean | null;
  isRepeatActive?: boolean | null;
  isShuffleActive?: boolean | null;
  artistName?: string | null;
  songTitle?: string | null;
  playlistTitle?: string | null;
  favoriteList?: { id: string; label: string }[] | null;

  // Security and cameras. Null means that the box hasn't reported a state yet
  isArmed?: boolean | null;
  isArmedAggregate?: ARMED_AGGREGATE_MODE | null;
  alarmZones?: AlarmZone[] | null;
  isImage?: boolean | null;
  isVideo?: boolean | null;
  isMove?: boolean | null;
  isZoom?: boolean | null;
  isRecord?: boolean | null;
  isCurrentlyRecording?: boolean | null;
  /** Whether the video is available outside the home. */
  distantEnabled?: boolean | null;
  driver?: string | null;

  // Other devices
  pulseDuration?: number | null;
  customLabelOn?: string | null;
  customLabelOff?: string | null;
  customLabelPulse?: string | null;
  isSceneRecordable?: boolean | null;
  urlMirel?: string | null;
  valueAsString?: string | null;
  valueType?: string | null;
  regex?: string | null;
  unit?: string | null;
  readWriteMode?: string | null;

  // Meters
  /** "--" if the box has no value. */
  flow?: number | string | null;
  maximumDisplayedFlowValue?: number | null;
  index?: number | null;
  /** Counter readings by `tariffId`. */
  indexMap?: Record<string, number> | null;
  displayMode?: string;
  isWaterLeaking?: boolean | null;

  // Sequences
  isValid?: boolean | null;
  isCodeProtected?: boolean | null;
  triggers?: unknown[] | null;
  conditions?: unknown[] | null;
  actions?: unknown[] | null;
}

/** A colour or white temperature that the user has saved for a light. */
export interface LightPreset {
  type: 'hsb' | 'wt';
  hsb?: number[] | null;
  /** Percentage of the light's range. 0 is stored as null. */
  wt?: number | null;
  /** The same percentage, and the intensity. */
  wti?: number[] | null;
}

export interface AlarmZone extends Information {
  isActive?: boolean | null;
  /** The state reported by the box. */
  isArmed?: boolean | null;
  /** The state chosen by the user. Only used in the app. */
  status?: boolean | null;
}
