import { v4 as uuid } from 'uuid';
import { GroupCommand, MobileWidgetAction } from '../mobile-widget-action';

/** The data of a box for home screen and watch, which expect the keys in this order. */
export interface WidgetRecord {
  serialNumber: string;
  name: string;
  serverHidden: boolean;
  baseUrl: string;
  buttons: WidgetButton[];
}

export interface WidgetButton {
  deviceId: string | null;
  groupCommand?: GroupCommand | null;
  property: string | null;
  display: { icon: string; label: string; borderColor: string; backgroundColor: string };
  action: {
    type?: 'REQUEST' | 'OPEN';
    method?: 'PUT';
    path?: string;
    body: { arguments: unknown[] };
  };
}

/** The arguments of an operation. Pickers emit colours and lists as JSON arrays, all else as a text. */
export function argumentsOf(value?: string | null): unknown[] {
  if (!value) return [];
  return value.startsWith('[') ? JSON.parse(value) : [value];
}

/** Restores the action of a button, since actions are only stored in this form. */
export function actionOf(button: WidgetButton): MobileWidgetAction {
  const { deviceId, groupCommand, property, display, action } = button;
  const values = action.body.arguments;
  const [first] = values;
  const isText = values.length === 1 && typeof first === 'string' && !first.startsWith('[');
  const value = isText ? first : values.length ? JSON.stringify(values) : undefined;
  return {
    id: uuid(),
    name: display.label,
    deviceId,
    groupCommand,
    actionProperties: { property, value },
  };
}
