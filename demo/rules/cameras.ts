import { randomUUID } from 'node:crypto';
import { CAMERA_HOST, turn } from '../outside/camera-aim';
import { Aim } from '../outside/pictures';
import { Properties } from '../box/home';
import { resource } from '../house/recordings';
import {
  anything,
  Call,
  Check,
  flag,
  number,
  operation,
  Operations,
  record,
  text,
} from './operation';

const VIDEO_LENGTH = 10_000;
const options: Check<Properties | null> = (value): value is Properties | null =>
  value === null || record(value);

export const cameraOperations: Operations = {
  getImageURL: operation([flag, options], ({ item, address }, isRemote) => {
    if (!item.properties['isImage']) return '';
    const camera = encodeURIComponent(item.id);
    // The app appends parameters to the address through the box, so it needs a query
    return isRemote
      ? `${address}/API/cameras/snapshot?camera=${camera}`
      : `http://${CAMERA_HOST}:${new URL(address).port}/snapshot/${camera}`;
  }),
  getVideoURL: operation([flag, options], ({ item }) =>
    item.properties['isVideo'] ? `rtsp://127.0.0.1:8554/${encodeURIComponent(item.id)}` : '',
  ),
  moveUp: turns('tilt', 1),
  moveDown: turns('tilt', -1),
  moveLeft: turns('pan', -1),
  moveRight: turns('pan', 1),
  zoomIn: turns('zoom', 0.25),
  zoomOut: turns('zoom', -0.25),
  recordImage: operation([options], (call) => keep(call, 'IMG')),
  recordVideo: operation([options], (call) => {
    call.change({ isCurrentlyRecording: true });
    call.home.later(VIDEO_LENGTH, () => {
      call.change({ isCurrentlyRecording: false });
      keep(call, 'VIDEO');
    });
  }),
  updateStreamProfile: operation([text, anything], () => undefined),
  wakeCameraUp: operation([], () => undefined),
};

function turns(axis: keyof Aim, factor: number) {
  return operation([number], ({ need, item }, amount) => {
    need(axis === 'zoom' ? 'isZoom' : 'isMove');
    turn(item, axis, amount * factor);
  });
}

/** Stores a picture or recording. The event for its thumbnail informs the apps. */
function keep({ home, item }: Call, resourceType: string): string {
  const id = randomUUID();
  home.add(resource(id, { resourceType, associatedItemUID: item.id }));
  home.add(resource(`${id}-thumbnail`, { resourceType: 'THUMBNAIL', associatedItemUID: id }));
  return id;
}
