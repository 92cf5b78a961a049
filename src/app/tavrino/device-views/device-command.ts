import { Device } from '../../services-api/devices/device';

/** Calls the method of `Device` that the theme names. Unknown names are ignored. */
export function callCommand(
  device: Device,
  operation: string | undefined,
  ...args: unknown[]
): Promise<unknown> | undefined {
  const command = (device as unknown as Record<string, unknown>)[operation ?? ''];
  return typeof command === 'function' ? command.apply(device, args) : undefined;
}
