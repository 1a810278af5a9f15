import type { Page } from 'playwright-core';

/** Milliseconds within which a digit belongs to the PIN before it. */
const REST = 1_200;
const typedAt = new WeakMap<Page, number>();

/** Types a PIN, or its beginning, as somebody does who has read what came of the last one. */
export async function pinType(page: Page, digits: string): Promise<void> {
  await page.getByLabel('0 digits entered').waitFor();
  const rested = Date.now() - (typedAt.get(page) ?? 0);
  await page.waitForTimeout(Math.max(REST - rested, 0));
  for (const digit of digits) await page.getByTestId(`PinKeyboardDigit-${digit}`).click();
  typedAt.set(page, Date.now());
}

/** Makes 2580 the PIN of the app. */
export async function pinCreate(page: Page): Promise<void> {
  for (const title of ['Create a PIN', 'Enter the PIN again']) {
    await page.getByText(title).waitFor();
    await pinType(page, '2580');
  }
}
