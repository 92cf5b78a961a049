import { mkdirSync, writeFileSync } from 'node:fs';
import svg2ttf from 'svg2ttf';
import svgpath from 'svgpath';
import { tsImport } from 'tsx/esm/api';
import { compress } from 'wawoff2';

/** `angular.json` lists the style sheet in it. */
const FOLDER = '.cache/icons';
/** The icons' SVG paths are drawn in a square of 24 × 24; its lower edge becomes the font's baseline. */
const SIDE = 24;
const EM = 20 * SIDE;
const FIRST_PRIVATE_CHARACTER = 0xe000;

/**
 * Makes a font of the theme's icons, and the style sheet that gives each class its character.
 * As separate SVG images they took a sixth of the processor time of a start.
 */
export async function makeIconFont() {
  const { ICONS } = await tsImport('../theme/icons.ts', import.meta.url);
  const drawings = [...new Set(Object.values(ICONS))];
  const code = (drawing) => (FIRST_PRIVATE_CHARACTER + drawings.indexOf(drawing)).toString(16);

  const glyphs = drawings.map((drawing) => {
    const upright = svgpath(drawing)
      .translate(0, -SIDE)
      .scale(EM / SIDE, -EM / SIDE);
    return `<glyph unicode="&#x${code(drawing)};" d="${upright}"/>`;
  });
  const face = `<font-face font-family="icons" units-per-em="${EM}" ascent="${EM}" descent="0"/>`;
  const font = `<svg><font id="icons" horiz-adv-x="${EM}">${face}${glyphs.join('')}</font></svg>`;

  const rule = (selector, drawing) => `${selector} { --tn-icon: '\\${code(drawing)}' }`;
  const styles = [
    "@font-face { font-family: tn-icons; src: url('icons.woff2'); font-display: block }",
    // The icons of home statuses are named by the box, which may send a name that this table lacks
    rule("[class*='tn-icon-home-status-']", ICONS['sequence-home-status']),
    ...Object.entries(ICONS).map(([name, drawing]) => rule(`.tn-icon-${name}`, drawing)),
  ];

  mkdirSync(FOLDER, { recursive: true });
  // A fixed timestamp, so that the same icons give the same file
  writeFileSync(`${FOLDER}/icons.woff2`, await compress(svg2ttf(font, { ts: 0 }).buffer));
  writeFileSync(`${FOLDER}/icons.css`, styles.join('\n'));
}
