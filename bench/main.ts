/*
 * Runs the measurements named on the command line, or the whole table, and prints each figure with
 * a comparison. A measurement gets a freshly started app, hands it to its function from the other
 * modules and writes the results as rows. They run strictly one after another, and the first
 * failure ends the run.
 */
import { App, TABLET } from '../e2e/app';
import { measurePan } from './chart';
import { measureFlood, measureRepaint } from './events';
import { measureLoading } from './loading';
import { measureSlowTablet } from './slow';
import { measureDownload, measureStart } from './start';
import { measureWall } from './wall';

/** Minimum time for which the splash picture is shown, in milliseconds. */
const START_PICTURE = 500;

/**
 * The name fills 46 characters and the value is right-aligned in ten. Longer texts aren't cut but
 * push the rest to the right.
 */
const row = (figure: string, value: string, comparison = '') =>
  console.log(`${figure.padEnd(46)}${value.padStart(10)}   ${comparison}`);
/**
 * Small values keep one decimal: 7.26 becomes `7.3 ms`, 153.4 becomes `153 ms`.
 */
const ms = (value: number) => `${value.toFixed(value < 20 ? 1 : 0)} ms`;
/**
 * Counts a megabyte as 1,000,000 bytes, so 52,400,000 gives `52.4 MB`.
 */
const megabytes = (bytes: number) => `${(bytes / 1e6).toFixed(1)} MB`;
const times = (value: number, other: number) => `${(value / other).toFixed(2)} ×`;

/** Each measurement has its own home and browser. `npm run bench -- start wall` runs only these two. */
const FIGURES: Record<string, (app: App) => Promise<void>> = {
  async download(app) {
    const download = await measureDownload(await app.openHome(TABLET));
    const empty = await withEmptyPage(async (empty) =>
      measureDownload(await empty.open('/', TABLET)),
    );
    row(
      'First download, compressed, the font apart',
      `${download.toFixed(0)} kB`,
      `${times(download, empty)} an empty page with Angular and Ionic (${empty.toFixed(0)} kB)`,
    );
  },

  async start(app) {
    // Both apps run at the same time here, because their starts are measured alternately.
    const { dashboard, drawn, empty } = await withEmptyPage((empty) => measureStart(app, empty));
    // The minimum time of the splash picture is taken off before comparing. With 1,300 ms for the
    // dashboard and 400 ms for the empty page, the factor is (1,300 - 500) / 400 = 2.00.
    row(
      'Start to a dashboard, 300 devices remembered',
      ms(dashboard),
      `${times(dashboard - START_PICTURE, empty)} the same empty page (${ms(empty)}), less ${START_PICTURE} ms of start picture`,
    );
    row(
      '  its widgets stand behind that picture after',
      ms(drawn),
      `${times(drawn, empty)}, with nothing taken off`,
    );
  },

  async loading(app) {
    const few = await measureLoading(app, 1000);
    // Uses the same app as the smaller run, which has removed its devices again after each round.
    const many = await measureLoading(app, 10_000);
    row(
      'Loading 10,000 devices',
      ms(many.loading),
      `${times(many.loading, many.parsing)} a bare request and JSON.parse of the answer (${ms(many.parsing)})`,
    );
    // A factor of ten would mean that the time grows in proportion to the number of devices.
    row('', '', `${times(many.loading, few.loading)} loading 1,000`);
    row('  memory for each', `${(many.memory / 1000).toFixed(1)} kB`);
  },

  async repaint(app) {
    const { view, text } = await measureRepaint(app);
    row(
      'An event to its repaint, in a room of 300',
      ms(view),
      `${times(view, text)} writing a text directly`,
    );
  },

  async flood(app) {
    const { following, parsing, rate, atRest, longest } = await measureFlood(app);
    // The value is processor time per second: 80 ms/s means that the main thread is busy for 8% of
    // the time.
    row(
      '1,000 events a second, none on screen',
      `${ms(following)}/s`,
      `${times(following, parsing)} JSON.parse of the messages`,
    );
    row(
      '  pictures a second meanwhile',
      rate.toFixed(0),
      `${atRest.toFixed(0)} at rest; longest pause ${ms(longest)}`,
    );
  },

  async chart(app) {
    const { rate, atRest, longest } = await measurePan(app);
    row(
      'Pictures a second, panning a year of hours',
      rate.toFixed(0),
      `${atRest.toFixed(0)} at rest; longest pause ${ms(longest)}`,
    );
  },

  async slow(app) {
    const { tap, room } = await measureSlowTablet(app);
    // Compared with a fixed limit and not with a second measurement: a tap of 250 ms gives 2.50.
    row('Four times slower: a tap to its effect', ms(tap), `${times(tap, 100)} 100 ms`);
    row('  opening a room of 300 devices', ms(room), `${times(room, 300)} 300 ms`);
  },

  async wall(app) {
    const { widgets, pages, restarts, morning, evening, hidden, covered } = await measureWall(app);
    // Prints the evening's value and its ratio to the morning's. A ratio clearly above 1 means
    // that something piles up during the day: 5,500 nodes after 5,000 give 1.10.
    const compare = (
      figure: string,
      name: keyof typeof morning,
      write: (value: number) => string = String,
    ) =>
      row(
        `  ${figure}`,
        write(evening[name]),
        `${times(evening[name], morning[name])} the morning's ${write(morning[name])}`,
      );
    row(
      'A day on the wall',
      '',
      `${widgets} widgets, ${pages} pages opened and closed, ${restarts} restarts of the box`,
    );
    compare('memory', 'memory', megabytes);
    compare('  code that the browser has compiled', 'code', megabytes);
    compare('  all else', 'data', megabytes);
    compare('nodes of the page', 'elements');
    compare('listeners', 'listeners');
    compare('timers', 'timers');
    compare('requests a minute', 'requests');
    // The number counts repeated requests, while the list names each path once: `/a`, `/a`, `/b`
    // gives 3 and `/a /b`.
    row(
      '  requests while the app is hidden',
      String(hidden.length),
      [...new Set(hidden)].join(' '),
    );
    row(
      '  and while the dashboard is covered',
      String(covered.length),
      [...new Set(covered)].join(' '),
    );
  },
};

async function withApp<T>(work: (app: App) => Promise<T>, appFolder?: string): Promise<T> {
  const app = await App.start({ appFolder });
  try {
    const result = await work(app);
    // Errors thrown inside the app fail the measurement even if it has returned figures. If the
    // work itself fails, its own error is reported, and the app is closed in either case.
    if (app.errors.length) throw new Error(`The app has thrown: ${app.errors[0]}`);
    return result;
  } finally {
    await app.close();
  }
}

/**
 * The built empty page must already be in this folder, since nothing here builds it.
 */
const withEmptyPage = <T>(work: (app: App) => Promise<T>) =>
  withApp(work, '.cache/empty-page/browser');

const asked = process.argv.slice(2);
// Checked before anything starts, so that a mistyped name doesn't surface only after minutes of
// measuring.
if (asked.some((name) => !(name in FIGURES))) {
  console.error(`The figures are: ${Object.keys(FIGURES).join(', ')}`);
  process.exit(1);
}
for (const name of asked.length ? asked : Object.keys(FIGURES)) await withApp(FIGURES[name]);
