import { ANA } from '../demo/box/users';
import { PHONE_AND_TABLET } from './app';
import { testApp } from './test-app';

const LIGHT = 'fim:device:ground-floor.living-room.ceiling-light';

describe('a dimmer', () => {
  const app = testApp();

  it.each(PHONE_AND_TABLET)(
    'stays at 100 when dragged over the top, and one Back leads home (%s)',
    async (_, viewport) => {
      const page = await app.openHome(viewport, ANA);
      const tile = page.getByRole('button', { name: 'Ceiling light', pressed: true });
      await tile.first().click({ delay: 500 });
      await page.getByRole('heading', { name: 'Ceiling light', level: 1 }).waitFor();

      const dial = (await page.locator('tn-round-slider').boundingBox())!;
      /** A level on the ring, whose radius is that of the dial less half its width. */
      const at = (level: number): [number, number] => {
        const [angle, radius] = [(level / 50) * Math.PI, dial.width * 0.45];
        return [
          dial.x + dial.width / 2 + radius * Math.sin(angle),
          dial.y + dial.height / 2 - radius * Math.cos(angle),
        ];
      };
      await page.mouse.move(...at(60));
      await page.mouse.down();
      for (const level of [75, 90, 98, 5, 20]) await page.mouse.move(...at(level), { steps: 4 });
      await page.mouse.up();
      await page.getByText('100%').waitFor();
      await expect.poll(() => app.demo.boxes[0].home.get(LIGHT).properties['intensity']).toBe(100);

      await page.goBack();
      await page.waitForURL((url) => !url.hash.includes('device-details'));
    },
  );
});
