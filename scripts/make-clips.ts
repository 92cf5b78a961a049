// Makes the video clips of the simulated garden camera: `npx tsx scripts/make-clips.ts`. Only this script needs
// ffmpeg (with librsvg); the clips are committed.
import { execFileSync } from 'node:child_process';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { ROUND, drawGarden } from '../demo/outside/pictures';

const FRAME_TIME = 40;
const CLIPS = {
  'garden.webm': '-c:v libvpx-vp9 -crf 40 -b:v 0 -g 25 -cpu-used 5',
  // The desktop's video player can't decode B-frames
  'garden.mpegts': '-c:v mpeg1video -q:v 6 -bf 0 -g 50 -f mpegts',
};

const frames = mkdtempSync(join(tmpdir(), 'frames-'));
for (let frame = 0; frame < ROUND / FRAME_TIME; frame++) {
  const time = new Date(2025, 5, 1, 11, 0, 0, frame * FRAME_TIME);
  const picture = drawGarden('fim:device:garden.garden-camera', time, undefined, '');
  writeFileSync(join(frames, `${frame}.svg`), picture);
}
for (const [name, settings] of Object.entries(CLIPS)) {
  execFileSync('ffmpeg', [
    ...`-y -v error -framerate ${1000 / FRAME_TIME} -i`.split(' '),
    join(frames, '%d.svg'),
    ...`-pix_fmt yuv420p -bitexact ${settings}`.split(' '),
    `demo/outside/clips/${name}`,
  ]);
}
rmSync(frames, { recursive: true });
