import { Item, Properties } from '../box/home';

const PAUSE = 83 * 60_000;
const CAMERA = 'fim:device:garden.garden-camera';

/** A stored file; its item has the file's identifier as uid. */
export const resource = (id: string, properties: Properties): Item => ({
  id,
  type: 'RESOURCE',
  properties: { isVisible: true, itemTimestamp: Date.now(), ...properties },
});

/** The files that these groups show. */
export const roomPictures = (items: Item[]): Item[] =>
  items.flatMap(({ properties }) => {
    const id = (properties['itemData'] as Properties)['backgroundResourceId'];
    return id ? resource(String(id), { resourceType: 'IMG' }) : [];
  });

/** What the garden camera has seen: several pages of the gallery, over some days. */
export const recordings = (): Item[] =>
  Array.from({ length: 120 }, (_, index) =>
    resource(`garden-${index + 1}`, {
      resourceType: index % 4 === 3 ? 'VIDEO' : 'IMG',
      associatedItemUID: CAMERA,
      itemTimestamp: Date.now() - (index + 1) * PAUSE,
    }),
  );
