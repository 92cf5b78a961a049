import type { ActionProperties } from '../device-action-selector/action-properties';

export const OPEN_IN_THE_APP = 'openInTheApp';

export interface GroupCommand {
  groupCommandType: string;
  groupCommandId: string;
}

/** A button on the phone's home screen, for a device or a group command. */
export interface MobileWidgetAction {
  /** A new id is created at each start of the app. */
  id: string;
  name: string;
  deviceId?: string | null;
  groupCommand?: GroupCommand | null;
  actionProperties?: Omit<ActionProperties, 'value'> & { value?: string | null };
}
