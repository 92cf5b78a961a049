import { OptionEntry } from '../../../../../theme/theme';
import { appConfiguration } from '../../../app-configuration';
import { parseList } from '../../../utils/parse-list';
import { SequenceAction } from '../../sequence-elements';

/** The label of an action, before its translation. */
export interface ActionLabel {
  /** Last part of the translation key `SEQUENCES.OPERATIONS.ACTION.…`. */
  label?: string;
  /** The argument. A list is a colour. */
  value?: unknown;
  format?: string;
}

/** Labels of operations for which the theme has no option. */
const OTHER_LABELS: Partial<Record<string, string>> = {
  up: 'UP',
  down: 'DOWN',
  stop: 'STOP',
  recordImage: 'RECORD_IMAGE',
  recordVideo: 'RECORD_VIDEO',
};
const SEQUENCE_LABELS = ['PLAY', 'STOP', 'ENABLE', 'DISABLE'];

/** `options` are all options of the theme, those for the action's device first. */
export function getActionLabel(
  { type, configuration }: SequenceAction,
  options: OptionEntry[],
): ActionLabel | undefined {
  const { action = '', operation } = configuration;
  const offered = options.map(({ parameters }) => parameters);
  switch (type) {
    case 'DEVICE_OPERATION':
      return getDeviceActionLabel(configuration, offered);
    case 'SONOS_GROUP':
      return { label: offered.find(({ property }) => property === operation)?.label };
    case 'PRESENCE_SIMULATION_OPERATION':
      return { label: { enable: 'TURN_ON', disable: 'TURN_OFF' }[action] };
    case 'HOMEITEM_GROUP_OPERATION':
      return {
        label: appConfiguration.groupCommandLabels[action] ?? OTHER_LABELS[action],
        value: parseList(configuration.arguments)?.[0],
      };
    case 'SEQUENCE_OPERATION':
      return { label: SEQUENCE_LABELS.find((label) => label === operation) };
    default:
      return undefined;
  }
}

function getDeviceActionLabel(
  { action, arguments: written }: SequenceAction['configuration'],
  offered: OptionEntry['parameters'][],
): ActionLabel | undefined {
  const option = offered.find(
    (one) => one.property === action && (one.arguments ?? written) === written,
  );
  if (!option) return { label: OTHER_LABELS[action ?? ''] };

  const { label, modes, format } = option;
  const list = parseList(written) ?? [];
  if (!modes) return { label, format, value: list.length === 3 ? list : list[0] };
  // Each mode has its own label
  const mode = modes.find(({ value }) => value === list[0]);
  return { label: mode ? `${label}_${mode.value.toUpperCase()}` : label };
}
