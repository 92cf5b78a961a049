import { effect, inject, untracked } from '@angular/core';
import { ActivatedRoute, NavigationExtras } from '@angular/router';
import { PageState } from '../panes/page-state';
import { Device } from '../services-api/devices/device';
import { DeviceInformation } from '../services-api/devices/device-information';
import { TabletService } from '../tablet.service';
import { DeviceView } from '../tavrino/device-views/device-view';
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

export function openKeypad(
  tablet: TabletService,
  view: DeviceView,
  state: KeypadState,
  extras?: NavigationExtras,
): void {
  void tablet.pushDetail('code', [view.device().id, view.group()?.id, view.color(), state], extras);
}

/**
 * Reads the code that the keypad has handed to the view's pane, if any. Once it is forgotten, the keypad
 * takes the place of a page that is shown: the box would refuse every command.
 */
export function injectPassCode(view: DeviceView): () => string | undefined {
  const { outlet, snapshot } = inject(ActivatedRoute);
  const [codes, tablet] = [inject(PassCodeService), inject(TabletService)];
  const page = inject(PageState, { optional: true }); // nothing covers a sheet
  const reference = snapshot.params['passCode'];
  effect(() => {
    if (page?.shown() === false || !codes.isForgotten(reference)) return;
    const state = outlet === 'actions' ? 'contextualMenu' : 'detail';
    untracked(() => openKeypad(tablet, view, state, { replaceUrl: true }));
  });
  return () => codes.read(reference);
}
