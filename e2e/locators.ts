import type { Locator, Page } from 'playwright-core';

/** The button with exactly this name. */
export const buttonIn = (within: Page | Locator, name: string | RegExp) =>
  within.getByRole('button', { name, exact: true });

/** Scrolls until the widget exists, since the dashboard creates widgets when they are nearly visible. */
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
