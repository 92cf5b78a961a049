/*
 * Holds the operations of audio players, door openers, generic devices, scenes, weather
 * automatisms and energy managers. Most set a property directly; some first look at the item's own
 * state, such as its favourites, its allowed values or its shading fronts. Door openers and pulse
 * devices also schedule a second change that ends what the first one started.
 */
import { Properties } from '../box/home';
import { Refusal } from '../box/refusal';
import { switchOperations } from './lights';
import { Call, flag, number, operation, Operations, percent, puts, sets, text } from './operation';

/**
 * Pairs of artist and title. Skipping finds the current song by its title, so titles must be
 * unique.
 */
const SONGS = [
  ['The Evening Trio', 'Slow Tide'],
  ['Mara Lind', 'Paper Lanterns'],
  ['Northbound', 'Last Ferry'],
];

export const audioOperations: Operations = {
  ...switchOperations,
  setVolume: puts('volume', percent),
  setMute: puts('isMute', flag),
  play: sets({ isPlaying: true }),
  pause: sets({ isPlaying: false }),
  nextTrack: operation([], (call) => skip(call, 1)),
  previousTrack: operation([], (call) => skip(call, -1)),
  nextSource: operation([], (call) => skip(call, 1)),
  previousSource: operation([], (call) => skip(call, -1)),
  setRepeatActive: puts('isRepeatActive', flag),
  setShuffleActive: puts('isShuffleActive', flag),
  playFavoriteById: operation([text], ({ item, change }, id) => {
    const favourites = item.properties['favoriteList'] as { id: string; label: string }[];
    const favourite = favourites.find((favourite) => favourite.id === id);
    if (!favourite) throw new Refusal(404, `There is no favourite ${id}`);
    change({ playlistTitle: favourite.label, isPlaying: true });
  }),
};

export const strikeOperations: Operations = {
  open: operation([], ({ home, item, change }) => {
    change({ isOpen: true });
    // The duration is in seconds and the timer takes milliseconds. `change` still belongs to this
    // item when the timer fires.
    home.later(Number(item.properties['pulseDuration']) * 1000, () => change({ isOpen: false }));
  }),
  close: sets({ isOpen: false }),
};

export const genericValueOperations: Operations = {
  setValueAsString: operation([text], ({ item, change }, valueAsString) => {
    const { regex, readWriteMode } = item.properties;
    if (readWriteMode === 'READ') throw new Refusal(403, `${item.id} is read-only`);
    // The group makes both anchors apply to the whole expression. Without it, ON|OFF would become
    // ^ON|OFF$ and accept "ONE".
    if (!new RegExp(`^(?:${regex})$`).test(valueAsString)) {
      throw new Refusal(400, `${item.id} doesn't take this value`);
    }
    change({ valueAsString });
  }),
};

/**
 * The later entry replaces the plain `switchOn` from the spread; `switchOff` stays and can end the
 * pulse early.
 */
export const pulseOperations: Operations = {
  ...switchOperations,
  switchOn: operation([], ({ home, change }) => {
    change({ isOn: true });
    home.later(1000, () => change({ isOn: false }));
  }),
};

export const deadManOperations: Operations = {
  up: sets({ isOn: true }),
  down: sets({ isOn: true }),
  stop: sets({ isOn: false }),
};

export const sceneOperations: Operations = {
  launchScene: operation([], () => undefined),
  recordScene: operation([], ({ need }) => need('isSceneRecordable')),
};

export const weatherAutomatismOperations: Operations = {
  activatePresence: sets({ isPresent: true }),
  activateAbsence: sets({ isPresent: false }),
  activateAllShadingFronts: operation([], (call) => shade(call, true)),
  deactivateAllShadingFronts: operation([], (call) => shade(call, false)),
  activateShadingFront: operation([number], (call, front) => shade(call, true, front)),
  deactivateShadingFront: operation([number], (call, front) => shade(call, false, front)),
};

export const energyManagerOperations: Operations = {
  refreshToken: operation([], () => ({
    idToken: `id-${Date.now()}`,
    accessToken: `access-${Date.now()}`,
  })),
};

function skip({ item, change }: Call, by: number): void {
  const now = SONGS.findIndex(([, title]) => title === item.properties['songTitle']);
  // Adding the length keeps the index from going negative: back from the first song is (0 - 1 + 3)
  // % 3 = 2, the last one. A title that isn't in the list counts as -1, so the next song is the
  // first.
  const [artistName, songTitle] = SONGS[(now + by + SONGS.length) % SONGS.length];
  change({ artistName, songTitle });
}

/**
 * Sets one front, or all of them if `only` is left out. Fronts count from 0, so the checks compare
 * with undefined; a test for truth would take front 0 for all fronts. An index without a front is
 * refused before anything changes.
 */
function shade({ item, change }: Call, status: boolean, only?: number): void {
  const fronts = item.properties['shadingFronts'] as Properties[];
  if (only !== undefined && !fronts[only]) throw new Refusal(404, `There is no front ${only}`);
  change({
    shadingFronts: fronts.map((front, index) =>
      only === undefined || only === index ? { ...front, status } : front,
    ),
  });
}
