/*
 * Compares a stored element with what the editor's pages can produce. Types with a simple rule are
 * settled first, then time triggers, and the rest is looked up among the theme's options for the
 * device's type or the feature. Only options that pass `isOffered` take part in the final
 * comparison, which differs for actions, triggers and conditions.
 */
import { OptionEntry, Theme } from '../../../../theme/theme';
import { offeredGroupActions } from '../../device-action-selector/offered-actions';
import { DeviceInformation } from '../../services-api/devices/device-information';
import {
  ElementKind,
  GROUP_COMMAND_TYPE,
  LIST_OF,
} from '../../services-api/sequences/sequence.constants';
import { findCondition, hasMode } from '../conditions/find-condition';
import { StoredElement, featureOf, isWantedStatus } from '../sequence-elements';
import { hasOwnRepetition, isTimeTrigger } from '../triggers/time/time-trigger';
import { optionsOf } from './offer';

/**
 * The ending of the stored type names for each kind, as in `HOMESTATUS_CONDITION`.
 */
const ENDINGS = { ACTION: '_OPERATION', TRIGGER: '_CHANGED', CONDITION: '_CONDITION' };

export const featureOfElement = (kind: ElementKind, element: StoredElement) =>
  featureOf(element, ENDINGS[kind]);

/**
 * Whether a stored element can be edited here. Other clients store elements that the pages don't offer: these would
 * be replaced by the first tap.
 */
export function isMadeHere(
  kind: ElementKind,
  element: StoredElement,
  theme: Theme,
  device: DeviceInformation | null | undefined,
  isOffered: (entry: OptionEntry) => boolean = () => true,
): boolean {
  const { type, configuration } = element;
  const { action, operation } = configuration;
  // Types without a case go on to the lookup in the theme below.
  switch (type) {
    case 'DELAY':
    case 'HOMESTATUS':
    case 'NOTIFICATION':
      return true;
    case 'SEQUENCE_OPERATION':
      return operation === 'PLAY';
    case 'HOMESTATUS_CONDITION':
      return isWantedStatus(element);
    case 'HOMEITEM_GROUP_OPERATION':
      // No group is passed in, so the thermostat program is simply declared available.
      return Object.keys(GROUP_COMMAND_TYPE)
        .flatMap((type) =>
          offeredGroupActions(theme, type, { hasThermostatProgramAvailable: true }),
        )
        .some(({ parameters }) => parameters.property === action);
  }
  if (kind === 'TRIGGER' && isTimeTrigger(element)) return hasOwnRepetition(element);
  // With a device, its type selects the options and the feature is ignored. An unknown type or
  // feature yields an empty list, and so false.
  const options = optionsOf(theme, LIST_OF[kind], device, featureOfElement(kind, element));
  return isFitting(kind, configuration, options.filter(isOffered));
}

/** Whether an option matches the element. For a trigger, it has to be the only one. */
function isFitting(
  kind: ElementKind,
  configuration: StoredElement['configuration'],
  options: OptionEntry[],
): boolean {
  const { action, operation, property, edgeOperator, thresholdValue, value } = configuration;
  switch (kind) {
    case 'ACTION':
      return options.some(({ parameters }) => parameters.property === (action || operation));
    case 'TRIGGER': {
      // An absent edge operator equals an empty one. If a second option matches too, `other` is
      // set and the trigger is refused, because the choice would be ambiguous.
      const [own, other] = options.filter(
        ({ parameters }) =>
          parameters.property === property &&
          (parameters.edgeOperator ?? '') === (edgeOperator ?? ''),
      );
      // Only an absent or empty threshold skips the check of the mode; the strings '0' and 'false'
      // are checked.
      return !!own && !other && (!thresholdValue || hasMode(own.parameters, thresholdValue));
    }
    case 'CONDITION': {
      const own = findCondition(options, configuration);
      return !!own && hasMode(own.parameters, value);
    }
  }
}
