import { inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Device } from '../services-api/devices/device';
import { DeviceInformation } from '../services-api/devices/device-information';
import { PassCodeService } from '../tavrino/services/pass-code.service';

/** What follows once the keypad's code is accepted; "vestrobe" goes on to a sequence's options. */
export type KeypadState = 'click' | 'detail' | 'contextualMenu' | 'vestrobe';

/** A central that is partly armed counts as armed, whatever its `isArmed` says. */
export function isArmed(information: DeviceInformation | null): boolean {
  if (information?.deviceType !== 'INTRUSION_CENTRAL') return !!information?.isArmed;
  const state = information.isArmedAggregate;
  return state === 'FULLY_ARMED' || state === 'PARTIALLY_ARMED';
}

export function armOrDisarm(device: Device, code?: string): Promise<void> {
  return isArmed(device.information.value) ? device.disarm(code) : device.arm(code);
}

/** Reads the code that the keypad has handed to the view's pane, if any. */
export function injectPassCode(): () => string | undefined {
  const route = inject(ActivatedRoute);
  const codes = inject(PassCodeService);
  return () => codes.read(route.snapshot.params['passCode']);
}
