/** @jest-environment node */
import {
  tradeMarginChartDataMake,
  tradeMarginChartHover,
} from '#/features/trade/core/collateral/tradeMarginChart';
import { tradeMarginChartTiersMake } from '#/features/trade/core/collateral/tradeMarginTiers';
import { Decimal } from '../engine/decimal';
import { testExchangeStart } from '../testExchange';

/** Somebody new, with so much in the margin wallet, before a deep LTC_PERP at 100 USDT. */
async function traderMake(margin: Record<string, string>, leverage = 50) {
  const { exchange, signIn } = await testExchangeStart();
  const { markets, trading } = exchange;
  const browser = await signIn('margin@korvex.test', { margin });
  const { account } = browser;
  await browser.post('/v2/trade/margin/leverage', { leverage });
  const market = markets.find('LTC_PERP')!;
  const priceSet = (price: number) => {
    const floor = markets.floor(market);
    // The sale happens at the bid while the ask still stands one unit higher. Afterwards both
    // sides stand at the same price, so a market order of either side fills at exactly that price.
    floor.hold({ bids: [[price, 1e12]], asks: [[price + 1, 1e12]] });
    floor.trade({ price, amount: 1, isBuy: false });
    floor.hold({ bids: [[price, 1e12]], asks: [[price, 1e12]] });
  };
  // Prices on the floor are in units of the market's smallest money step: with a precision of 2,
  // 100 USDT would be 10,000.
  priceSet(100 * 10 ** market.moneyPrecision);
  // The body is spread last, so a test can replace the default side 2 (long) with 1 (short).
  const order = (kind: string, body: object) =>
    browser.post(`/v2/trade/futures/${kind}`, { market: market.name, side: 2, ...body });
  return { account, browser, collateral: trading.collateral, markets, order, priceSet };
}

test.each([
  [100, 150_000],
  [50, 730_000],
  [10, 900_000],
  [3, 5_000_000],
])('at %dx a position of %d USDT needs what the app’s chart shows', async (leverage, value) => {
  const { account, browser, collateral, order } = await traderMake({ USDT: '9000000' }, leverage);
  const table = await browser.get(`/v2/trade/brackets?market=LTC_PERP&leverage=${leverage}`);
  const chart = tradeMarginChartDataMake(tradeMarginChartTiersMake(table, leverage))!;
  const shown = tradeMarginChartHover(chart, value)!;
  // The price is 100, so a value of 150,000 USDT is ordered as 1,500 LTC.
  await order('market', { amount: String(value / 100) });
  const { maintenance, margin } = collateral.state(account);
  expect([margin.toFixed(6), maintenance.toFixed(6)]).toEqual([
    shown.initialMargin.toFixed(6),
    shown.maintenanceMargin.toFixed(6),
  ]);
});

test('orders climb the brackets together, and the largest amount is reckoned on top of them', async () => {
  const { account, browser, collateral, order } = await traderMake({ USDT: '30000' });
  await order('limit', { amount: '3000', price: '50' });
  // Each order is worth 150,000 and alone would need 3,000 at 50x. Reckoned together they reach
  // the next bracket: 200,000 / 50 + 100,000 / 20 = 4,000 + 5,000.
  await order('limit', { amount: '3000', price: '50' });
  // 200,000 at 50x and 100,000 at 20x.
  expect(collateral.state(account).margin.toFixed()).toBe('9000');
  const { amount } = await browser.get('/v2/trade/margin/max-amount?market=LTC_PERP&price=50');
  // The answer is tested from both sides: one percent more must be refused, the amount itself
  // accepted. The refused order goes first, while the margin is still untouched by the accepted
  // one.
  const more = new Decimal(amount).times('1.01').toFixed(0);
  expect(await order('limit', { amount: more, price: '50' })).toMatchObject({ status: 422 });
  expect(await order('limit', { amount, price: '50' })).toMatchObject({ status: 200 });
});

test.each([
  ['long', 2, -1],
  ['short', 1, 1],
])(
  'a %s position in a higher bracket ends at its liquidation price',
  async (_name, side, against) => {
    const { account, collateral, order, priceSet } = await traderMake({ USDT: '40000' });
    // Worth 510,000 USDT at the price of 100, well beyond the first 200,000.
    await order('market', { amount: '5100', side });
    const price = collateral.liquidationPrice(collateral.list(account)[0]!)!;
    // The sign of `against` points to the losing direction. For a long it is -1, so the price
    // first stands two units above the liquidation price, where the position must survive, and
    // then two units below it. A short goes the other way round.
    priceSet(price - 2 * against);
    expect(collateral.list(account)).toHaveLength(1);
    priceSet(price + 2 * against);
    expect(collateral.list(account)).toEqual([]);
  },
);

test('collateral counts by the listed weight, up to the listed balance', async () => {
  const { account, browser, collateral, markets } = await traderMake({
    USDT: '10',
    SOL: '6000',
    EUR: '5',
  });
  const { data } = await browser.get('/v2/trade/margin/assets');
  expect(data).toContainEqual({ name: 'SOL', weight: '0.9', maxCollateralBalance: '5000' });
  // Of the 6,000 SOL only 5,000 count, at a weight of 0.9, which gives 4,500; the 10 USDT are
  // added in full. Comparing the ratio with 1 leaves room for a deviation of less than 0.0005.
  const counted = new Decimal(4500).times(markets.rate('SOL')).plus(10);
  expect(collateral.state(account).equity.div(counted).toNumber()).toBeCloseTo(1, 3);
});
