import { editContent } from '../box/group-members';
import { Home } from '../box/home';

const ROOT = 'fim:group:root';
const GROUP = 'fim:group:many';
const LIGHT = 'fim:device:many:';

/** Adds a room with many lights. Connected apps get an event for the room and request its lights. */
export function addManyLights(home: Home, count: number): void {
  placeManyLights(home, count);
  editContent(home, home.get(ROOT), (ids) => [...new Set([...ids, GROUP])]);
}

/** Creates a group with many lights, without events. Returns the lights' ids. */
export function placeManyLights(home: Home, count: number): string[] {
  const content = Array.from({ length: count }, (_, index) => LIGHT + index);
  for (const [index, id] of content.entries()) {
    home.place({
      id,
      type: 'DEVICE',
      properties: {
        isVisible: true,
        itemName: `Light ${index + 1}`,
        itemData: {},
        deviceType: 'LIGHT',
        isDimmable: true,
        isOn: index % 3 === 0,
        intensity: index % 101,
      },
    });
  }
  const group = structuredClone(home.get(ROOT));
  home.place({
    ...group,
    id: GROUP,
    properties: {
      ...group.properties,
      itemName: 'Many lights',
      content,
      isRoot: false,
      topologyLevel: 0,
    },
  });
  return content;
}

/** Changes these lights in turn, `perSecond` times a second. */
export function flood(home: Home, perSecond: number, seconds: number): void {
  const lights = [...home.all()].filter(({ id }) => id.startsWith(LIGHT));
  if (!lights.length) throw new Error('Add many lights first');
  const started = Date.now();
  let sent = 0;
  const send = () => {
    const passed = Math.min((Date.now() - started) / 1000, seconds);
    for (; sent < passed * perSecond; sent++) {
      const light = lights[sent % lights.length];
      home.change(light, { intensity: (Number(light.properties['intensity']) + 1) % 101 });
    }
    if (passed < seconds) home.later(5, send);
  };
  send();
}
