/**
 * Draws the pictures that users can choose for their rooms and behind the app, into `assets/`:
 *   node scripts/draw-pictures.mjs
 */
import { writeFileSync } from 'node:fs';
import * as mdi from '@mdi/js';
import { chromium } from 'playwright-core';
import { findChromium } from './install.mjs';

/** Wall or sky from top to bottom, floor or ground, and what stands there. */
const COLOURS = {
  amber: ['#3a2d3f', '#96625a', '#2a2130', '#f6dcb9'],
  teal: ['#1d3440', '#558a8f', '#17282f', '#e6f1e8'],
  plum: ['#2b2645', '#7662a0', '#1f1b33', '#ece1f7'],
  slate: ['#232d3d', '#61789a', '#1a222e', '#e4ebf5'],
  moss: ['#24352c', '#6e8f69', '#1a2720', '#eef2d8'],
  rose: ['#3d2736', '#a3677c', '#2b1c27', '#f9dfe2'],
  night: ['#161d33', '#4a5487', '#10152a', '#dfe3f7'],
};

/** Icons as [name, middle, width, bottom]: without a bottom they stand on the floor, otherwise they hang. */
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
  bathroom: ['slate', ['Bathtub', 300, 340], ['MirrorRectangle', 500, 130, 270]],
  shower: ['teal', ['ShowerHead', 320, 260, 340], ['BasketOutline', 500, 110]],
  toilet: ['moss', ['Toilet', 320, 230], ['ImageFrame', 500, 110, 260]],
  study: ['moss', ['Desk', 320, 340], ['DeskLamp', 230, 120, 342], ['ClockOutline', 450, 100, 240]],
  hall: ['amber', ['CoatRack', 220, 190], ['Door', 450, 240]],
  wardrobe: ['plum', ['Wardrobe', 240, 260], ['Dresser', 480, 170]],
  stairs: ['slate', ['Stairs', 320, 360], ['ImageFrame', 190, 110, 250]],
  laundry: ['teal', ['WashingMachine', 220, 200], ['TumbleDryer', 430, 200]],
  workshop: ['amber', ['Toolbox', 310, 290], ['HammerWrench', 330, 130, 250]],
  library: ['moss', ['Bookshelf', 250, 280], ['SofaSingle', 490, 180]],
  music: ['night', ['Piano', 290, 280], ['GuitarAcoustic', 520, 170]],
  cinema: ['night', ['ProjectorScreen', 260, 330], ['Popcorn', 520, 100]],
  games: ['plum', ['TelevisionClassic', 320, 260], ['GamepadVariant', 320, 130, 260]],
  gym: ['rose', ['Dumbbell', 190, 190], ['Bike', 440, 250]],
  wine: ['rose', ['Barrel', 220, 220], ['BottleWine', 400, 80], ['GlassWine', 510, 90]],
  basement: [
    'slate',
    ['PackageVariantClosed', 190, 200],
    ['PackageVariant', 385, 150],
    ['Ladder', 530, 110],
  ],
  attic: ['amber', ['HomeRoof', 320, 520, 300], ['Archive', 250, 160], ['Lamp', 440, 110]],
  boiler: ['night', ['WaterBoiler', 320, 250], ['PackageVariantClosed', 520, 110]],
  garage: ['slate', ['GarageVariant', 320, 400]],
  parking: ['night', ['CarSide', 290, 360], ['PostLamp', 555, 90]],
  garden: ['moss', ['Tree', 210, 280], ['Flower', 430, 130], ['FlowerTulip', 540, 100]],
  terrace: ['amber', ['UmbrellaBeach', 240, 290], ['Grill', 495, 160]],
  balcony: ['plum', ['Balcony', 320, 330]],
  pool: ['teal', ['Pool', 320, 360]],
  greenhouse: ['moss', ['Greenhouse', 310, 330], ['Sprout', 540, 110]],
};

/** Sky from top to horizon, the hills from the farthest on, the place and colour of sun or moon. */
const LANDSCAPES = {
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

const browser = await chromium.launch({ executablePath: findChromium() });

const gradient = (id, from, to) =>
  `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;
const glow = (id, colour, opacity) =>
  `<radialGradient id="${id}"><stop stop-color="${colour}" stop-opacity="${opacity}"/><stop offset=".45" stop-color="${colour}" stop-opacity="${opacity / 3}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>`;

function room([colours, ...icons]) {
  const [top, bottom, floor, things] = COLOURS[colours];
  const drawn = icons.map(([name, middle, width, base]) => {
    const fill = base ? `fill="${things}" opacity=".45"` : 'fill="url(#things)"';
    return `<path d="${mdi[`mdi${name}`]}" ${fill} data-place="${middle} ${width} ${base ?? 535}"/>`;
  });
  return `${gradient('wall', top, bottom)}${gradient('things', things, bottom)}${glow('light', things, 0.5)}
    <rect width="640" height="640" fill="url(#wall)"/>
    <circle cx="320" cy="330" r="330" fill="url(#light)"/>
    <path d="M0 500H640V640H0Z" fill="${floor}"/>
    <ellipse cx="320" cy="545" rx="290" ry="34" fill="${bottom}" opacity=".35"/>
    ${drawn.join('')}`;
}

function landscape([top, horizon, hills, [x, y, sun], height]) {
  const layers = hills.map((colour, layer) => {
    const base = 830 + layer * 150;
    const ridge = Array.from({ length: 97 }, (_, step) => {
      const at = step / 96;
      const wave =
        Math.sin(at * (5 + layer) + layer * 2.1 + x) +
        0.45 * Math.sin(at * (11 - layer) + layer * 4 + y);
      return `${at * 1920} ${Math.round(base - wave * height * (1 - layer * 0.12))}`;
    });
    return `${gradient(`hill${layer}`, colour, hills[layer + 1] ?? '#0c101c')}
      <path d="M${ridge.join('L')}V1440H0Z" fill="url(#hill${layer})"/>`;
  });
  return `${gradient('sky', top, horizon)}${glow('light', sun, 0.75)}
    <rect width="1920" height="1000" fill="url(#sky)"/>
    <circle cx="${x}" cy="${y}" r="620" fill="url(#light)"/>
    <circle cx="${x}" cy="${y}" r="62" fill="${sun}" opacity=".9"/>
    ${layers.join('')}`;
}

/** Icons are drawn in the middle of their square: only the browser knows where they end. */
function placeIcons() {
  for (const icon of document.querySelectorAll('[data-place]')) {
    const [middle, width, base] = icon.dataset.place.split(' ').map(Number);
    const box = icon.getBBox();
    const scale = width / box.width;
    const [x, y] = [middle - width / 2 - box.x * scale, base - (box.y + box.height) * scale];
    icon.setAttribute('transform', `translate(${x} ${y}) scale(${scale})`);
  }
}

async function save(pictures, draw, folder, width, height, format) {
  const page = await browser.newPage({ viewport: { width, height } });
  const session = await page.context().newCDPSession(page);
  for (const [name, picture] of Object.entries(pictures)) {
    await page.setContent(
      `<svg style="position:fixed;inset:0" viewBox="0 0 ${width} ${height}">${draw(picture)}</svg>`,
    );
    await page.evaluate(placeIcons);
    const { data } = await session.send('Page.captureScreenshot', { format, quality: 82 });
    writeFileSync(`assets/${folder}/${name}.${format.replace('jpeg', 'jpg')}`, data, 'base64');
  }
}

await save(ROOMS, room, 'rooms', 640, 640, 'jpeg');
// One of these is part of the first download: as WebP it takes less than half
await save(LANDSCAPES, landscape, 'backgrounds', 1920, 1440, 'webp');
await browser.close();
