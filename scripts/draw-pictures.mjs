/**
 * Draws the pictures that users can choose for their rooms and behind the app, into `assets/`,
 * and the preview of each theme:
 *   npx tsx scripts/draw-pictures.mjs
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import * as mdi from '@mdi/js';
import { chromium } from 'playwright-core';
import { themes } from '../theme/themes.ts';
import { findChromium } from './install.mjs';

/** Four colours: top and bottom of the wall (or sky), the floor (or ground), and the objects. */
const COLOURS = {
  amber: ['#3a2d3f', '#96625a', '#2a2130', '#f6dcb9'],
  teal: ['#1d3440', '#558a8f', '#17282f', '#e6f1e8'],
  plum: ['#2b2645', '#7662a0', '#1f1b33', '#ece1f7'],
  slate: ['#232d3d', '#61789a', '#1a222e', '#e4ebf5'],
  moss: ['#24352c', '#6e8f69', '#1a2720', '#eef2d8'],
  rose: ['#3d2736', '#a3677c', '#2b1c27', '#f9dfe2'],
  night: ['#161d33', '#4a5487', '#10152a', '#dfe3f7'],
};

/** Objects that the icon set lacks or shows from an unsuitable side, as SVG paths. */
const SHAPES = {
  Rafters: 'M0 40L50 0L100 40V48L50 8L0 48ZM24 26H76V29H24Z',
  Parasol: 'M0 30Q50-22 100 30Q83 23 67 30Q50 23 33 30Q17 23 0 30ZM48 26H52V96H64V102H36V96H48Z',
  Steps: 'M0 80V64H20V48H40V32H60V16H80V0H100V80ZM8 64V34L92-33V0H89V-26L51 4V32H48V7L11 36V64Z',
  Cabin:
    'M0 0H4V92H62V0H66V100H0ZM4 0H35V12Q47 13 48 23H18Q19 13 31 12V4H4ZM21 29H24L20 62H17ZM31.5 29H34.5V76H31.5ZM42 29H45L49 62H46Z',
  Cask: 'M10 0H60Q66 10 68 20H2Q4 10 10 0ZM1 25H69Q72 42 69 59H1Q-2 42 1 25ZM2 64H68Q66 74 60 84H10Q4 74 2 64Z',
};

/**
 * Matched against a room's key in ROOMS, not its icons. These get a disc and two hills behind the
 * objects; the others get a strip along the foot of the wall.
 */
const OUTDOORS = ['room', 'garage', 'parking', 'garden', 'terrace', 'pool', 'greenhouse'];

/** A colour scheme, then icons as [name, centre x, width, bottom y]. Without a bottom they stand on the floor. */
const ROOMS = {
  room: ['slate', ['HomeVariant', 330, 250], ['Tree', 130, 150], ['Tree', 530, 110]],
  living: ['amber', ['Sofa', 290, 330], ['FloorLamp', 545, 130], ['ImageFrame', 290, 130, 250]],
  kitchen: ['teal', ['Stove', 210, 200], ['Fridge', 440, 190], ['PotSteam', 210, 110, 345]],
  dining: ['rose', ['TableFurniture', 320, 330], ['CeilingLight', 320, 170, 230]],
  bedroom: ['plum', ['BedKing', 300, 340], ['Lamp', 555, 100], ['ImageFrame', 300, 120, 230]],
  children: [
    'teal',
    ['TeddyBear', 230, 230],
    ['ToyBrick', 460, 130],
    ['Airballoon', 470, 130, 260],
  ],
  baby: ['rose', ['BabyCarriage', 320, 270], ['Balloon', 530, 100, 270]],
  bathroom: ['slate', ['Bathtub', 360, 340], ['MirrorRectangle', 125, 110, 270]],
  shower: ['teal', ['Cabin', 270, 270], ['Basket', 510, 120], ['MirrorRectangle', 510, 110, 310]],
  toilet: ['moss', ['Toilet', 320, 230], ['ImageFrame', 500, 110, 260]],
  study: ['moss', ['Desk', 320, 340], ['DeskLamp', 230, 120, 342], ['ClockOutline', 450, 100, 240]],
  hall: ['amber', ['Hanger', 170, 150, 290], ['Dresser', 170, 150], ['Door', 430, 240]],
  wardrobe: ['plum', ['Wardrobe', 240, 260], ['Dresser', 480, 170]],
  stairs: ['slate', ['Steps', 340, 400], ['ImageFrame', 150, 110, 220]],
  laundry: ['teal', ['WashingMachine', 220, 200], ['TumbleDryer', 430, 200]],
  workshop: ['amber', ['Toolbox', 310, 290], ['HammerWrench', 330, 130, 250]],
  library: ['moss', ['Bookshelf', 250, 280], ['SofaSingle', 490, 180]],
  music: ['night', ['Piano', 290, 280], ['GuitarAcoustic', 520, 170]],
  cinema: ['night', ['Filmstrip', 300, 190, 290], ['Sofa', 290, 300], ['Popcorn', 530, 100]],
  games: [
    'plum',
    ['GamepadVariant', 260, 320],
    ['ChessKnight', 520, 120],
    ['Bullseye', 470, 130, 250],
  ],
  gym: ['rose', ['Dumbbell', 190, 190], ['Bike', 440, 250]],
  wine: ['rose', ['Cask', 210, 220], ['BottleWine', 400, 80], ['GlassWine', 510, 90]],
  basement: [
    'slate',
    ['PackageVariantClosed', 190, 200],
    ['PackageVariant', 385, 150],
    ['Ladder', 530, 110],
  ],
  attic: ['amber', ['Rafters', 320, 660, 370], ['TreasureChest', 250, 210], ['Lamp', 450, 110]],
  boiler: ['night', ['WaterBoiler', 320, 250], ['PackageVariantClosed', 520, 110]],
  garage: ['slate', ['GarageVariant', 320, 400]],
  parking: ['night', ['CarSide', 290, 360], ['PostLamp', 555, 90]],
  garden: ['moss', ['Tree', 210, 280], ['Flower', 430, 130], ['FlowerTulip', 540, 100]],
  terrace: ['amber', ['Parasol', 240, 340], ['TablePicnic', 240, 220], ['Grill', 510, 140]],
  balcony: ['plum', ['Balcony', 320, 330]],
  pool: ['teal', ['Pool', 320, 360]],
  greenhouse: ['moss', ['Greenhouse', 310, 330], ['Sprout', 540, 110]],
};

/** Colours of the sky from top to horizon and of the hills from back to front; sun or moon; the hills' height. */
const LANDSCAPES = {
  evening: [
    '#1d2849',
    '#9a8590',
    ['#8f7686', '#5c5875', '#3f4763', '#283049'],
    [1240, 800, '#ffcf96'],
    55,
  ],
  dawn: [
    '#2d3561',
    '#f3a683',
    ['#b5687c', '#7e4f73', '#4c3a63', '#272348'],
    [560, 760, '#ffe0b0'],
    70,
  ],
  sea: [
    '#12406b',
    '#8fd0d6',
    ['#3f92a8', '#2c7290', '#1c5274', '#123a58'],
    [1320, 420, '#fff1cf'],
    16,
  ],
  dunes: [
    '#5b3a5e',
    '#f2b880',
    ['#d98f5f', '#b96b4b', '#8c4a41', '#552f37'],
    [1420, 600, '#ffe9b8'],
    110,
  ],
  forest: [
    '#173a3a',
    '#a9c9a4',
    ['#6d9a80', '#43745f', '#275043', '#12302c'],
    [980, 560, '#f4f6d2'],
    60,
  ],
  peaks: [
    '#23395d',
    '#c9d6ea',
    ['#90a5c6', '#62799f', '#3e5479', '#22334f'],
    [480, 460, '#ffffff'],
    170,
  ],
  night: [
    '#080d22',
    '#35427a',
    ['#2b3668', '#1f2850', '#151c3b', '#0b1026'],
    [1400, 360, '#eef0ff'],
    80,
  ],
  lavender: [
    '#4a3b78',
    '#e7b7d0',
    ['#a582bd', '#7e62a4', '#574584', '#342a5a'],
    [820, 640, '#ffe6ea'],
    45,
  ],
  mist: [
    '#48566a',
    '#d5dcdf',
    ['#a9b6bd', '#84939e', '#5d6c7a', '#394653'],
    [1100, 520, '#ffffff'],
    90,
  ],
};

/**
 * One browser serves all the calls of `save` below. `findChromium` may install Chromium first, or
 * end the script if there is none.
 */
const browser = await chromium.launch({ executablePath: findChromium() });

/**
 * With x2 at 0 and y2 at 1 the gradient runs straight down. The id has to be unique within one
 * picture only, since `save` replaces the page's content for each.
 */
const gradient = (id, from, to) =>
  `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;
/**
 * The opacity falls to a third before half of the radius, then to nothing: 0.75 at the centre,
 * 0.25 at 45%, 0 at the edge. So the light has a bright core and no visible rim.
 */
const glow = (id, colour, opacity) =>
  `<radialGradient id="${id}"><stop stop-color="${colour}" stop-opacity="${opacity}"/><stop offset=".45" stop-color="${colour}" stop-opacity="${opacity / 3}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>`;

/** A pseudo-random number from 0 to 1 that is the same at each run. */
const scatter = (index) => Math.abs(Math.sin(index * 127.1) * 43758.5) % 1;
const times = (length, draw) => Array.from({ length }, (_, index) => draw(index)).join('');

/**
 * Returns the inside of an SVG of 640 × 640. The icons are still unplaced in it: they only carry
 * their place in `data-place`, which `placeIcons` turns into a transform once the browser can
 * measure them.
 */
function room([colours, ...icons], name) {
  const [top, bottom, floor, things] = COLOURS[colours];
  const drawn = icons.map(([name, middle, width, base]) => {
    // An icon with its own bottom is drawn flat and half transparent, so that it recedes. One on
    // the floor gets the gradient, which spans that icon's own box.
    const fill = base ? `fill="${things}" opacity=".5"` : 'fill="url(#things)"';
    // An icon must be in SHAPES or, with the prefix "mdi", in the icon set: "Sofa" becomes
    // `mdiSofa`. `['Sofa', 290, 330]` gives the place "290 330 535"; 535 lies a little below the
    // floor's upper edge at 500, so things stand on the floor and not at its edge.
    return `<path d="${SHAPES[name] ?? mdi[`mdi${name}`]}" ${fill} data-place="${middle} ${width} ${base ?? 535}"/>`;
  });
  // Both scenes end at y = 500, where the floor begins.
  const scene = OUTDOORS.includes(name)
    ? `<circle cx="520" cy="120" r="42" fill="${things}" opacity=".75"/>
       <path d="M0 400Q150 320 330 400T640 380V500H0Z" fill="${top}" opacity=".3"/>
       <path d="M0 460Q200 480 380 430T640 450V500H0Z" fill="${top}" opacity=".35"/>`
    : `<path d="M0 484H640V500H0Z" fill="${top}" opacity=".45"/>`;
  // Later elements cover earlier ones, so the order matters: wall, light, scene, floor, the pale
  // ellipse on it, and the objects last.
  return `${gradient('wall', top, bottom)}${gradient('things', things, `color-mix(in srgb, ${things} 45%, ${bottom})`)}${glow('light', things, 0.35)}
    <rect width="640" height="640" fill="url(#wall)"/>
    <circle cx="320" cy="330" r="330" fill="url(#light)"/>${scene}
    <path d="M0 500H640V640H0Z" fill="${floor}"/>
    <ellipse cx="320" cy="545" rx="290" ry="34" fill="${bottom}" opacity=".35"/>
    ${drawn.join('')}`;
}

/**
 * Returns the inside of an SVG of 1920 × 1440. The hills are painted from back to front, each
 * layer hiding the lower part of the one before. The position of the sun also shifts the waves, so
 * that pictures differ in their ridges.
 */
function landscape([top, horizon, hills, [x, y, sun], height], name) {
  // The arcsine of a sine is a zigzag, which gives straight slopes and sharp summits. The factor
  // 0.6 keeps it within about ±0.94, close to the range of a sine.
  const curve = name === 'peaks' ? (angle) => Math.asin(Math.sin(angle * 2.2)) * 0.6 : Math.sin;
  const layers = hills.map((colour, layer) => {
    // The height of the ridge, as a y coordinate, at a position from 0 (left) to 1 (right).
    const ridge = (at) => {
      const wave =
        curve(at * (5 + layer) + layer * 2.1 + x) + 0.45 * curve(at * (11 - layer) + layer * 4 + y);
      // Nearer layers start lower and are flatter. With a height of 110 the back ridge stays
      // within 830 ± 160, and the front one, at 64% of that, within 1280 ± 102. The wave is
      // subtracted because y grows downwards.
      return 830 + layer * 150 - wave * height * (1 - layer * 0.12);
    };
    const fir = (index) => {
      // The divisor is the number of firs in the layer, 60 at the back and 21 in front, and must
      // match the count given to `times` below. Each fir is shifted by less than one slot, so that
      // they look irregular but still fill the width.
      const at = (index + scatter(index + layer)) / (60 - layer * 13);
      // From 0.42 to 0.91 in the back layer, and from 1.41 to 3.06 in the front one.
      const size = (0.7 + layer * 0.55) * (0.6 + scatter(index * 3 + layer) * 0.7);
      // The path has its foot at the origin, so scaling keeps the tree on the ridge. The 8 units
      // sink it a little into the slope.
      return `<path transform="translate(${at * 1920} ${ridge(at) + 8}) scale(${size})" fill="${colour}" d="M-24 0L-9-28H-17L-6-52H-12L0-84L12-52H6L17-28H9L24 0Z"/>`;
    };
    // In mist the hills fade into the colour of the horizon; elsewhere each fades into the colour
    // of the next layer.
    const below = name === 'mist' ? horizon : (hills[layer + 1] ?? '#0c101c');
    // 385 points, 5 units apart, reach from 0 to exactly 1920. The firs follow their own hill, so
    // that the next layer can cover them.
    return `${gradient(`hill${layer}`, colour, layer === 3 ? '#0c101c' : below)}
      <path d="M0 1440${times(385, (step) => `L${step * 5} ${ridge(step / 384).toFixed(1)}`)}V1440Z" fill="url(#hill${layer})"/>
      ${name === 'forest' ? times(60 - layer * 13, fir) : ''}`;
  });
  // The different offsets give position, size and brightness their own numbers; with equal ones,
  // the stars would line up.
  const star = (index) =>
    `<circle cx="${scatter(index + 1) * 1920}" cy="${scatter(index + 500) * 640}" r="${1 + scatter(index + 900) * 2}" fill="#fff" opacity="${0.3 + scatter(index + 70) * 0.6}"/>`;
  // Strips of light on the water, wider apart and fainter towards the viewer: the first has an
  // opacity of 0.6, the last of 28 has 0.06. From the 31st on it would be below zero.
  const glitter = (index) =>
    `<ellipse cx="${x + (scatter(index + 1) - 0.5) * (60 + index * 9)}" cy="${860 + index * 15}" rx="${30 + scatter(index + 40) * 80}" ry="2.5" fill="${sun}" opacity="${0.6 - index / 50}"/>`;
  // The sky ends at y = 1000 in the horizon's colour, which the rectangle behind continues without
  // a seam where a ridge dips lower. Evening shows the glow without a disc.
  return `${gradient('sky', top, horizon)}${glow('light', sun, 0.75)}
    <rect width="1920" height="1440" fill="${horizon}"/>
    <rect width="1920" height="1000" fill="url(#sky)"/>${name === 'night' ? times(160, star) : ''}
    <circle cx="${x}" cy="${y}" r="620" fill="url(#light)"/>
    ${name === 'evening' ? '' : `<circle cx="${x}" cy="${y}" r="62" fill="${sun}" opacity=".9"/>`}
    ${layers.join('')}${name === 'sea' ? times(28, glitter) : ''}`;
}

/** A small dashboard in the theme's colours. */
function preview({ colors }) {
  // The keys are names of the theme's colours, the values are icons of the set. Their order fills
  // the grid row by row.
  const kinds = {
    light: 'Lightbulb',
    shutter: 'WindowShutter',
    thermostat: 'Thermometer',
    security: 'ShieldHome',
    energy: 'Flash',
    scene: 'Play',
  };
  // Two columns and three rows with a margin of 32: "security", at index 3, lands at (310, 284)
  // and ends at x = 568. The icon of 24 units, tripled and moved by (93, 62), is centred on the
  // circle at (129, 98).
  const widgets = Object.entries(kinds).map(
    (
      [kind, icon],
      index,
    ) => `<g transform="translate(${32 + (index % 2) * 278} ${32 + (index >> 1) * 252})">
      <rect width="258" height="232" rx="32" fill="${colors[kind]}" opacity=".14"/>
      <circle cx="129" cy="98" r="62" fill="${colors[kind]}"/>
      <path transform="translate(93 62) scale(3)" d="${mdi[`mdi${icon}`]}" fill="#161b2b"/>
      <rect x="69" y="184" width="120" height="14" rx="7" fill="#fff" opacity=".45"/></g>`,
  );
  return `${gradient('wall', '#12172a', '#232333')}<rect width="600" height="800" fill="url(#wall)"/>${widgets.join('')}`;
}

/** Runs in the browser, whose `getBBox` tells an icon's size without the margins of its square. */
function placeIcons() {
  // Playwright passes only this function's source to the page, so it can't use anything from this
  // module. Pictures without `data-place` stay as they are.
  for (const icon of document.querySelectorAll('[data-place]')) {
    const [middle, width, base] = icon.dataset.place.split(' ').map(Number);
    const box = icon.getBBox();
    const scale = width / box.width;
    // Puts the middle and the lower edge of the measured box on the wanted place. For "290 330
    // 535" and a box at (1, 5) of 22 × 14, the scale is 15 and the shift (110, 250): the icon
    // reaches from x = 125 to 455 and ends at 535.
    const [x, y] = [middle - width / 2 - box.x * scale, base - (box.y + box.height) * scale];
    icon.setAttribute('transform', `translate(${x} ${y}) scale(${scale})`);
  }
}

/**
 * Draws each entry of `pictures` and writes it to the path that `fileOf` gives for its key. `draw`
 * gets the key too, since some pictures have extras by name. `scale` changes the size of the file,
 * not the drawing.
 */
async function save(pictures, draw, fileOf, width, height, format, scale = 1) {
  const page = await browser.newPage({ viewport: { width, height } });
  // The browser's own screenshot command takes WebP and a scale for the clip.
  const session = await page.context().newCDPSession(page);
  for (const [name, picture] of Object.entries(pictures)) {
    await page.setContent(
      `<svg style="position:fixed;inset:0" viewBox="0 0 ${width} ${height}">${draw(picture, name)}</svg>`,
    );
    // Has to come between setting the content and the screenshot; before it, the icons are tiny
    // and in the corner.
    await page.evaluate(placeIcons);
    const { data } = await session.send('Page.captureScreenshot', {
      format,
      quality: 82,
      clip: { x: 0, y: 0, width, height, scale },
    });
    mkdirSync(dirname(fileOf(name)), { recursive: true });
    writeFileSync(fileOf(name), data, 'base64');
  }
}

await save(ROOMS, room, (name) => `assets/rooms/${name}.jpg`, 640, 640, 'jpeg');
await save(LANDSCAPES, landscape, (name) => `assets/backgrounds/${name}.webp`, 1920, 1440, 'webp');
// Loaded at every start, and always shown darkened: half the size is enough
const defaultFile = () => 'assets/images/settings/default_background.jpg';
// The key must stay "evening", because `landscape` leaves out the disc by that name. The file has
// 960 × 720 pixels.
await save({ evening: LANDSCAPES.evening }, landscape, defaultFile, 1920, 1440, 'jpeg', 0.5);
await save(themes, preview, (name) => `theme/${name}/theme.jpg`, 600, 800, 'jpeg');
// An open browser would keep the script from ending.
await browser.close();
