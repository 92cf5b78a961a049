import { OptionEntry } from '../../../../theme/theme';
import { SequenceCondition } from '../sequence-elements';

/** The option of a stored condition. An option without a value matches all values. */
export const findCondition = (
  entries: OptionEntry[],
  { property, operator, value }: SequenceCondition['configuration'],
): OptionEntry | undefined =>
  entries.find(
    ({ parameters }) =>
      parameters.property === property &&
      parameters.operator === operator &&
      (!parameters.value || parameters.value === value),
  );

/** Whether this is one of the option's modes. */
export const hasMode = ({ modes }: OptionEntry['parameters'], value: string | undefined) =>
  !modes || modes.some((mode) => mode.value === value);
