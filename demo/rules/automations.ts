import { randomUUID } from 'node:crypto';
import { editContent } from '../box/group-members';
import { Home, Item, Properties } from '../box/home';
import { Refusal } from '../box/refusal';
import { itemDataOperations } from './item-data';
import { sendNotification } from './notifications';
import { Call, Check, list, operation, Operations, perform, record, text } from './operation';
import { scheduledRuns } from './schedule';
import { checkShapes, Element } from './sequence-shapes';

const elements: Check<Properties[]> = (value): value is Properties[] =>
  list(value) && value.every(record);

/** Operations of sequences and home statuses. */
export const automationOperations = (operationsOf: (item: Item) => Operations): Operations => ({
  ...itemDataOperations,
  play: operation([], (call) => play(call, operationsOf)),
  stop: operation([], ({ change }) => change({ status: 'IDLE' })),
  addSequenceToPlay: operation([text], (call, id) =>
    call.change({ sequencesToPlay: [...others(call, id), sequence(call.home, id).id] }),
  ),
  removeSequenceToPlay: operation([text], (call, id) =>
    call.change({ sequencesToPlay: others(call, id) }),
  ),
});

export const sequenceAdminOperations: Operations = {
  createVestrobe: operation(
    [text, elements, elements, elements],
    ({ home }, itemName, triggers, conditions, actions) => {
      checkShapes(triggers, conditions, actions);
      const uid = `fim:automation:Sequence:${randomUUID()}`;
      home.add({
        id: uid,
        type: 'AUTOMATION',
        properties: {
          isVisible: true,
          itemData: {},
          automationType: 'VESTROBE',
          ...{ itemName, triggers, conditions, actions },
          enabled: true,
          externalAccess: false,
          isValid: actions.length > 0,
          status: 'IDLE',
        },
      });
      return { uid };
    },
  ),
  update: operation(
    [text, text, elements, elements, elements],
    ({ home }, uid, itemName, triggers, conditions, actions) => {
      const item = sequence(home, uid);
      const { properties } = item as { properties: Record<string, Properties[]> };
      const stored = ['triggers', 'conditions', 'actions'].flatMap(
        (list) => properties[list] ?? [],
      );
      checkShapes(triggers, conditions, actions, stored);
      const isValid = actions.length > 0;
      home.change(item, { itemName, triggers, conditions, actions, isValid });
    },
  ),
  remove: operation([text], ({ home }, uid) => {
    home.change(sequence(home, uid), { status: 'IDLE' });
    home.remove(uid);
    for (const item of home.all()) {
      const { content, sequencesToPlay } = item.properties as Partial<Record<string, string[]>>;
      const without = (ids: string[]) => ids.filter((id) => id !== uid);
      if (item.type === 'GROUP' && content?.includes(uid)) editContent(home, item, without);
      if (sequencesToPlay?.includes(uid))
        home.change(item, { sequencesToPlay: without(sequencesToPlay) });
    }
  }),
  getScheduledDates: operation([text, text], ({ home }, begin, end) =>
    scheduledRuns(home, begin, end),
  ),
};

export const homeStatusManagerOperations: Operations = {
  getCurrentHomeStatusUID: operation([], ({ item }) => item.properties['currentHomeStatus']),
  setCurrentHomeStatus: operation([text], (call, uid) => makeCurrent(call.home, uid)),
};

function makeCurrent(home: Home, uid: string): void {
  const status = home.find(uid);
  if (status?.properties['automationType'] !== 'HOME_STATUS') {
    throw new Refusal(404, `There is no home status ${uid}`);
  }
  const manager = home.get('fim:automation:HomeStatusManager');
  const former = home.find(String(manager.properties['currentHomeStatus']));
  home.change(manager, { currentHomeStatus: uid });
  if (former && former !== status) home.change(former, { state: 'INACTIVE' });
  home.change(status, { state: 'ACTIVE' });
}

/** The current run of each sequence, so that a stopped run doesn't continue when a new one starts. */
const runs = new WeakMap<Item, Call>();

function play(call: Call, operationsOf: (item: Item) => Operations): void {
  const { home, item, change } = call;
  if (!item.properties['isValid']) throw new Refusal(409, `${item.id} isn't valid`);
  if (item.properties['status'] === 'RUNNING') return;
  runs.set(item, call);
  change({ status: 'RUNNING' });
  const actions = item.properties['actions'] as Element[];
  run(0);

  function run(index: number): void {
    if (item.properties['status'] !== 'RUNNING' || runs.get(item) !== call) return;
    if (index === actions.length) return change({ status: 'IDLE' });
    const { type, configuration } = actions[index];
    try {
      act(type, configuration);
    } catch (error) {
      // An action that fails doesn't stop the others
      console.warn(`${item.id} skips ${JSON.stringify(configuration)}: ${error}`);
    }
    const pause = type === 'DELAY' ? Number(configuration['delay']) * 1000 : 200;
    home.later(pause, () => run(index + 1));
  }

  function act(type: string, configuration: Element['configuration']): void {
    const { uid, action } = configuration;
    if (type === 'HOMESTATUS') makeCurrent(home, uid);
    else if (type === 'NOTIFICATION') sendNotification(home, fromSequence(configuration));
    else if (type === 'SEQUENCE_OPERATION') command(uid, 'play', []);
    else if (type === 'SONOS_GROUP') groupPlayers(home, configuration);
    else if (type !== 'DELAY') command(uid, action, JSON.parse(configuration['arguments']));
  }

  /** Runs an operation with arguments from a sequence, which stores numbers and booleans as texts. */
  function command(uid: string, name: string, written: unknown[]): void {
    const target = home.get(uid);
    const operations = operationsOf(target);
    const { takes, bare } = operations[name];
    // The box adds the code itself
    if (name === 'arm' || name === 'disarm') written = [target.properties['code'] ?? null];
    const args = written.map((value, index) =>
      takes[index](value) ? value : JSON.parse(String(value)),
    );
    perform(operations, name, { ...call, item: target }, bare ? {} : { arguments: args });
  }
}

/** Joins audio players to a group, in which all play the same. */
function groupPlayers(
  home: Home,
  { uid, operation, sonosUIDList }: Element['configuration'],
): void {
  if (operation !== 'GROUP') return;
  const { isPlaying, artistName, songTitle, playlistTitle } = home.get(uid).properties;
  for (const id of JSON.parse(sonosUIDList) as string[]) {
    home.change(home.get(id), { isPlaying, artistName, songTitle, playlistTitle });
  }
}

function fromSequence(configuration: Element['configuration']) {
  const { subject, text, priority, recipients, notificationTypes } = configuration;
  return {
    priority,
    title: subject,
    message: text,
    type: JSON.parse(notificationTypes).includes('CLIENT_APPLICATION')
      ? 'CLIENT_APPLICATION'
      : 'SILENT',
    recipients: Object.fromEntries(JSON.parse(recipients).map((login: string) => [login, false])),
  };
}

/** Ids of the other sequences that a home status plays. */
function others({ item, need }: Call, id: string): string[] {
  need('sequencesToPlay');
  const ids = item.properties['sequencesToPlay'] as string[];
  return ids.filter((other) => other !== id);
}

function sequence(home: Home, uid: string): Item {
  const item = home.find(uid);
  if (!item || !('actions' in item.properties))
    throw new Refusal(404, `There is no sequence ${uid}`);
  return item;
}
