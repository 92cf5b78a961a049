/*
 * Stores uploaded pictures and serves the pictures and videos of the box. An upload puts the bytes
 * into `box.files` and a resource item with the same id into the home; `picture` later looks up
 * both by that id. Downloads go through `picture` too, except videos, which `partOf` cuts to the
 * range that the player asks for.
 */
import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { Properties } from './home';
import { resource } from '../house/recordings';
import { snapshotOf } from '../outside/camera-aim';
import { readClip } from '../outside/clips';
import { drawGarden } from '../outside/pictures';
import { Refusal } from './refusal';
import { Content } from './content';
import { Context, route } from './routes';

const GALLERY = new URL('../../assets/rooms/', import.meta.url);

/** Routes for pictures and recordings of cameras, and for pictures of rooms. */
export const fileRoutes = [
  route('POST /API/management/resources/upload', upload),
  route('GET /API/management/resources/download/:id', download),
  route('GET /API/management/resources/thumbnail/:id', picture),
  route('GET /API/cameras/snapshot', ({ box, query }) => {
    const camera = box.home.find(query.get('camera') ?? '');
    if (!camera?.properties['isImage']) throw new Refusal(404, 'There is no such camera');
    return new Content(snapshotOf(camera), 'image/svg+xml');
  }),
];

async function upload({ box, request, body }: Context): Promise<string> {
  const type = request.headers['content-type'] ?? '';
  // `Response` serves as the multipart parser and takes the boundary from the content type. If
  // parsing fails, the empty form falls through to the check below and gives 400.
  const form = await new Response(new Uint8Array(body), { headers: { 'Content-Type': type } })
    .formData()
    .catch(() => new FormData());
  const [metadata, file] = [form.get('metadata'), form.get('file')];
  if ([...form.keys()].join() !== 'metadata,file' || !(file instanceof Blob)) {
    throw new Refusal(400, 'An upload has the parts metadata and file');
  }
  if (!/^image\/(png|jpeg|webp)$/.test(file.type)) throw new Refusal(415, 'Only pictures are kept');
  const text = metadata instanceof Blob ? await metadata.text() : String(metadata);
  const id = randomUUID();
  box.files.set(id, new Content(Buffer.from(await file.arrayBuffer()), file.type));
  // The metadata comes last, so a `resourceType` in it replaces `IMG`.
  box.home.add(resource(id, { resourceType: 'IMG', ...describe(text) }));
  return id;
}

function describe(metadata: string): Properties {
  try {
    return JSON.parse(metadata);
  } catch {
    throw new Refusal(400, 'The metadata must be JSON');
  }
}

function download(context: Context): Content {
  const item = context.box.home.find(context.parts['id']);
  if (item?.properties['resourceType'] !== 'VIDEO') return picture(context);
  return partOf(readClip('garden.webm'), 'video/webm', context.request.headers.range);
}

/** Answers range requests, which video players send. */
function partOf(file: Buffer, type: string, range = ''): Content {
  const headers = { 'Accept-Ranges': 'bytes' };
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(range) ?? [];
  if (!from && !to) return new Content(file, type, headers);
  // In a file of 1000 bytes, `bytes=200-299` gives 200 to 299, `bytes=900-` runs to 999, and
  // `bytes=-100` means the last 100, so 900 to 999. A suffix longer than the file starts at 0.
  const first = from ? Number(from) : Math.max(0, file.length - Number(to));
  const last = Math.min(from && to ? Number(to) : Infinity, file.length - 1);
  // For `bytes=1000-` in a file of 1000 bytes, `last` is 999, so nothing is left to send.
  if (first > last) throw new Refusal(416, 'The file has no such bytes');
  const part = { ...headers, 'Content-Range': `bytes ${first}-${last}/${file.length}` };
  // `subarray` excludes its end, while `Content-Range` includes it.
  return new Content(file.subarray(first, last + 1), type, part, 206);
}

function picture({ box, parts }: Context): Content {
  const item = box.home.find(parts['id']);
  if (item?.type !== 'RESOURCE') throw new Refusal(404, `There is no file ${parts['id']}`);
  const stored = box.files.get(item.id);
  if (stored) return stored;
  // `\w` admits no slash or dot, so `room-kitchen` can only name a file directly in the folder,
  // `kitchen.jpg`.
  const [, room] = /^room-(\w+)$/.exec(item.id) ?? [];
  if (room) return new Content(readFileSync(new URL(`${room}.jpg`, GALLERY)), 'image/jpeg');
  const { itemTimestamp } = item.properties;
  return new Content(drawGarden(item.id, new Date(Number(itemTimestamp))), 'image/svg+xml');
}
