/**
 * Draws the pictures of the buttons on the phone's home screen that `assets/images/` still lacks:
 *   npx tsx scripts/draw-widget-pictures.ts
 */
import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { launchBrowser } from '../e2e/browser';
import { ICONS, IconName } from '../theme/icons';
import { getPathByCssClass, widgetIcons } from '../theme/mobile-widgets';
import { themeDocument } from '../theme/theme-document';
import { themes } from '../theme/themes';

/**
 * Each key is appended to the icon's class: the second look has the leading space that separates
 * two class names.
 */
const COLOURS = { '': '#ffffff', ' icon-disable': '#afafb1' };

/**
 * Runs in the page, so it gets all it needs as its argument. The icon's square of 24 is scaled by
 * 4 to fill 96 pixels; the part after the comma of the data URL is the PNG in base64.
 */
function draw({ path, colour }: { path: string; colour: string }): string {
  const canvas = Object.assign(document.createElement('canvas'), { width: 96, height: 96 });
  const context = canvas.getContext('2d')!;
  context.scale(4, 4);
  context.fillStyle = colour;
  context.fill(new Path2D(path));
  return canvas.toDataURL().split(',')[1];
}

const browser = await launchBrowser();
const page = await browser.newPage();
for (const icon of widgetIcons(themeDocument(themes['monochromatic']))) {
  for (const [look, colour] of Object.entries(COLOURS)) {
    const file = getPathByCssClass(icon + look);
    // Existing pictures are kept, so delete a file to have it drawn again after its icon has
    // changed.
    if (existsSync(file)) continue;
    const path = ICONS[icon.replace('tn-icon-', '') as IconName];
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, await page.evaluate(draw, { path, colour }), 'base64');
  }
}
await browser.close();
