// Flicking through a list of 1,000 markets: how many frames show a gap between the rows, how many
// come late, how much the page has to work for them, and for how many markets it asks figures.
import { chromium, type Page } from 'playwright-core';
import { exchangeStart } from '../exchange/exchangeStart';
import { FRAME } from './frames';
import { mainThreadMeasure, workerIsInstalled } from './mainThread';
import { phoneOpen } from './phoneOpen';

const MARKETS = 1000;
const FLICKS = 8;

type Market = {
  market: string;
  stockTicker: string;
};

/** Serves a thousand spot markets in place of the exchange's own, and notes what is asked for. */
async function marketsServe(page: Page, url: string): Promise<{ askedMost: () => number }> {
  const read = async (path: string) => (await fetch(`${url}${path}`)).json();
  const { data }: { data: Market[] } = await read('/v2/trade/markets/static');
  const [figures] = await read('/v2/trade/markets/dynamic?match=BTC_USDT');
  const markets = Array.from({ length: MARKETS }, (_, index) => {
    const stockTicker = `M${1000 + index}`;
    const market = `${stockTicker}_USDT`;
    return { ...data[0], market, stockTicker, tradeMarketName: market };
  });
  let askedMost = 0;

  await page.route('**/v2/trade/markets/static', (route) =>
    route.fulfill({ json: { data: markets } }),
  );
  await page.route('**/v2/trade/markets/dynamic*', (route) => {
    const match = new URL(route.request().url()).searchParams.get('match')?.split(',');
    askedMost = Math.max(askedMost, match?.length ?? 0);
    const names = match ?? markets.map(({ market }) => market);
    const price = () => (100 * (1 + Math.random() / 100)).toFixed(2);
    return route.fulfill({
      json: names.map((market) => ({ ...figures, market, price: price() })),
    });
  });
  return { askedMost: () => askedMost };
}

/** Watches every frame until `stop` is called: its length, and whether rows fill the view. */
function framesWatch(page: Page) {
  return page.evaluate(() => {
    const list = document.querySelector('[data-testid="Markets/list/spot"]')!;
    const view = list.getBoundingClientRect();
    const state = { frames: 0, late: 0, gaps: 0, isStopped: false };
    Object.assign(globalThis, { framesState: state });
    let last = performance.now();
    const next = (now: number) => {
      state.frames += 1;
      if (now - last > 16.7 * 1.5) state.late += 1;
      last = now;
      const filled = [...list.querySelectorAll('[data-testid^="Market-"]')].reduce((sum, row) => {
        const { top, bottom } = row.getBoundingClientRect();
        return sum + Math.max(0, Math.min(bottom, view.bottom) - Math.max(top, view.top));
      }, 0);
      if (filled < view.height - 2) state.gaps += 1;
      if (!state.isStopped) requestAnimationFrame(next);
    };
    requestAnimationFrame(next);
  });
}

async function run() {
  const exchange = await exchangeStart({ dist: '.cache/app', isTest: true, isDemoSignedIn: true });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const page = await phoneOpen(browser);
  const { askedMost } = await marketsServe(page, exchange.url);
  await page.goto(`${exchange.url}/markets?type=spot`);
  await page.getByTestId('Market-M1000_USDT').first().waitFor();
  await workerIsInstalled(page);
  await page.waitForTimeout(1000);

  const session = await page.context().newCDPSession(page);
  await framesWatch(page);
  const work = await mainThreadMeasure(browser, page, async () => {
    for (let flick = 0; flick < FLICKS; flick += 1) {
      await session.send('Input.synthesizeScrollGesture', {
        x: 195,
        y: 500,
        yDistance: flick % 4 === 3 ? 3000 : -3000,
        speed: 4000,
        gestureSourceType: 'mouse',
      });
    }
  });
  const { frames, late, gaps } = await page.evaluate(() => {
    const { framesState } = globalThis as unknown as {
      framesState: { frames: number; late: number; gaps: number; isStopped: boolean };
    };
    framesState.isStopped = true;
    return framesState;
  });
  const distance = await page.getByTestId('Markets/list/spot').evaluate((list) => list.scrollTop);
  await page.waitForTimeout(2000);
  await browser.close();
  await exchange.close();

  if (distance < 1000) throw new Error('The list was not scrolled');
  const share = (count: number) => `${((100 * count) / frames).toFixed(1)} %`;
  console.log(`frames ${frames}, over ${FRAME} ms ${share(late)}, with blank rows ${share(gaps)}`);
  console.log(`work ${work}`);
  console.log(`figures asked for at most ${askedMost()} of ${MARKETS} markets at a time`);
}

run().catch((error) => {
  console.error(error);
  process.exit(1);
});
