import { Item, Properties } from '../box/home';

const PAUSE = 83 * 60_000;
const CAMERA = 'fim:device:garden.garden-camera';

/** The item of a stored file. The file's id is its uid. */
export const resource = (id: string, properties: Properties): Item => ({
  id,
  type: 'RESOURCE',
  properties: { isVisible: true, itemTimestamp: Date.now(), ...properties },
});

/** The files of the groups' pictures. */
export const roomPictures = (items: Item[]): Item[] =>
  items.flatMap(({ properties }) => {
    const id = (properties['itemData'] as Properties)['backgroundResourceId'];
    return id ? resource(String(id), { resourceType: 'IMG' }) : [];
  });

/** Recordings of the garden camera over some days, enough for several pages of the gallery. */
export const recordings = (): Item[] =>
  Array.from({ length: 120 }, (_, index) =>
    resource(`garden-${index + 1}`, {
      resourceType: index % 4 === 3 ? 'VIDEO' : 'IMG',
      associatedItemUID: CAMERA,
      itemTimestamp: Date.now() - (index + 1) * PAUSE,
    }),
  );
