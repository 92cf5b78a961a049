import type { ActionProperties } from '../device-action-selector/action-properties';

export const OPEN_IN_THE_APP = 'openInTheApp';

export interface GroupCommand {
  groupCommandType: string;
  groupCommandId: string;
}

/** One button on the phone's home screen. It addresses a device or a group's command, never both. */
export interface MobileWidgetAction {
  /** Lasts while the app runs. */
  id: string;
  name: string;
  deviceId?: string | null;
  groupCommand?: GroupCommand | null;
  actionProperties?: Omit<ActionProperties, 'value'> & { value?: string | null };
}
