import { App, TABLET } from '../e2e/app';
import { measurePan } from './chart';
import { measureFlood, measureRepaint } from './events';
import { measureLoading } from './loading';
import { measureSlowTablet } from './slow';
import { measureDownload, measureStart } from './start';

/** For so long the start picture stays, however quick the app is. */
const START_PICTURE = 500;

const app = await App.start();
const empty = await App.start({ appFolder: '.cache/empty-page/browser' });

const row = (figure: string, value: string, comparison = '') =>
  console.log(`${figure.padEnd(46)}${value.padStart(10)}   ${comparison}`);
const ms = (value: number) => `${value.toFixed(value < 20 ? 1 : 0)} ms`;
const times = (value: number, other: number) => `${(value / other).toFixed(2)} ×`;

const download = await measureDownload(await app.openHome(TABLET));
const emptyDownload = await measureDownload(await empty.open('/', TABLET));
row(
  'First download, compressed, the font apart',
  `${download.toFixed(0)} kB`,
  `${times(download, emptyDownload)} an empty page with Angular and Ionic`,
);

const start = await measureStart(app, empty);
row(
  'Start to a dashboard, 300 devices remembered',
  ms(start.dashboard),
  `${times(start.dashboard - START_PICTURE, start.empty)} the same empty page (${ms(start.empty)}), less ${START_PICTURE} ms of start picture`,
);

const few = await measureLoading(1000);
const many = await measureLoading(10_000);
row(
  'Loading 10,000 devices',
  ms(many.loading),
  `${times(many.loading, many.parsing)} a bare request and JSON.parse of the answer`,
);
row('', '', `${times(many.loading, few.loading)} loading 1,000`);
row('  memory for each', `${(many.memory / 1000).toFixed(1)} kB`);

const repaint = await measureRepaint(app);
row(
  'An event to its repaint, in a room of 300',
  ms(repaint.view),
  `${times(repaint.view, repaint.text)} writing a text directly`,
);

const flood = await measureFlood(app);
row(
  '1,000 events a second, none on screen',
  `${ms(flood.following)}/s`,
  `${times(flood.following, flood.parsing)} JSON.parse of the messages`,
);
row(
  '  pictures a second meanwhile',
  flood.rate.toFixed(0),
  `${flood.atRest.toFixed(0)} at rest; longest pause ${ms(flood.longest)}`,
);

const pan = await measurePan(app);
row(
  'Pictures a second, panning a year of hours',
  pan.rate.toFixed(0),
  `${pan.atRest.toFixed(0)} at rest; longest pause ${ms(pan.longest)}`,
);

const slow = await measureSlowTablet(app);
row('Four times slower: a tap to its effect', ms(slow.tap), `${times(slow.tap, 100)} 100 ms`);
row('  opening a room of 300 devices', ms(slow.room), `${times(slow.room, 300)} 300 ms`);

await app.close();
await empty.close();
