import type { Locator, Page } from 'playwright-core';

/** The button with exactly this name, whatever state it tells after a colon. */
export const buttonIn = (within: Page | Locator, name: string | RegExp) =>
  within.getByRole('button', {
    name: typeof name === 'string' ? new RegExp(`^${name.replace(/\W/g, '\\$&')}(: |$)`) : name,
  });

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
