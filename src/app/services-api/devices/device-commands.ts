/*
 * Builds a class whose command methods are generated from two tables when the module loads. Each
 * entry computes, from the arguments and the known information, the changes to show at once. The
 * generated method applies them with `change` and then sends the command under the entry's name,
 * through `operate` for the first table and `operateSoon` for the sliders. The exported type is
 * derived from the same tables, so a new entry also becomes a typed method.
 */
import { ApiItem } from '../items/api-item';
import type { Device } from './device';
import { attempt } from '../items/requests';
import { colorTemperaturePercentageToRgb } from '../utils/color-utils';
import { DeviceInformation } from './device-information';
import { HEATING_COOLING_MODE, HOT_WATER_MODE, OPERATING_MODE } from './enums';
import { indexOfOperatingMode } from './thermostat-information';

/**
 * For commands without arguments and without a visible effect. Its parameter list is empty, so no
 * arguments are sent either.
 */
const nothing = () => null;

/**
 * The field that holds the default setpoints, by the current `heatingCoolingMode`.
 */
const DEFAULT_SETPOINTS = {
  HEATING: 'defaultTemperatureSetpointsHeating',
  COOLING: 'defaultTemperatureSetpointsCooling',
} as const;

/**
 * Commands that reach the box at once, under their own name and with their own arguments.
 * Each tells what screens show of it before the box reports the effect. `this` is what is known of
 * the device.
 */
const COMMANDS = table({
  // Scenes, ventilation and hot water
  launchScene: nothing,
  recordScene: nothing,
  turboOn: () => ({ isTurboOn: true }),
  turboOff: () => ({ isTurboOn: false }),
  setHotWaterMode: (hotWaterMode: HOT_WATER_MODE) => ({ hotWaterMode }),

  // Shutters, strikes and devices that run while a button is held. Sequences stop and play, too.
  open: () => ({ isOpen: true }),
  close: () => ({ isOpen: false }),
  stop: nothing,
  up: nothing,
  down: nothing,
  stepIncreaseSlatsAngle: nothing,
  stepDecreaseSlatsAngle: nothing,
  setAutomatismActivationStatus: (automatismActivationStatus: boolean) => ({
    automatismActivationStatus,
  }),

  // Weather automatisms
  activatePresence: () => ({ isPresent: true }),
  activateAbsence: () => ({ isPresent: false }),
  // Written as a method because an arrow function would ignore the information that `command`
  // passes as `this`.
  activateAllShadingFronts() {
    return shade(this, true);
  },
  deactivateAllShadingFronts() {
    return shade(this, false);
  },
  // `front` is a position in `shadingFronts`, counted from 0.
  activateShadingFront(front: number) {
    return shade(this, true, front);
  },
  deactivateShadingFront(front: number) {
    return shade(this, false, front);
  },

  // Thermostats
  switchToHeatingMode: () => ({ heatingCoolingMode: HEATING_COOLING_MODE.HEATING }),
  switchToCoolingMode: () => ({ heatingCoolingMode: HEATING_COOLING_MODE.COOLING }),
  switchToOperatingMode: (operatingMode: OPERATING_MODE) => ({ operatingMode }),
  // The unused parameter has to stay: `command` sends as many arguments as the entry declares, so
  // without it the program wouldn't reach the box.
  updateTimeProgram: (_weekProgram: object) => null,
  activateTimeProgram: nothing,
  deactivateTimeProgram: nothing,
  activateComfortOptimization: nothing,
  deactivateComfortOptimization: nothing,

  // Audio players
  play: () => ({ isPlaying: true }),
  pause: () => ({ isPlaying: false }),
  playFavoriteById: (_id: string) => ({ isPlaying: true }),
  nextTrack: nothing,
  previousTrack: nothing,
  nextSource: nothing,
  previousSource: nothing,
  setMute: (isMute: boolean) => ({ isMute }),
  setRepeatActive: (isRepeatActive: boolean) => ({ isRepeatActive }),
  setShuffleActive: (isShuffleActive: boolean) => ({ isShuffleActive }),

  // Cameras
  moveUp: (_degrees: number) => null,
  moveDown: (_degrees: number) => null,
  moveLeft: (_degrees: number) => null,
  moveRight: (_degrees: number) => null,
  zoomIn: (_step: number) => null,
  zoomOut: (_step: number) => null,
  updateStreamProfile: (_name: string, _settings: unknown) => null,
  reapplyConfiguration: nothing,
  wakeCameraUp: nothing,

  // Whatever device
  enable: () => ({ enabled: true }),
  disable: () => ({ enabled: false }),
  setValueAsString: (_value: string) => null,
  updateItemData: (_changes: Record<string, unknown>) => null,
  clearCode: nothing,
  doRequest: nothing,
});

/** Values from sliders. The box hears the last one, once the user pauses. */
const SLIDERS = table({
  setIntensity: (intensity: number) => ({ intensity }),
  // The copy of `itemData` keeps what else is stored there, such as the icon, and changes the
  // colour mode only.
  setHsb(hue: number, saturation: number, brightness: number) {
    return {
      hsb: [hue, saturation, brightness],
      itemData: { ...this.itemData, colorMode: 'HSB' },
    };
  },
  /** Shows the colour of this white as well. The light stays as bright as it is. */
  setWhiteTemperaturePercentage(percentage: number) {
    const { whiteTemperatureMin, whiteTemperatureMax, hsb } = this;
    const { hue, saturation } = colorTemperaturePercentageToRgb(
      percentage,
      whiteTemperatureMin,
      whiteTemperatureMax,
    ).toHsb();
    // Brightness is taken from the present colour: with `hsb` at [200, 80, 40], the last value
    // stays 40. Without a present colour, `hsb` is left out of the changes.
    return {
      whiteTemperaturePercentage: percentage,
      itemData: { ...this.itemData, colorMode: 'WT' },
      ...(hsb && { hsb: [hue, saturation, hsb[2]] }),
    };
  },
  setPosition: (position: number) => ({ position }),
  setSlatsAngle: (_angle: number) => null,
  setSpeed: (speed: number) => ({ speed }),
  setVolume: (volume: number) => ({ volume }),
  setTemperatureSetpoint: (temperatureSetpoint: number) => ({ temperatureSetpoint }),
  setDefaultTemperatureSetpoint(mode: OPERATING_MODE, setpoint: number) {
    // While the mode is unknown, nobody can tell which list is meant. The empty result changes no
    // field, but the command is still sent.
    const key = this.heatingCoolingMode && DEFAULT_SETPOINTS[this.heatingCoolingMode];
    if (!key) return {};
    // Copied, so that the list in the present information isn't altered. With [21, 18, 16], a mode
    // at place 1 and a setpoint of 19, the result is [21, 19, 16]. A mode without a place leaves
    // the values as they are.
    const setpoints = [...this[key]!];
    const place = indexOfOperatingMode(mode);
    if (place >= 0) setpoints[place] = setpoint;
    return { [key]: setpoints };
  },
});

/** Changes all fronts, or one of them. */
function shade({ shadingFronts }: DeviceInformation, status: boolean, only?: number) {
  // Compared with undefined because 0 is a valid front. The error comes before `command` changes
  // or sends anything.
  if (!shadingFronts || (only !== undefined && !shadingFronts[only])) {
    throw new Error('The device has no such front');
  }
  // Without `only`, each index is compared with itself, so all fronts change. With `only` at 1,
  // just the second does.
  return {
    shadingFronts: shadingFronts.map((front, index) =>
      index === (only ?? index) ? { ...front, status } : front,
    ),
  };
}

/**
 * Null means that there is nothing to show. `never[]` lets entries with different parameter types
 * fit.
 */
type Effect = (...args: never[]) => Partial<DeviceInformation> | null;
/**
 * Keeps the parameters of each entry and replaces its result with a promise.
 */
type Methods<T> = {
  [N in keyof T]: T[N] extends (...args: infer A) => unknown
    ? (...args: A) => Promise<void>
    : never;
};

/**
 * Returns its argument unchanged and matters for types only: `this` inside the entries becomes
 * `DeviceInformation`, while each entry keeps its own signature.
 */
function table<T extends Record<string, Effect>>(effects: T & ThisType<DeviceInformation>): T {
  return effects;
}

/**
 * A class of its own, so that the commands don't end up on the prototype of `ApiItem`, which other
 * items would share.
 */
class CommandedItem extends ApiItem<DeviceInformation> {}

function addMethods(effects: Record<string, Effect>, send: 'operate' | 'operateSoon'): void {
  for (const [name, effect] of Object.entries(effects)) {
    function command(this: Device, ...args: never[]) {
      return attempt(() => {
        // The effect sees the information from before the command, or an empty object if there is
        // none.
        const changes = effect.apply(this.information.value ?? {}, args);
        if (changes) this.change(changes);
        // Drops surplus arguments, such as an event handed over by a click handler. `length`
        // doesn't count rest parameters, nor parameters from the first default value on, so
        // entries must declare theirs plainly.
        return this[send](name as never, ...args.slice(0, effect.length));
      });
    }
    // Properties defined this way aren't enumerable, so loops over an item don't list the
    // commands. `writable` allows assigning a replacement.
    Object.defineProperty(CommandedItem.prototype, name, { value: command, writable: true });
  }
}
addMethods(COMMANDS, 'operate');
addMethods(SLIDERS, 'operateSoon');

/** An item with a method for each command of the tables. */
export const DeviceCommands = CommandedItem as new (
  id: string,
  information?: DeviceInformation | null,
) => ApiItem<DeviceInformation> & Methods<typeof COMMANDS> & Methods<typeof SLIDERS>;
