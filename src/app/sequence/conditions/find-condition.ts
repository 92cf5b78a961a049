import { OptionEntry } from '../../../../theme/theme';
import { SequenceCondition } from '../sequence-elements';

/** The option that a stored condition was made from. One without a value of its own fits any. */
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

/** Whether an option with a few values has this one. */
export const hasMode = ({ modes }: OptionEntry['parameters'], value: string | undefined) =>
  !modes || modes.some((mode) => mode.value === value);
