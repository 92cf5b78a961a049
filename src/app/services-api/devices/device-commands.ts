import { ApiItem } from '../api-item';
import type { Device } from '../device';
import { DeviceInformation } from './device-information';

const nothing = () => null;

/**
 * Commands that reach the box at once, under their own name and with their own arguments.
 * Each tells what screens show of it before the box reports the effect. `this` is what is known of
 * the device.
 */
const COMMANDS = table({
  // Shutters, strikes and devices that run while a button is held
  open: () => ({ isOpen: true }),
  close: () => ({ isOpen: false }),
  stop: nothing,
  up: nothing,
  down: nothing,
});

/** Values from sliders. The box hears the last one, once the user pauses. */
const SLIDERS = table({
  setIntensity: (intensity: number) => ({ intensity }),
  setPosition: (position: number) => ({ position }),
  setSlatsAngle: (_angle: number) => null,
});

type Effect = (...args: never[]) => Partial<DeviceInformation> | null;
type Methods<T> = {
  [N in keyof T]: T[N] extends (...args: infer A) => unknown
    ? (...args: A) => Promise<void>
    : never;
};

function table<T extends Record<string, Effect>>(effects: T & ThisType<DeviceInformation>): T {
  return effects;
}

class CommandedItem extends ApiItem<DeviceInformation> {}

function addMethods(effects: Record<string, Effect>, send: 'operate' | 'operateSoon'): void {
  for (const [name, effect] of Object.entries(effects)) {
    function command(this: Device, ...args: never[]) {
      const changes = effect.apply(this.information.value ?? {}, args);
      if (changes) this.change(changes);
      return this[send](name as never, ...args);
    }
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
