/*
 * Checks which remainders of an ended order count as a shortfall, for amounts in base currency and
 * in money.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { tradeOrderShortfall } from './tradeOrderShortfall';

/**
 * With `minTotal` 5, 0.07 left of 100 USDT isn't missed, but 120 left of 400 is.
 */
const market = { minTotal: '5', moneyTicker: 'USDT', stockTicker: 'LTC' } as MarketMeta;

test.each([
  ['LTC', '10', '0', undefined],
  ['LTC', '10', '0.01', 'short'],
  ['LTC', '10', '10', 'none'],
  ['USDT', '400', '120', 'short'],
  // Less than a step costs.
  ['USDT', '100', '0.07', undefined],
  ['USDT', '4', '4', 'none'],
])('of an order for %s %s, %s left is %s', (ticker, amount, left, kind) => {
  expect(tradeOrderShortfall({ amount, left }, market, ticker === 'LTC')?.kind).toBe(kind);
});
