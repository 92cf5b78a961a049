/*
 * Finds the devices of a group through all its subgroups, and uses that to keep summary properties
 * of the groups up to date. `watchGroups` refreshes once at the start and then shortly after
 * changes in the home; `refresh` compares what `summarise` computes with what each group holds,
 * and writes only the differences.
 */
import { Home, Item, Properties } from './home';

export const LIGHTS = ['LIGHT'];
export const SHUTTERS = ['SHUTTER', 'SHUTTER_EXTENDED', 'SHUTTER_BLINDS'];
/** Types of thermostats whose modes and week programs are run by the box. */
export const PROGRAMMABLE = ['THERMOSTAT', 'VIRTUAL_THERMOSTAT'];
const THERMOSTATS = [...PROGRAMMABLE, 'TADO_THERMOSTAT'];

/** The devices of these types in a group and its subgroups, without those excluded from group commands. */
export function membersOf(home: Home, group: Item, deviceTypes: string[]): Item[] {
  const members = new Set<Item>();
  const visited = new Set([group]);
  // A `Set` also iterates over what is added during the loop, so this walks down all subgroups.
  // Adding a group twice has no effect, which ends the loop even if groups contain each other.
  for (const { properties } of visited) {
    // Exclusions count only for ids listed in the same group: a device excluded here is still
    // found through a subgroup that lists it.
    const excluded = (properties['exclusions'] ?? []) as string[];
    for (const id of properties['content'] as string[]) {
      const item = home.find(id);
      if (item?.type === 'GROUP') visited.add(item);
      else if (item && !excluded.includes(id) && isOneOf(item, deviceTypes)) members.add(item);
    }
  }
  return [...members];
}

export function editContent(home: Home, group: Item, edit: (ids: string[]) => string[]): void {
  home.change(group, {
    content: edit(group.properties['content'] as string[]),
    contentVersion: Number(group.properties['contentVersion']) + 1,
  });
}

/** Updates the properties of groups that depend on their devices, such as the number of lights that are on. */
export function watchGroups(home: Home): void {
  let isPending = false;
  refresh(home);
  home.listen(({ properties }) => {
    // The summaries that `refresh` writes send group events themselves, which would cause a
    // needless further refresh. A changed `content` must pass, as it alters the members.
    if (
      isPending ||
      (properties['functionalItemType'] === 'GROUP' && properties['propertyName'] !== 'content')
    )
      return;
    isPending = true;
    home.later(100, () => {
      isPending = false;
      refresh(home);
    });
  });
}

function refresh(home: Home): void {
  for (const group of home.all()) {
    if (group.type !== 'GROUP') continue;
    const summary = Object.entries(summarise(home, group));
    const news = summary.filter(([name, value]) => group.properties[name] !== value);
    if (news.length) home.change(group, Object.fromEntries(news));
  }
}

function summarise(home: Home, group: Item): Properties {
  const lights = membersOf(home, group, LIGHTS);
  const shutters = membersOf(home, group, SHUTTERS);
  const thermostats = membersOf(home, group, THERMOSTATS);
  // `every` is true for an empty list: without shutters their state counts as known, but
  // `isClosed` needs at least one.
  const states = shutters.map(({ properties }) => properties['openState']);
  return {
    hasLights: lights.length > 0,
    hasShutters: shutters.length > 0,
    hasThermostats: thermostats.length > 0,
    hasThermostatProgramAvailable: thermostats.some(
      ({ properties }) => properties['isTimeProgramAvailable'],
    ),
    isTimeProgramActive: thermostats.some(({ properties }) => properties['isTimeProgramActive']),
    isOn: lights.some(({ properties }) => properties['isOn']),
    isLightStateKnown: lights.every(({ properties }) => properties['isOn'] !== null),
    isClosed: shutters.length > 0 && states.every((state) => state === 'FULLY_CLOSED'),
    isShutterStateKnown: states.every((state) => state !== null),
  };
}

function isOneOf(item: Item, deviceTypes: string[]): boolean {
  return deviceTypes.includes(String(item.properties['deviceType']));
}
