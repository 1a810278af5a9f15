import type { Browser, Page } from 'playwright-core';

/** A phone without any history that has already answered the question about notifications. */
export async function phoneOpen(browser: Browser): Promise<Page> {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    permissions: ['notifications'],
  });
  // The compiler wraps functions in a helper that functions sent to the page lack there.
  await context.addInitScript('globalThis.__name = (each) => each');
  return context.newPage();
}
