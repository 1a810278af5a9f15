import type { Page } from 'playwright-core';

/** Makes the card dashboard open without its introduction and its offer of a USD account. */
export async function cardGreetingsSkip(page: Page): Promise<void> {
  const key = 'storage/mmkv.default/store.cryptoCardStore';
  const state = { dashboardOnboardingShown: true, usdModalShown: true };
  await page.addInitScript(
    `localStorage.getItem('${key}') ?? localStorage.setItem('${key}', '${JSON.stringify({ state, version: 0 })}')`,
  );
}
