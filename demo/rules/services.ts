/*
 * Gathers the operations of the box's services in one table, keyed by uid. Some are defined in
 * other modules and only entered here, while the user settings, the presence simulation and the
 * stored resources are handled on the spot. A search for resources has its criteria checked first
 * and is then filtered, sorted and cut to a page.
 */
import { Item, Properties } from '../box/home';
import { homeStatusManagerOperations, sequenceAdminOperations } from './automations';
import { notificationOperations } from './notifications';
import { Check, number, oneOf, operation, Operations, record, sets, text } from './operation';

const CRITERIA: Record<string, Check<unknown>> = {
  associatedItemUID: text,
  type: oneOf('IMG', 'VIDEO'),
  limit: number,
  offset: number,
};
/**
 * A key that isn't in the table yields undefined and so fails the whole record. An empty record
 * passes and sets no limits.
 */
const criteria: Check<Properties> = (value): value is Properties =>
  record(value) && Object.entries(value).every(([key, wanted]) => CRITERIA[key]?.(wanted));

/** Operations of the box's services, by their uid. */
export const serviceOperations: Record<string, Operations> = {
  'fim:users:settings:manager': {
    getCurrentUserSettings: operation(
      [],
      ({ home, login }) =>
        [...home.all()].find(
          ({ type, properties }) => type === 'USER_SETTINGS' && properties['username'] === login,
        )?.id,
    ),
    getServerTimestamp: operation([], () => Date.now()),
  },
  'fim:presencesimulation:service': {
    enable: { ...sets({ enabled: true }), bare: true },
    disable: { ...sets({ enabled: false }), bare: true },
  },
  'fim:resources:admin': {
    getSortedResources: operation([criteria], ({ home }, criteria) =>
      sortResources([...home.all()], criteria),
    ),
    remove: {
      ...operation([text], () => undefined),
      several: true,
      // Replaces the run that the spread brought in. Ids that aren't in the home are passed over,
      // so one unknown id doesn't keep the others from being removed.
      run: ({ home }, ids) => ids.forEach((id) => home.find(String(id)) && home.remove(String(id))),
    },
  },
  'fim:automation:SequenceAdmin': sequenceAdminOperations,
  'fim:automation:HomeStatusManager': homeStatusManagerOperations,
  'fim:notifications:NotificationAdmin': notificationOperations,
};

/** Returns the latest first. */
function sortResources(items: Item[], { associatedItemUID, type, limit, offset }: Properties) {
  const first = number(offset) ? offset : 0;
  // Filters before it cuts, so offset and limit count matching resources alone: 20 and 10 give the
  // entries 20 to 29. Without a limit the list runs to its end. Thumbnails are left out whatever
  // the criteria.
  return items
    .filter(
      ({ type: family, properties }) =>
        family === 'RESOURCE' &&
        properties['resourceType'] !== 'THUMBNAIL' &&
        (!associatedItemUID || properties['associatedItemUID'] === associatedItemUID) &&
        (!type || properties['resourceType'] === type),
    )
    .sort(
      (one, other) =>
        Number(other.properties['itemTimestamp']) - Number(one.properties['itemTimestamp']),
    )
    .slice(first, number(limit) ? first + limit : undefined)
    .map(({ id, properties }) => ({ uid: id, ...properties }));
}
