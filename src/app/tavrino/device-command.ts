import { Device } from '../services-api/device';

/** Calls the operation that the theme names. A name that `Device` lacks does nothing. */
export function callCommand(device: Device, operation: string | undefined, ...args: unknown[]) {
  const command = (device as unknown as Record<string, unknown>)[operation ?? ''];
  if (typeof command === 'function') command.apply(device, args);
}
