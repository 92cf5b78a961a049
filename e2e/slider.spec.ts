import { PHONE, PHONE_AND_TABLET } from './app';
import { testApp } from './test-app';

const LIGHT = 'fim:device:ground-floor.living-room.ceiling-light';

describe("the slider of a dimmer's widget", () => {
  const app = testApp();

  async function open(viewport = PHONE) {
    const { page, hand } = await app.visit(viewport);
    const field = page.getByRole('slider', { name: 'Ceiling light' });
    const slider = page.locator('tn-range', { has: field }).first();
    await slider.hover({ trial: true });
    const at = (across: number) => hand.pointOn(slider, across);
    return { hand, at, field: field.first() };
  }

  it.each(PHONE_AND_TABLET)('sends the level at which it is let go (%s)', async (_, viewport) => {
    const { hand, at } = await open(viewport);
    await hand.drag(await at(0.3), await at(0.99));
    await expect.poll(() => app.operations(LIGHT)).toEqual([['setIntensity', 100]]);
  });

  it('stays where it was after a cancelled drag, and under a finger that scrolls', async () => {
    const { hand, at, field } = await open();
    const level = Number(await field.inputValue());
    await hand.pull(await at(0.5), await at(0.99));
    await expect.poll(() => field.inputValue()).toBe('100');
    await hand.cancel();
    await hand.swipe(await at(0.2), 'up');

    await field.press('ArrowLeft');
    await expect.poll(() => app.operations(LIGHT)).toEqual([['setIntensity', level - 1]]);
  });
});
