/*
 * Turns an action of the app into the button data stored for the home screen. It first waits a
 * limited time for the device and, for links, its group, then derives icon and colours from the
 * theme and the effect from the operation. The effect is either a request to the box or a link
 * into the app. Where the device stays incomplete, a matching earlier button supplies these parts,
 * so a slow box does not spoil a good row.
 */
import { Injectable } from '@angular/core';
import { combineLatest, lastValueFrom, merge, of, takeUntil, takeWhile, timer } from 'rxjs';
import { FALLBACK_BUTTON, getPathByCssClass, mobileWidget } from '../../../../theme/mobile-widgets';
import { Theme } from '../../../../theme/theme';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { DEVICE_TYPES, typeOf } from '../../services-api/devices/device-types';
import { DeviceService } from '../../services-api/devices/device.service';
import { GroupService } from '../../services-api/groups/group.service';
import { MobileWidgetAction, OPEN_IN_THE_APP } from '../mobile-widget-action';
import { WidgetButton, argumentsOf } from './widget-record';

/** Milliseconds to wait for a button's device to load. */
export const DEVICE_LIMIT = 5000;

const CLOSED_PANES = '//settings:empty//actions:empty';

/** A button's device and group, as far as they have loaded. */
interface Target {
  /**
   * Empty while the device's data has not arrived, so a partial target can reach the functions
   * below.
   */
  information?: DeviceInformation | null;
  groupId?: string;
  isComplete: boolean;
}

/** Converts actions into the data of home-screen buttons. */
@Injectable({ providedIn: 'root' })
export class WidgetButtons {
  constructor(
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
    private readonly manager: ServerManagerService,
  ) {}

  /** If a device doesn't load in time, its button keeps icon and link from `former`. */
  async build(
    action: MobileWidgetAction,
    serial: string,
    theme: Theme,
    former: WidgetButton[],
  ): Promise<WidgetButton> {
    const deviceId = action.deviceId ?? null;
    const property = action.actionProperties?.property ?? null;
    // Computed before the wait; if the value cannot be converted, the whole build rejects.
    const body = { arguments: argumentsOf(action.actionProperties?.value) };
    const target = await this.findTarget(deviceId, property === OPEN_IN_THE_APP);
    // Device and operation must both match, so a button whose operation was just changed does not
    // inherit the old link. Missing values are null on both sides of the comparison.
    const kept = target.isComplete
      ? undefined
      : former.find((button) => button.deviceId === deviceId && button.property === property);
    const { icon, borderColor, backgroundColor } =
      kept?.display ?? getButtonProperties(action, target, theme);
    // The label and the arguments come from the action even when the rest is kept, so renaming
    // works while the device is unreachable. The body must be spread last to replace the kept one.
    return {
      deviceId,
      groupCommand: action.groupCommand,
      property,
      display: { icon, label: action.name, borderColor, backgroundColor },
      action: { ...(kept?.action ?? effectOf(action, target, serial, theme)), body },
    };
  }

  /** Stops waiting when the session ends, since the caches then contain another box. */
  private async findTarget(deviceId: string | null, needsGroup: boolean): Promise<Target> {
    const device = this.devices.get(deviceId);
    // Without a device, as for a group command, there is nothing to wait for, and earlier buttons
    // are not consulted.
    if (!device) return { isComplete: true };
    // Emits once all three sources have a value and ends with the first complete target, which is
    // included. Otherwise the time limit or a session change ends it.
    const known$ = combineLatest(
      [
        device.information,
        of(device).pipe(this.groups.getGroupsForDevice()),
        this.groups.followIsUpToDate(),
      ],
      (information, { groups }, isUpToDate): Target => ({
        information,
        groupId: groups[0]?.id,
        isComplete: !!information && (!needsGroup || isUpToDate),
      }),
    ).pipe(
      takeWhile(({ isComplete }) => !isComplete, true),
      takeUntil(merge(timer(DEVICE_LIMIT), this.manager.sessionChanges$)),
    );
    // Yields the last partial target after a timeout, or this default if nothing was emitted;
    // without it, an empty stream would reject.
    return lastValueFrom(known$, { defaultValue: { isComplete: false } });
  }
}

function getButtonProperties(
  { groupCommand, actionProperties }: MobileWidgetAction,
  { information }: Target,
  theme: Theme,
) {
  const type = typeOf(information) || groupCommand?.groupCommandType || '';
  const operation = actionProperties?.property;
  const definitions = mobileWidget(theme)[type];
  if (!definitions || !operation)
    return { ...FALLBACK_BUTTON, icon: getPathByCssClass(FALLBACK_BUTTON.icon) };
  const definition = definitions[operation] ?? definitions.default;
  // The user's own icon wins, then the theme's icon for the state, then the one in the definition.
  const ofState = theme.devices[type]?.icons.default[definition.customIconAttribute ?? ''];
  const icon = getIconPath(information, theme) ?? ofState ?? definition.icon;
  return { ...definition, icon: getPathByCssClass(icon) };
}

/** The icon chosen by the user. Older versions of the app stored the name of an icon set. */
function getIconPath(information: Target['information'], theme: Theme): string | undefined {
  const image = information?.itemData?.['image'] as string | undefined;
  const record = DEVICE_TYPES.find(({ type }) => type === information?.deviceType);
  if (!image || !record?.enableCustomIcon) return undefined;
  if (/^(tn-icon-|\.\/assets\/)/.test(image)) return image;
  // An image that is no icon class or asset path is taken as the name of a set, whose first icon
  // is used. An unknown name gives undefined, and the caller falls back.
  return Object.values(theme.devices[record.type]?.icons[image] ?? {})[0];
}

function effectOf(
  { deviceId, groupCommand, actionProperties }: MobileWidgetAction,
  { information, groupId }: Target,
  serial: string,
  theme: Theme,
): Omit<WidgetButton['action'], 'body'> {
  const id = deviceId ?? groupCommand?.groupCommandId;
  const operation = actionProperties?.property;
  // A button not yet set up gets no type or path, so its action holds only the body.
  if (!id || !operation) return {};
  if (operation !== OPEN_IN_THE_APP) {
    // 'fim:automation:Sequence:good-night' with PLAY ends in '/operations/play', whereas
    // 'fim:automation:night' keeps 'PLAY'.
    const isSequence = deviceId?.includes('Sequence');
    return request(`${id}/operations/${isSequence && operation === 'PLAY' ? 'play' : operation}`);
  }
  // Without a room there is no page to open. The invalid operation makes the home screen show a failure
  if (!groupId) return request('makeItFail');
  // The colour becomes a path segment, so its leading '#' is cut off below: '#f6c177' gives
  // 'f6c177'.
  const color = theme.devices[typeOf(information)]?.colors.color ?? theme.mainThemeColor;
  const page = information?.['isCodeProtected']
    ? `code/${id}/${groupId}/${color.slice(1)}/detail`
    : `device-details/${id}/${groupId}`;
  // The link passes through the login of the button's own box, then redirects to the page.
  const login = `/server-discovery/login/${serial}(detail:empty${CLOSED_PANES})`;
  return { type: 'OPEN', path: `${login}?redirectTo=dashboard(detail:${page}${CLOSED_PANES})` };
}

const request = (path: string) =>
  ({ type: 'REQUEST', method: 'PUT', path: `/m2m/fim/items/${path}` }) as const;
