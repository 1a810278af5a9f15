import type { Page } from 'playwright-core';

/**
 * Shows a market's chart, ready for orders: before its price and its kinds of order are known, "Buy"
 * leads to the trade screen.
 */
export async function chartOpen(page: Page, market: string): Promise<void> {
  const kinds = page.waitForResponse('**/v2/trade/order-types/**');
  await page.goto(`/market/chart/${market}`);
  await kinds;
  const chart = page.getByTestId('TVChart').locator('iframe').contentFrame();
  await chart.locator('.last .label').waitFor();
}
