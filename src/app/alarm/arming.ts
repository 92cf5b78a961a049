import { effect, inject, untracked } from '@angular/core';
import { ActivatedRoute, NavigationExtras } from '@angular/router';
import { PageState } from '../panes/page-state';
import { Device } from '../services-api/devices/device';
import { DeviceInformation } from '../services-api/devices/device-information';
import { TabletService } from '../tablet.service';
import { DeviceView } from '../tavrino/device-views/device-view';
import { DOUBLE_TAP_TIME } from '../tavrino/gestures/tap-guard';
import { PassCodeService } from '../tavrino/services/pass-code.service';

/** What happens after the code is accepted. "vestrobe" opens the options of a sequence. */
export type KeypadState = 'click' | 'detail' | 'contextualMenu' | 'vestrobe';

/** A partly armed central counts as armed, although its `isArmed` may be false. */
export function isArmed(information: DeviceInformation | null): boolean {
  if (information?.deviceType !== 'INTRUSION_CENTRAL') return !!information?.isArmed;
  const state = information.isArmedAggregate;
  return state === 'FULLY_ARMED' || state === 'PARTIALLY_ARMED';
}

/**
 * Returns a function that tells whether the alarm was armed when the user decided to tap. If it has been disarmed a
 * moment ago, by somebody else or by the first half of a double tap, the tap must not arm it again.
 */
export function injectSeenState(view: DeviceView): () => boolean {
  let now: boolean | undefined;
  let [before, changedAt] = [false, 0];
  effect(() => {
    const information = view.information();
    const next = isArmed(information);
    if (!information || next === now) return;
    [before, now, changedAt] = [now ?? next, next, Date.now()];
  });
  return () => (Date.now() - changedAt < DOUBLE_TAP_TIME ? before : !!now);
}

export function armOrDisarm(device: Device, wasArmed: boolean, code?: string): Promise<void> {
  return wasArmed ? device.disarm(code) : device.arm(code);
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
 * Returns a function that reads the code typed on the keypad, if any. When the code is forgotten, the page is
 * replaced by the keypad, since the box would refuse all commands.
 */
export function injectPassCode(view: DeviceView): () => string | undefined {
  const { outlet, snapshot } = inject(ActivatedRoute);
  const [codes, tablet] = [inject(PassCodeService), inject(TabletService)];
  const page = inject(PageState, { optional: true }); // a sheet is never covered
  const reference = snapshot.params['passCode'];
  effect(() => {
    if (page?.shown() === false || !codes.isForgotten(reference)) return;
    const state = outlet === 'actions' ? 'contextualMenu' : 'detail';
    untracked(() => openKeypad(tablet, view, state, { replaceUrl: true }));
  });
  return () => codes.read(reference);
}
