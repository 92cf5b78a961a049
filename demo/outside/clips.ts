import { readFileSync } from 'node:fs';

/** Video clips made by `scripts/make-clips.ts`. */
export const readClip = (name: 'garden.webm' | 'garden.mpegts') =>
  readFileSync(new URL(`clips/${name}`, import.meta.url));
