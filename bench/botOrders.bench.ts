// The open orders of a grid of 100 while its market makes 100 deals a second: how many frames come late.
import { chromium } from 'playwright-core';
import { controlMake } from '../exchange/controlClient';
import { exchangeStart } from '../exchange/exchangeStart';
import { Bots } from '../exchange/features/bots/Bots';
import { FRAME, framesMeasure, lateShare } from './frames';
import { phoneOpen } from './phoneOpen';

const MARKET = 'SOL_USDT';
const SECONDS = 8;
/**
 * The range from 80 to 120 lies evenly around the price of 100 that the run sets first.
 */
const GRID = { amount: '2000', maxPrice: '120', minPrice: '80', ordersQuantity: 100 };

async function run() {
  const running = await exchangeStart({
    app: process.env.JOURNEY_APP,
    dist: '.cache/app',
    isTest: true,
    isDemoSignedIn: true,
  });
  const { exchange, url } = running;
  const control = controlMake(url);
  // Comes before the grid is created, so that the bot starts with the price in the middle of its
  // range.
  await control('price', { ticker: 'SOL', price: '100' });
  const { id } = exchange
    .product(Bots)
    .create(exchange.demo.main, 'spot_grid', { ...GRID, market: MARKET });

  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  const page = await phoneOpen(browser);
  await page.goto(`${url}/trading-bot/spot-grid/${id}`);
  await page.getByTestId('BotDetailsTabs/openOrders').click();
  await page.getByTestId('BotOrder/buy').first().getByText('%').waitFor();
  await page.waitForTimeout(2000);
  // Taken before the first deal, so it shows how many frames this machine loses on the same screen
  // without any trading.
  const resting = await framesMeasure(page, 2);

  await page.evaluate(() => {
    const list = document.querySelector('[data-testid="TabPage-openOrders"]')!;
    // The counter is a global of the page, because the later evaluate reads it by its bare name.
    // The observer is called once for a batch of changes, so this counts redraws and not single
    // changed texts.
    const counted = Object.assign(globalThis, { redraws: 0 });
    new MutationObserver(() => counted.redraws++).observe(list, {
      characterData: true,
      childList: true,
      subtree: true,
    });
  });
  // Each deal has another price, between two of the grid's orders: every distance changes.
  const floor = exchange.markets.floor(exchange.markets.find(MARKET)!);
  let deals = 0;
  // A deal every 10 ms makes 100 a second. The added number runs from 0 to 12 and then starts
  // again, so two deals in a row never add the same one.
  const dealing = setInterval(() => floor.trade({ price: floor.fairPrice() + (deals++ % 13) }), 10);
  const busy = await framesMeasure(page, SECONDS);
  clearInterval(dealing);
  const redraws = await page.evaluate<number>('redraws');
  await browser.close();
  await running.close();

  // Without a redraw the list stood still, and a low share of late frames would prove nothing.
  if (redraws === 0) throw new Error('No deal moved a distance');
  const late = (frames: number[]) => `${lateShare(frames).toFixed(1)} %`;
  console.log(`frames over ${FRAME} ms ${late(busy)} (at rest ${late(resting)})`);
  console.log(
    `${deals} deals, ${redraws} redraws, longest frame ${Math.max(...busy).toFixed(0)} ms`,
  );
}

run().catch((error) => {
  console.error(error);
  process.exit(1);
});
