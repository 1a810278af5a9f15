/*
 * Checks the limits that the form works out from balances, a price or the order book, and the
 * conversion between an amount and its share of the maximum. Results are cut down to the market's
 * steps, never rounded up to more than the user has.
 */
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import type { BalanceSpot } from '#/shared/currency/balance/balanceSpot';
import type { TradeDepthLevel } from '../../core/orderBook/TradeDepthBook';
import { tradeFormAmountFromPercent, tradeFormPercentFromAmount } from './tradeFormAmountShare';
import { tradeFormDepthCostGet, tradeFormDepthMaxGet, tradeFormSpotMaxGet } from './tradeFormMax';

const market = { ...marketMetaGuess('BTC_USDT'), stepSize: '0.1', tickSize: '0.01' };
const balances = (BTC: string, USDT: string) =>
  ({ BTC: { available: BTC }, USDT: { available: USDT } }) as unknown as BalanceSpot;

test.each([
  ['sell', '10', '123456789012.19', '0', '123456789012.1'],
  ['sell', '', '5', '0', '0'],
  ['buy', '3', '0', '100', '33.3'],
  ['buy', '0', '0', '100', '0'],
] as const)('%s at "%s" with %s BTC and %s USDT: %s', (side, price, btc, usdt, max) => {
  const order = { balances: balances(btc, usdt), market, price, side };
  expect(tradeFormSpotMaxGet(order)).toBe(max);
});

/**
 * Levels are taken in order: 100 USDT buys 5 at 10, then 2.5 at 20. With 51, the last 1 USDT would
 * buy 0.05, which is less than a step of 0.1 and is dropped.
 */
const asks: TradeDepthLevel[] = [
  ['10', '5'],
  ['20', '5'],
];
test.each([
  ['100', '7.5'],
  ['50', '5'],
  ['51', '5'],
  ['9000', '10'],
  ['0', '0'],
])('%s USDT buy %s out of the order book', (usdt, max) => {
  expect(tradeFormDepthMaxGet(balances('0', usdt), asks, market)).toBe(max);
});

test.each([
  ['7.5', '100'],
  ['99', '150'],
  ['', undefined],
])('%s cost %s at the prices of the order book', (amount, cost) => {
  expect(tradeFormDepthCostGet(asks, amount)).toBe(cost);
});

test('a share of the maximum is cut to the steps of its own unit', () => {
  const steps = { ...market, minStepAmount: '0.5' };
  const share = { market: steps, max: '33.39', percent: 50 };
  // Half of 33.39 is 16.695. As an amount it is cut to a multiple of 0.5; as money it ignores that
  // step and keeps two decimals.
  expect(tradeFormAmountFromPercent(share)).toBe('16.5');
  expect(tradeFormAmountFromPercent({ ...share, isStock: false })).toBe('16.69');
  expect(tradeFormPercentFromAmount('3', '2')).toBe(150);
  expect(tradeFormPercentFromAmount('3', '0')).toBe(0);
});
