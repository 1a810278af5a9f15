import type { Page } from 'playwright-core';

/** Makes the card dashboard open without its introduction and its offer of a USD account. */
export async function cardGreetingsSkip(page: Page): Promise<void> {
  await page.addInitScript(`if (window === top && location.origin !== 'null') {
    const key = 'storage/mmkv.default/cryptoCardStore';
    const saved = JSON.parse(localStorage.getItem(key))?.state;
    const state = { ...saved, dashboardOnboardingShown: true, usdModalShown: true };
    localStorage.setItem(key, JSON.stringify({ state, version: 0 }));
  }`);
}
