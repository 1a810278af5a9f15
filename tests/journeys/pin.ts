import type { Page } from 'playwright-core';

/** Types a PIN, or its beginning, once the pad has told what came of the last one. */
export async function pinType(page: Page, digits: string): Promise<void> {
  await page.getByLabel('0 digits entered').waitFor();
  for (const digit of digits) await page.getByTestId(`PinKeyboardDigit-${digit}`).click();
}

/** Makes 2580 the PIN of the app. */
export async function pinCreate(page: Page): Promise<void> {
  for (const title of ['Create a PIN', 'Enter the PIN again']) {
    await page.getByText(title).waitFor();
    await pinType(page, '2580');
  }
}
