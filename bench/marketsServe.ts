/*
 * Takes one static market and the BTC_USDT figures of the running exchange as templates, clones
 * them under made-up names, and answers the page's requests to both paths from the clones. The
 * templates are fetched by this process, so the page's routes don't touch those reads. Await the
 * function before the page asks for its markets, as both routes are in place only once it
 * resolves.
 */
import type { Page } from 'playwright-core';

export const MARKETS = 1000;

type Market = {
  market: string;
  stockTicker: string;
};

/** Serves a thousand spot markets in place of the exchange's own, and notes what is asked for. */
export async function marketsServe(page: Page, url: string): Promise<{ askedMost: () => number }> {
  const read = async (path: string) => (await fetch(`${url}${path}`)).json();
  const { data }: { data: Market[] } = await read('/v2/trade/markets/static');
  const [figures] = await read('/v2/trade/markets/dynamic?match=BTC_USDT');
  const markets = Array.from({ length: MARKETS }, (_, index) => {
    // Index 0 gives M1000 and index 999 gives M1999, so the names are unique and equally long.
    const stockTicker = `M${1000 + index}`;
    const market = `${stockTicker}_USDT`;
    return { ...data[0], market, stockTicker, tradeMarketName: market };
  });
  let askedMost = 0;

  await page.route('**/v2/trade/markets/static', (route) =>
    route.fulfill({ json: { data: markets } }),
  );
  await page.route('**/v2/trade/markets/dynamic*', (route) => {
    // A request for "A,B" counts as 2. One without `match` counts as 0, though it is answered with
    // all the markets.
    const match = new URL(route.request().url()).searchParams.get('match')?.split(',');
    askedMost = Math.max(askedMost, match?.length ?? 0);
    const names = match ?? markets.map(({ market }) => market);
    // Drawn anew for each market and answer, between 100.00 and 101.00, so that repeated requests
    // bring changed prices.
    const price = () => (100 * (1 + Math.random() / 100)).toFixed(2);
    return route.fulfill({
      json: names.map((market) => ({ ...figures, market, price: price() })),
    });
  });
  return { askedMost: () => askedMost };
}
