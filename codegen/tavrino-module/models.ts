/*
 * The values of properties that hold one of several texts, such as
 * `ResponsePropertyColorModeEnum.ValueEnum.WHITETEMPERATURE`. A newer box may send others too.
 */

/** Type of an enumeration's values: `TextOf<typeof ResponsePropertyColorModeEnum.ValueEnum>`. */
export type TextOf<E> = E[keyof E];

/**
 * Removes underscores at the type level, one per step: `INTERVAL_10_MINUTES` splits at its first
 * underscore into `INTERVAL` and `10_MINUTES`, the tail becomes `10MINUTES`, and the result is
 * `INTERVAL10MINUTES`. A text without an underscore ends the recursion unchanged. The result must
 * equal what `replaceAll` yields in `enumerations`, or the types would name keys that the objects
 * don't have.
 */
type Key<Text extends string> = Text extends `${infer Head}_${infer Tail}`
  ? `${Head}${Key<Tail>}`
  : Text;
/**
 * Describes the result of `enumerations`: the outer keys are the names of the lists, the inner
 * ones the shortened texts, and each value keeps its exact literal type, which is what `TextOf`
 * collects.
 */
type Enumerations<M extends Record<string, readonly string[]>> = {
  /**
   * Two texts of a list that differ only in underscores would share a key. The type would then
   * allow either text while the object holds just the later one, so a list must not contain such a
   * pair.
   */
  readonly [E in keyof M]: { readonly [Text in M[E][number] as Key<Text>]: Text };
};

/** Makes an object for each list. The key of a text is the text without underscores. */
/* @__NO_SIDE_EFFECTS__ */
function enumerations<const M extends Record<string, readonly string[]>>(model: M) {
  // The inner call turns `WHITE_TEMPERATURE` into the entry `WHITETEMPERATURE:
  // 'WHITE_TEMPERATURE'`; the outer one files the finished object under its list name. The keys
  // keep the order of the list, since none of the texts is a bare integer, which JavaScript would
  // move to the front. `Object.fromEntries` loses the literal keys, so the cast restores them
  // unchecked. The function must stay free of side effects, because its annotation lets a bundler
  // drop calls whose result isn't used.
  return Object.fromEntries(
    Object.entries(model).map(([name, texts]) => [
      name,
      Object.fromEntries(texts.map((text) => [text.replaceAll('_', ''), text])),
    ]),
  ) as Enumerations<M>;
}

// Lights, shutters, security and what all devices have

export const ResponsePropertyColorModeEnum = enumerations({
  ValueEnum: ['WHITE', 'COLOR', 'WHITE_TEMPERATURE'],
});
export const ResponsePropertyShutterOpenStateEnum = enumerations({
  ValueEnum: ['FULLY_CLOSED', 'PARTIALLY_OPEN', 'FULLY_OPEN'],
});
export const ResponsePropertyIsArmedAggregateStateEnum = enumerations({
  ValueEnum: ['FULLY_ARMED', 'PARTIALLY_ARMED', 'FULLY_DISARMED'],
});
export const ResponsePropertyDeviceDiscoveryStatusEnum = enumerations({
  ValueEnum: ['NOT_DISCOVERED', 'DISCOVERED', 'DISCOVERED_AND_ACCEPTED'],
});
/**
 * Singular and plural are part of the key: `INTERVAL_1_HOUR` becomes `INTERVAL1HOUR`, but
 * `INTERVAL_2_HOURS` becomes `INTERVAL2HOURS`. The first and last texts hold no duration, so code
 * that takes a number from the text must treat them separately.
 */
export const ResponsePropertyReadIndicationStatusIntervalEnum = enumerations({
  ValueEnum: [
    'ONLY_AT_CONNEXION',
    'INTERVAL_1_MINUTE',
    'INTERVAL_2_MINUTES',
    'INTERVAL_3_MINUTES',
    'INTERVAL_5_MINUTES',
    'INTERVAL_10_MINUTES',
    'INTERVAL_15_MINUTES',
    'INTERVAL_30_MINUTES',
    'INTERVAL_45_MINUTES',
    'INTERVAL_1_HOUR',
    'INTERVAL_2_HOURS',
    'INTERVAL_3_HOURS',
    'INTERVAL_5_HOURS',
    'INTERVAL_12_HOURS',
    'INTERVAL_24_HOURS',
    'NEVER',
  ],
});
export const ResponsePropertyFanSelectionTypeEnum = enumerations({
  ValueEnum: ['PERCENTAGE', 'ONOFF'],
});

// KNX values and variables

export const ResponsePropertyKnxDatapointTypeEnum = enumerations({
  ValueEnum: [
    'DPT1',
    'DPT2',
    'DPT3',
    'DPT4',
    'DPT5',
    'DPT5_1',
    'DPT6',
    'DPT7',
    'DPT8',
    'DPT9',
    'DPT9_1',
    'DPT9_4',
    'DPT9_5',
    'DPT9_7',
    'DPT10',
    'DPT11',
    'DPT12',
    'DPT13',
    'DPT14',
    'DPT16',
    'DPT20',
    'DPT20_102',
  ],
});
export const ResponsePropertyRoundingModeEnum = enumerations({
  ValueEnum: ['UNIT', 'TENTH', 'HUNDREDTH'],
});
/**
 * Written by hand because its keys aren't the texts without underscores: `Boolean` stands for
 * `boolean`. The text of `String` keeps its capital, unlike the others, so comparisons must
 * respect case. `as const` keeps the literal types that `TextOf` needs.
 */
export const ResponsePropertyType = {
  ValueEnum: {
    Boolean: 'boolean',
    Short: 'short',
    Int: 'int',
    Long: 'long',
    Float: 'float',
    Double: 'double',
    Datetime: 'datetime',
    String: 'String',
  },
} as const;

// Thermostats

export const ResponsePropertyThermostatTypeEnum = enumerations({
  ValueEnum: ['VARKO', 'MOLTAR', 'ATC', 'CUSTOM'],
});
export const ResponsePropertyHowToSetTemperatureSetpointEnum = enumerations({
  ValueEnum: ['DONT_USE', 'DIRECTLY', 'BY_05_DEGREES_STEPS', 'ATC_2_BYTES', 'ATC_8_BYTES'],
});
export const ResponsePropertyOperatingModeFormatEnum = enumerations({
  ValueEnum: ['DONT_USE', 'ONE_BYTE', 'FOUR_TIMES_ONE_BIT'],
});
export const ResponsePropertyOperatingModeStatusTypeEnum = enumerations({
  ValueEnum: ['DONT_USE', 'NORMAL', 'ADVANCED'],
});
/**
 * Written by hand too: `enumerations` would name the first key `PLUSMINUS05`, whereas here it is
 * `_05`. The leading underscore makes the keys valid after a dot and keeps them in the written
 * order; a bare `10` would count as an integer key and move ahead of `05`.
 */
export const ResponsePropertyTemperatureAdjustingDeltaEnum = {
  ValueEnum: {
    _05: 'PLUS_MINUS_05',
    _1: 'PLUS_MINUS_1',
    _2: 'PLUS_MINUS_2',
    _3: 'PLUS_MINUS_3',
    _4: 'PLUS_MINUS_4',
    _5: 'PLUS_MINUS_5',
    _6: 'PLUS_MINUS_6',
    _7: 'PLUS_MINUS_7',
    _8: 'PLUS_MINUS_8',
    _9: 'PLUS_MINUS_9',
    _10: 'PLUS_MINUS_10',
  },
} as const;
export const ResponsePropertyThermostatInstallationTypeEnum = enumerations({
  ValueEnum: ['ONLY_HEATING', 'ONLY_COOLING', 'HEATING_AND_COOLING'],
});
export const ResponsePropertyRegulationTypeEnum = enumerations({
  ValueEnum: ['PROPORTIONAL_INTEGRAL', 'SWITCHING_PROPORTIONAL_INTEGRAL', 'SWITCHING_TWO_POINT'],
});
export const ResponsePropertyTadoOperatingModeEnum = enumerations({
  ValueEnum: ['AUTO', 'AUTO_DEROGATION', 'PROTECTION'],
});

// Heating control and hot water

export const ResponsePropertyGlobalHeatingMode = enumerations({
  ValueEnum: [
    'AUTOMATIC',
    'SHORT_ABSENCE',
    'LONG_ABSENCE',
    'HOLIDAY_ECO',
    'HOLIDAY_PROTECTION',
    'PROTECTION',
  ],
});
/**
 * One call makes both enumerations, so `ModeEnum.PROTECTION` and
 * `StatusEnum.PROTECTIONOPENINGDETECTION` are found under the same export but in separate objects.
 */
export const ResponsePropertyArrayGlobalHeatingZoneValue = enumerations({
  ModeEnum: ['COMFORT', 'STANDBY', 'ECONOMY', 'PROTECTION'],
  StatusEnum: [
    'AUTOMATIC',
    'EXEMPTION',
    'SCHEDULED_EXEMPTION',
    'ECO_PRESENCE_DETECTION',
    'TARIFF_REDUCTION',
    'PRIORITY',
    'PROTECTION_OPENING_DETECTION',
  ],
});
export const ResponsePropertyHotWaterModeEnum = enumerations({ ValueEnum: ['AUTO', 'I', 'O'] });

// Energy and measures

export const ResponsePropertyEnergyType = enumerations({
  ValueEnum: ['ELECTRICITY', 'WATER', 'GAS'],
});
export const ResponsePropertyDisplayModeEnum = enumerations({
  ValueEnum: ['BOTH', 'ONLY_INDEX', 'ONLY_FLOW'],
});
export const ResponsePropertyMeasureDataType = enumerations({
  ValueEnum: ['BOOLEAN', 'DOUBLE', 'INTEGER', 'JSON', 'MAP', 'INDEXES'],
});

// Automation

const TRIGGER_TYPES = [
  'EVENT',
  'DEVICE_CHANGED',
  'VARIABLE_CHANGED',
  'KNX',
  'MEASURE_CHANGED',
  'CYCLIC',
  'ONE_SHOT',
  'DAILY',
  'WEEKLY',
  'MONTHLY',
  'YEARLY',
  'WEATHER_FORECAST_CHANGED',
] as const;
/**
 * `TRIGGER_TYPES` needs its `as const`: a plain array constant would widen to `string[]` before it
 * reaches `enumerations`, and the named keys would be lost from the type. This export and the next
 * hold equal texts in separate objects, so `ResultEnum.ONESHOT` and `TypeEnum.ONESHOT` are both
 * `ONE_SHOT` and can be compared.
 */
export const ResponseOperationListTriggerType = enumerations({ ResultEnum: TRIGGER_TYPES });
export const ResponseOperationListScheduledDateDescriptorTriggerDescriptor = enumerations({
  TypeEnum: TRIGGER_TYPES,
});
/**
 * `KNX` is the one text without the ending `_CONDITION`, and it is also a trigger type and an
 * action type. The text alone therefore doesn't tell which kind of descriptor it came from.
 */
export const ResponsePropertyCollectionConditionDescriptorValue = enumerations({
  TypeEnum: [
    'VARIABLE_CONDITION',
    'DEVICE_CONDITION',
    'LOGICAL_CONDITION',
    'HOMESTATUS_CONDITION',
    'KNX',
    'MEASURE_CONDITION',
    'TIME_CONDITION',
    'DATE_CONDITION',
    'EPHEMERIS_CONDITION',
    'PRESENCE_SIMULATION_CONDITION',
    'WEATHER_FORECAST_CONDITION',
  ],
});
/**
 * Some texts begin with another whole text, such as `DELAY` and `DELAY_MIN_MAX` or `DIALOG_OK` and
 * `DIALOG_OK_CANCEL`, so compare them in full and not by their beginning.
 */
export const ResponsePropertyCollectionActionDescriptorValue = enumerations({
  TypeEnum: [
    'DELAY',
    'EVENT',
    'IF',
    'STOP',
    'SEQUENCE_OPERATION',
    'WHILE',
    'DEVICE_OPERATION',
    'MATHEMATICAL_OPERATION',
    'HOMESTATUS',
    'KNX',
    'NOTIFICATION',
    'TARIFF',
    'EXPORT_MEASURES',
    'DIALOG_OK',
    'DIALOG_OK_CANCEL',
    'DIALOG_YES_NO',
    'HOMEITEM_GROUP_OPERATION',
    'ASSIGNMENT_VARIABLE_ACTION',
    'STRING_OPERATION',
    'SONOS_GROUP',
    'DELAY_MIN_MAX',
    'SYSTEM_OPERATION',
    'PRESENCE_SIMULATION_OPERATION',
  ],
});
export const ResponsePropertySequenceStatus = enumerations({ ValueEnum: ['IDLE', 'RUNNING'] });
export const ResponsePropertyWeatherAutomatismTypeEnum = enumerations({
  ValueEnum: ['PRESENCE', 'HEAT_PROTECTION_RECOVERY'],
});

// Notifications

export const ResponseOperationNotificationBeanResult = enumerations({
  PriorityEnum: ['HIGH', 'NORMAL', 'LOW'],
  TypeEnum: ['CLIENT_APPLICATION', 'EMAIL', 'SILENT', 'SYSTEM'],
  AcknowledgmentTypeEnum: ['OK', 'WAIT_OK', 'WAIT_YES_NO', 'WAIT_OK_CANCEL'],
});

// The box itself

export const ResponsePropertyTavrinoStatus = enumerations({
  ValueEnum: ['STARTING', 'RESETTING', 'IMPORTING', 'ACTIVE', 'STOPPING'],
});
/**
 * The codes are in capitals, so a browser language such as `fr-FR` must be cut to its first part
 * and converted before it is compared with them.
 */
export const ResponsePropertyLanguageEnum = enumerations({
  ValueEnum: [
    'FR',
    'EN',
    'DE',
    'NL',
    'IT',
    'ES',
    'PT',
    'SV',
    'FI',
    'TR',
    'PL',
    'ZH',
    'RU',
    'AR',
    'EL',
    'CS',
    'DA',
    'HR',
    'UK',
  ],
});

// Incomplete lists: the box may use further values

export const ResponsePropertyUpdateModeEnum = enumerations({ ValueEnum: ['DIRECT', 'PULSE'] });
/**
 * `TextOf` covers only the listed texts, so a `switch` over these values still needs a default
 * branch.
 */
export const ResponsePropertyValueTypeEnum = enumerations({
  ValueEnum: ['BOOLEAN', 'DATE', 'TIME', 'STRING', 'DECIMAL', 'NUMBER'],
});
export const ResponsePropertyVentilationMode = enumerations({ ValueEnum: ['STEP', 'PERCENTAGE'] });
export const ResponsePropertyWeatherTypeEnum = enumerations({
  ValueEnum: [
    'SUN',
    'SUN_CLOUD',
    'SUN_RAIN',
    'CLOUD',
    'RAIN',
    'THUNDERSTORM',
    'NIGHT_CLEAR',
    'NIGHT_RAIN',
  ],
});

// Records

/** One slot of a colour light's `lightPresets`; an empty slot is null. */
export type ResponsePropertyCollectionLightPresetValue =
  | { type: 'hsb'; hsb: [hue: number, saturation: number, brightness: number]; wt: null }
  | {
      /**
       * Checking `type` narrows the slot to one variant, but an empty slot has no `type`, so test
       * for null first.
       */
      type: 'wt';
      hsb: null;
      /** White temperature in percent; null stands for 0. */
      wt: number | null;
      /**
       * The pair may be absent, so check for it before taking an element.
       */
      wti?: [whiteTemperature: number, intensity: number];
    };
/** One planned run of a sequence. */
export interface ResponseOperationListScheduledDateDescriptor {
  uid: string;
  /**
   * Can be a text or a number, so sorting or calculating with it requires converting both forms to
   * one first.
   */
  dateTime: string | number;
}
/** The answer to `checkCode`. */
export interface ResponseOperationCodeStatus {
  /**
   * The fields sit inside `result`, so a wrong code is seen in `result.status` and not at the top
   * level.
   */
  result: { status: boolean; /** Attempts that remain. */ retryCounter: number };
}

// Types of objects that the clients return unchanged

export interface ResponsePropertyThermostatTimeProgramBean {
  value: Record<string, unknown>;
}
/**
 * `unknown` makes users of these records check or cast a field before they use it.
 */
export type ResponsePropertyCollectionMeasureTypeBean = Record<string, unknown>;
export type ResponsePropertySequenceConfigurationValue = Record<string, unknown>;
export type ResponsePropertyVariableConfigurationValue = Record<string, unknown>;
export interface ResponsePropertyVariableConfiguration {
  value: ResponsePropertyVariableConfigurationValue;
}
