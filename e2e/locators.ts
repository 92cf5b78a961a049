import type { Locator, Page } from 'playwright-core';

/** The button whose whole name this is. */
export const buttonIn = (within: Page | Locator, name: string | RegExp) =>
  within.getByRole('button', { name, exact: true });

/** The dashboard builds its widgets as the user gets near them. */
export async function scrollToWidget(page: Page, selector: string): Promise<Locator> {
  const widget = page.locator(selector).first();
  await expect
    .poll(async () => {
      await page.locator('db-widget-loader').last().scrollIntoViewIfNeeded();
      return widget.count();
    })
    .toBe(1);
  return widget;
}
