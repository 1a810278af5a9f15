import type { Page } from 'playwright-core';

/** What can be read of the page while the app stands among the recent ones. */
export async function recentAppsRead(page: Page): Promise<string> {
  const show = (state: string) =>
    page.evaluate((value) => {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, state);
  await show('hidden');
  const text = await page.locator('body').innerText();
  await show('visible');
  return text.trim();
}
