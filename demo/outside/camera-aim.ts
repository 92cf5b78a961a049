import { Item } from '../box/home';
import { Aim, drawGarden } from './pictures';

/** Host name of the cameras, which have their own addresses in the network. */
export const CAMERA_HOST = 'cameras.localhost';

const LIMITS = { pan: [-90, 90], tilt: [-60, 60], zoom: [1, 4] };

/** Where each camera points. This is no property of its item, so only the camera knows it. */
const aims = new WeakMap<Item, Aim>();
const aimOf = (camera: Item) => aims.get(camera) ?? { pan: 0, tilt: 0, zoom: 1 };

export function turn(camera: Item, axis: keyof Aim, by: number): void {
  const aim = aimOf(camera);
  const [least, most] = LIMITS[axis];
  aims.set(camera, { ...aim, [axis]: Math.min(most, Math.max(least, aim[axis] + by)) });
}

export const snapshotOf = (camera: Item) => drawGarden(camera.id, new Date(), aimOf(camera));
