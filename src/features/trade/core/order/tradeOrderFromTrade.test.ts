/*
 * Checks how an order from the trade socket is normalised, and what price is then shown for it.
 */
import { tradeFormatPrice } from '../openOrder/tradeFormatPrice';
import type { TradeOrderSocket } from './TradeOrder';
import { tradeOrderFromTrade } from './tradeOrderFromTrade';

const MARKET = 'BTC_USDT';
/**
 * With no market given, the order's own market name is kept.
 */
const take = (order: Partial<TradeOrderSocket>) =>
  tradeOrderFromTrade(
    { market: MARKET, amount: '1', left: '1', ...order } as TradeOrderSocket,
    null,
  );

// Only a stop order whose flag is 0 or missing ends up as 0; a limit order's own 0 is overridden.
test.each([
  ['a limit order that says 0', { type: 1, activated: 0 }, 1],
  ['a stop order that doesn’t say it', { type: 3 }, 0],
  ['a stop order that was set off', { type: 4, activated: 1 }, 1],
] as const)('%s', (_, order, activated) => {
  expect(take(order).activated).toBe(activated);
});

test('an order of a kind that nobody knows shows the price that it has', () => {
  // The cast gets an unlisted number past the type check.
  const order = take({ type: 77 as 1, price: '5' });
  const show = {
    formatPrice: (price: string) => `at ${price}`,
    t: ((key: string) => key) as never,
  };
  expect(tradeFormatPrice(order, show)).toBe('at 5');
  expect(tradeFormatPrice({ ...order, type: 2 }, show)).toMatch('priceEmpty');
});
