/*
 * Builds the automation items of the simulated house: sequences, which have triggers, conditions
 * and actions, and home statuses, which have a state. Small helpers fill in the repeated fields
 * and the id prefixes, and the exported list puts the finished items together. The items refer to
 * devices, services and each other only by id strings, so a changed id has to be changed wherever
 * it is mentioned. One large sequence is built ahead of the list.
 */
import { EDGES, OPERATORS, SELECTED_DAY_OF_MONTH } from '../../theme/box-words';
import { Item, Properties } from '../box/home';

/**
 * Adds the id prefix and the defaults. The given properties come last and replace a default as a
 * whole: a home status with itemData { icon } doesn't merge with the empty itemData here.
 */
const automation = (id: string, properties: Properties): Item => ({
  id: `fim:automation:${id}`,
  type: 'AUTOMATION',
  properties: { isVisible: true, itemData: {}, ...properties },
});

/** The id contains the word by which the phone's home screen recognises a sequence. */
const sequence = (id: string, automationType: string, itemName: string, lists: Properties): Item =>
  automation(`Sequence:${id}`, {
    automationType,
    itemName,
    triggers: [],
    conditions: [],
    actions: [],
    enabled: true,
    externalAccess: true,
    isValid: true,
    status: 'IDLE',
    ...lists,
  });

/**
 * Unlike a sequence, its id has no "Sequence:" part: "night" becomes fim:automation:night, the uid
 * which the HOMESTATUS action of the holiday sequence uses. In the list below, just one status is
 * ACTIVE.
 */
const homeStatus = (id: string, itemName: string, icon: string, state: string): Item =>
  automation(id, {
    automationType: 'HOME_STATUS',
    itemName,
    itemData: { icon },
    state,
    sequencesToPlay: [],
  });

/**
 * Acts on the root group and takes no arguments. The arguments field is JSON text, so an empty
 * list is the string "[]" and not an array.
 */
const groupAction = (id: string, action: string) => ({
  id,
  type: 'HOMEITEM_GROUP_OPERATION',
  configuration: { action, arguments: '[]', uid: 'fim:group:root' },
});

/**
 * The id only names the element within its sequence. Some elements are written out as plain
 * objects instead, because they carry no id.
 */
const element = (id: string, type: string, configuration: Properties) => ({
  id,
  type,
  configuration,
});

/**
 * Takes the device id without its prefix, and the arguments as JSON text whose numbers are strings
 * too: setIntensity with '["40"]' is sent on unchanged. Left out, it stands for an empty list.
 */
const deviceAction = (id: string, device: string, action: string, written = '[]') =>
  element(id, 'DEVICE_OPERATION', { action, uid: `fim:device:${device}`, arguments: written });

/**
 * The value is text for each kind of property, so a switched-off light is compared with 'false'
 * and a temperature with '20'. Like deviceAction, it adds the prefix to the device id itself.
 */
const deviceCondition = (
  id: string,
  device: string,
  operator: string,
  property: string,
  value: string,
) => element(id, 'DEVICE_CONDITION', { uid: `fim:device:${device}`, operator, property, value });

/**
 * Shared by the storm trigger and the mild condition, so that both refer to the same forecast.
 * This constant and the next two must stand above the holiday sequence, which reads them while the
 * module loads.
 */
const FORECAST = 'fim:weatherforecast:service';
/**
 * A full id with its prefix, since it goes into element directly and not through deviceAction. The
 * SONOS_GROUP action needs it twice: as its uid and, as JSON text, in its list of ids.
 */
const MUSIC = 'fim:device:ground-floor.living-room.music';
/**
 * The time fields that the calendar triggers of the holiday sequence have in common. Spread it
 * first, so that later fields win: at-dusk keeps the time 18:07:00 and the start date but replaces
 * the mode TIME with EPHEMERIS.
 */
const repeated = (time: string) => ({ timeProgramMode: 'TIME', time, startDate: '2025-01-06' });

/** Contains every kind of element. Disabled, so that it doesn't start by itself. */
const holidayEvening = sequence('holiday-evening', 'VESTROBE', 'Holiday evening', {
  enabled: false,
  triggers: [
    element('at-dusk', 'WEEKLY', {
      ...repeated('18:07:00'),
      timeProgramMode: 'EPHEMERIS',
      sunPosition: 'BEFORE_SUNSET',
      offset: '00:5:00',
      allXWeeks: '1',
      days: 'FRIDAY;SATURDAY',
    }),
    element('monthly', 'MONTHLY', {
      ...repeated('19:00:00'),
      allXMonths: '1',
      mode: 'RANK_DAY_OF_WEEK',
      rank: 'FIRST',
      dayOfWeek: 'SUNDAY',
    }),
    element('yearly', 'YEARLY', {
      ...repeated('17:30:00'),
      mode: SELECTED_DAY_OF_MONTH,
      day: '24',
      month: '12',
    }),
    element('once', 'ONE_SHOT', { ...repeated('20:00:00'), date: '2025-01-06' }),
    element('darkness', 'DEVICE_CHANGED', {
      property: 'luminosity',
      uid: 'fim:device:garden.daylight',
      edgeOperator: EDGES.FALLING,
      thresholdValue: '200',
    }),
    element('storm', 'WEATHER_FORECAST_CHANGED', {
      property: 'tomorrowWeatherType',
      uid: FORECAST,
      thresholdValue: 'THUNDERSTORM',
    }),
  ],
  conditions: [
    {
      type: 'HOMESTATUS_CONDITION',
      configuration: { operator: OPERATORS.EQUAL, value: 'fim:automation:travelling' },
    },
    deviceCondition('dark-hall', 'ground-floor.hall.hall-light', OPERATORS.EQUAL, 'isOn', 'false'),
    element('mild', 'WEATHER_FORECAST_CONDITION', {
      uid: FORECAST,
      operator: OPERATORS.ABOVE,
      property: 'tomorrowMinTemperature',
      value: '0',
    }),
    element('not-simulated', 'PRESENCE_SIMULATION_CONDITION', {
      operator: OPERATORS.EQUAL,
      property: 'enabled',
      value: 'false',
    }),
  ],
  actions: [
    groupAction('shutters', 'close'),
    deviceAction('lamp', 'ground-floor.living-room.ceiling-light', 'setIntensity', '["40"]'),
    element('alone', 'SONOS_GROUP', {
      operation: 'UNGROUP',
      uid: MUSIC,
      sonosUIDList: JSON.stringify([MUSIC]),
    }),
    element('simulate', 'PRESENCE_SIMULATION_OPERATION', {
      action: 'enable',
      uid: 'fim:presencesimulation:service',
      arguments: '[]',
    }),
    element('pause', 'DELAY', { delay: '10' }),
    {
      type: 'SEQUENCE_OPERATION',
      configuration: { operation: 'PLAY', uid: 'fim:automation:Sequence:garden-lights' },
    },
    element('night', 'HOMESTATUS', { uid: 'fim:automation:night' }),
    {
      type: 'NOTIFICATION',
      configuration: {
        priority: 'NORMAL',
        subject: 'Holiday evening',
        text: 'The house looks lived in.',
        notificationTypes: '["SILENT"]',
        timeout: '00:00:00',
        recipients: '["home","Ana"]',
      },
    },
  ],
});

/**
 * Ids in this list are used by the holiday sequence above: it plays garden-lights, sets the status
 * night and compares with travelling. Renaming one of these here without changing it there would
 * leave a reference to nothing. The sequences start with empty lists, so an entry states only the
 * triggers, conditions and actions it has; those without triggers, such as Leaving home, keep an
 * empty list.
 */
export const automations: Item[] = [
  sequence('good-night', 'VESTROBE', 'Good night', {
    triggers: [
      {
        id: '5f0c2a1e-6d0b-4c56-9d53-0e1f5b7f0a11',
        type: 'DAILY',
        configuration: {
          time: '23:15:00',
          timeProgramMode: 'TIME',
          startDate: '2025-01-06',
          allXDays: '1',
        },
      },
    ],
    actions: [
      groupAction('0b9d7f02-1c55-4a53-8a0e-6a3f6f4b6c21', 'switchOff'),
      {
        id: '77a1c4b8-6a0e-4f0f-8d5b-2f0c3e9d1b32',
        type: 'DELAY',
        configuration: { delay: '5' },
      },
      groupAction('c2f4b6d8-91e3-4b7a-a5c6-3d2e1f0a9b43', 'close'),
    ],
  }),
  sequence('leaving', 'VESTROBE', 'Leaving home', {
    actions: [
      groupAction('d3a5c7e9-82f4-4c6b-b7d8-4e3f2a1b0c54', 'switchOff'),
      {
        type: 'NOTIFICATION',
        configuration: {
          priority: 'NORMAL',
          subject: 'Willow House',
          text: 'Everything is switched off.',
          notificationTypes: '["CLIENT_APPLICATION"]',
          timeout: '00:00:00',
          recipients: '["home"]',
        },
      },
    ],
  }),
  sequence('morning-shutters', 'SEQUENCE', 'Morning shutters', {
    triggers: [
      {
        id: 'e4b6d8fa-73a5-4d7c-88e9-5f4a3b2c1d65',
        type: 'WEEKLY',
        configuration: {
          time: '07:00:00',
          timeProgramMode: 'TIME',
          startDate: '2025-01-06',
          allXWeeks: '1',
          days: 'MONDAY;TUESDAY;WEDNESDAY;THURSDAY;FRIDAY',
        },
      },
    ],
    actions: [groupAction('f5c7e9ab-64b6-4e8d-99fa-6a5b4c3d2e76', 'open')],
  }),
  holidayEvening,
  sequence('garden-lights', 'VESTROBE', 'Garden lights', {
    actions: [
      deviceAction('path', 'garden.path-lights', 'switchOn'),
      deviceAction('terrace', 'garden.terrace', 'setIntensity', '["70"]'),
    ],
  }),
  // Its device doesn't exist any more
  sequence('fountain', 'VESTROBE', 'Fountain', {
    isValid: false,
    actions: [deviceAction('pump', 'garden.fountain-pump', 'switchOn')],
  }),
  // With conditions in the format of older apps
  sequence('watering', 'VESTROBE', 'Watering', {
    conditions: [
      {
        type: 'LOGICAL_CONDITION',
        configurationConditions: {
          conditions: [
            deviceCondition('dry', 'garden.rain', OPERATORS.EQUAL, 'isRaining', 'false'),
            deviceCondition('warm', 'garden.greenhouse', OPERATORS.ABOVE, 'temperature', '20'),
          ],
        },
      },
    ],
    actions: [deviceAction('water', 'garden.water-the-beds', 'doRequest')],
  }),
  homeStatus('at-home', 'At home', 'at-home-white', 'ACTIVE'),
  homeStatus('night', 'Night', 'hs-night', 'INACTIVE'),
  homeStatus('travelling', 'Travelling', 'hs-travel', 'INACTIVE'),
];
