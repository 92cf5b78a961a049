/*
 * Lists what can be automated for lights, sockets, shutters, audio, generic devices and things
 * that are merely launched. The constants and helpers above the table hold settings and groups of
 * options that several entries share, and `offer` joins them in the order written. That order
 * matters for conditions: `measure` begins with a title, and whatever follows stands beneath it,
 * so plain conditions come before the measures.
 */
import { OPERATORS } from '../box-words';
import { Options } from '../theme';
import {
  PERCENT,
  Settings,
  commands,
  flag,
  measure,
  mode,
  offer,
  onOff,
  option,
  pickedBy,
  states,
  when,
} from './option';

/**
 * Spreads the percent slider and the device condition into one object, so that setting the
 * intensity and comparing it are offered to the same lights.
 */
const DIMMABLE = { ...PERCENT, ...when('isDimmable') };
const COLOURED = when('isColor');
const SONOS = when('deviceAdapter', 'Sonos');
const { EQUAL, NOT_EQUAL, ABOVE, BELOW } = OPERATORS;

/**
 * The values are the texts 'true' and 'false', not booleans, as modes hold strings.
 */
const ON_OR_OFF = {
  modes: [
    mode('true', 'SEQUENCES.OPERATIONS.MODE.ON', 'tn-icon-interface-check'),
    mode('false', 'SEQUENCES.OPERATIONS.MODE.OFF', 'tn-icon-interface-close'),
  ],
};

/**
 * The values must stay the same as the keys given to `states` in `shutter`, or triggers and
 * conditions would speak of different states.
 */
const OPEN_STATES = {
  modes: [
    mode('FULLY_OPEN', 'SEQUENCES.OPERATIONS.MODE.OPEN', 'tn-icon-interface-arrow-up'),
    mode('PARTIALLY_OPEN', 'SEQUENCES.OPERATIONS.MODE.HALF_OPEN', 'tn-icon-interface-minus'),
    mode('FULLY_CLOSED', 'SEQUENCES.OPERATIONS.MODE.CLOSED', 'tn-icon-interface-arrow-down'),
  ],
};

/**
 * What a type adds goes between the open states and the automatism. The latter is only an action,
 * so it doesn't end up under the title of a measure that was passed in.
 */
const shutter = (...more: Parameters<typeof offer>) =>
  offer(
    commands({ open: 'OPEN', close: 'CLOSE', stop: 'STOP' }),
    { triggers: [option('openState', 'BECOMES', OPEN_STATES)] },
    states('openState', {
      FULLY_OPEN: 'IS_FULLY_OPEN',
      PARTIALLY_OPEN: 'IS_PARTIALLY_OPEN',
      FULLY_CLOSED: 'IS_FULLY_CLOSED',
    }),
    ...more,
    option('setAutomatismActivationStatus', 'AUTOMATISM', {
      ...ON_OR_OFF,
      ...when('isAutomatismSupported'),
    }),
  );

/**
 * IS_AT_POSITION follows the measure, so it stands under the same title as IS_CLOSED_OVER and
 * IS_CLOSED_UNDER. Its label doesn't name the property either.
 */
const position = offer(
  option('setPosition', 'SET_POSITION', PERCENT),
  measure('position', PERCENT, 'IS_CLOSED'),
  {
    conditions: [option('position', 'IS_AT_POSITION', { ...PERCENT, operator: EQUAL })],
  },
);

/**
 * Spread only into the over and under conditions of GENERIC_DEVICE; equality and changes are
 * offered without regard to `valueType`.
 */
const NUMERIC = { ...when('valueType', 'NUMBER'), conditionValue2: 'DECIMAL' };
/**
 * Without modes or `sliderMax`, `option` would choose the boolean picker; `pickedBy` replaces it
 * with the input.
 */
const typed = (label: string, settings?: Settings) =>
  pickedBy('input', option('valueAsString', label, settings));

/** Lights, shutters, music, and what is simply switched or launched. */
export const roomOptions: Record<string, Options> = {
  LIGHT: offer(
    onOff(),
    option('setIntensity', 'SET_INTENSITY', DIMMABLE),
    pickedBy('slider-color', option('setHsb', 'SET_COLOR', COLOURED)),
    option('setWhiteTemperaturePercentage', 'SET_WHITE', {
      ...PERCENT,
      ...when('isWhiteTemperature'),
    }),
    {
      conditions: [
        pickedBy('slider-color', option('hsb', 'IS_COLOR', { ...COLOURED, operator: EQUAL })),
      ],
    },
    measure('intensity', DIMMABLE),
  ),
  SWITCHED_SOCKET: onOff(),
  GENERIC_DEVICE_ON_OFF: onOff(),
  GENERIC_DEVICE_PULSE: commands({ switchOn: 'LAUNCH' }),
  GENERIC_DEVICE: {
    actions: [pickedBy('input', option('setValueAsString', 'SET_VALUE'))],
    triggers: [typed('VALUE_CHANGES')],
    conditions: [
      typed('IS', { operator: EQUAL }),
      typed('IS_NOT', { operator: NOT_EQUAL }),
      typed('IS_OVER', { ...NUMERIC, operator: ABOVE }),
      typed('IS_UNDER', { ...NUMERIC, operator: BELOW }),
    ],
  },
  PRIORITY: offer(
    onOff(),
    commands({ enable: 'ENABLE', disable: 'DISABLE' }),
    flag('enabled', 'IS_ENABLED', 'IS_DISABLED'),
  ),

  SHUTTER: shutter(),
  SHUTTER_EXTENDED: shutter(position),
  SHUTTER_BLINDS: shutter(
    position,
    option('setSlatsAngle', 'SET_SLATS', PERCENT),
    measure('slatsAngle', PERCENT, 'ARE'),
  ),

  AUDIO: offer(
    onOff(),
    commands({ play: 'PLAY_MUSIC', pause: 'PAUSE' }),
    pickedBy('favlist', option('playFavoriteById', 'SELECT_FAVORITE')),
    option('setVolume', 'SET_VOLUME', PERCENT),
    commands({ nextTrack: 'NEXT_TRACK', previousTrack: 'PREVIOUS_TRACK' }),
    option('setMute', 'MUTE', ON_OR_OFF),
    option('setRepeatActive', 'REPEAT', ON_OR_OFF),
    option('setShuffleActive', 'SHUFFLE', ON_OR_OFF),
    pickedBy('sonos-group', option('GROUP', 'GROUP', SONOS)),
    option('UNGROUP', 'UNGROUP', SONOS),
    flag('isPlaying', 'PLAYING', 'PAUSED'),
    measure('volume', PERCENT),
  ),

  KNX_SCENE: commands({ launchScene: 'LAUNCH' }),
  URL: commands({ doRequest: 'LAUNCH' }),
  SEQUENCE: commands({ PLAY: 'PLAY' }),
  VESTROBE: commands({ PLAY: 'PLAY' }),
};
