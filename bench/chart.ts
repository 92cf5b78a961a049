/*
 * Measures how smoothly a meter's chart follows a finger. It opens the chart by its address,
 * switches to hours and zooms out, then drags until enough windows of data have been requested.
 * Only then does it count frames, first at rest and then in three rounds of dragging, so that
 * loading disturbs the figures as little as possible. The result holds the medians of the rounds
 * and the rate at rest.
 */
import { App, TABLET } from '../e2e/app';
import { Meter, median } from './measure';

const METER = 'fim:device:basement.utility-room.electricity';
const MEASURE = 'fim:measure:electricity';
/** Number of requests for a year of hours, 400 hours each. */
const WINDOWS_OF_A_YEAR = 22;

/** Pans a meter's chart that has loaded a year of hours and is zoomed out as far as possible. */
export async function measurePan(app: App) {
  const address = `dashboard(detail:device-measures/${METER}/fim:group:basement.utility-room/${MEASURE})`;
  const { page } = await app.visit(TABLET, { address });
  const screen = page.locator('dmea-device-measures');
  await screen.getByRole('button', { name: 'Scale' }).click();
  await page.getByRole('radio', { name: 'Hour' }).click();
  await screen.getByText(/\d\d:00/).waitFor();
  const canvas = screen.locator('canvas');
  // Wheel events go to whatever is under the mouse, so it must be over the chart before the
  // zooming starts.
  await canvas.hover();
  await page.keyboard.down('Control');
  for (let turn = 0; turn < 40; turn++) await page.mouse.wheel(0, 100);
  await page.keyboard.up('Control');

  /** Moves the pointer once in each frame. */
  const drag = (pictures: number, pixels: number) =>
    canvas.evaluate(
      async (canvas, [pictures, pixels]) => {
        const { x, y } = canvas.getBoundingClientRect();
        // The last index is included: `drag(8, 400)` sends one `pointerdown`, seven moves and a
        // `pointerup`, 3,200 pixels further right.
        for (let picture = 0; picture <= pictures; picture++) {
          const type =
            picture === 0 ? 'pointerdown' : picture < pictures ? 'pointermove' : 'pointerup';
          const place = { clientX: x + 200 + picture * pixels, clientY: y + 100 };
          canvas.dispatchEvent(
            new PointerEvent(type, { ...place, pointerType: 'touch', bubbles: true }),
          );
          await new Promise(requestAnimationFrame);
        }
      },
      [pictures, pixels],
    );
  const windows = () => app.operations(MEASURE).filter(([, scale]) => scale === 'HOUR').length;
  for (let tries = 0; windows() < WINDOWS_OF_A_YEAR; tries++) {
    // Ends the run with a message after 101 drags without enough data, where the loop would
    // otherwise go on forever.
    if (tries > 100) throw new Error(`The chart has loaded only ${windows()} windows`);
    await drag(8, 400);
    await page.waitForTimeout(700);
  }

  const meter = await Meter.of(page);
  const atRest = (await meter.frames(1)).rate;
  // The drag runs beside the frame counter, and only the counter's result is kept. At 60 frames a
  // second its 131 events take about 2.2 seconds, which covers the two seconds measured. The
  // negative step moves back over the hours loaded above.
  const panning = await median(
    3,
    async () => (await Promise.all([meter.frames(2), drag(130, -90)]))[0],
  );
  await page.close();
  return { ...panning, atRest };
}
