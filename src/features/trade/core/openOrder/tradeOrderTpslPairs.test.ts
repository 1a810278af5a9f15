/*
 * Checks how a flat order list is grouped into take-profit and stop-loss pairs, with each pair
 * reduced to its two ids.
 */
import type { TradeOrder } from '../order/TradeOrder';
import { tradeOrderCacheTpslDtoMake } from './tradeOrderTpslPairs';

const order = (id: number, tpsl: 'sl' | 'tp', ctime: number, change: Partial<TradeOrder> = {}) =>
  ({ id, tpsl, ctime, market: 'BTC_PERP', ...change }) as TradeOrder;

const legs = (orders: (TradeOrder | null)[], limit?: number) => {
  const { data, isAtEnd } = tradeOrderCacheTpslDtoMake(orders, limit);
  return [data.map((pair) => [pair.take_profit?.id, pair.stop_loss?.id]), isAtEnd];
};

test('orders that were set together are one pair', () => {
  // Read from the end: 3 opens a pair, 2 joins it, the null gap adds nothing and 1 stands alone.
  const orders = [order(1, 'sl', 100), null, order(2, 'tp', 200), order(3, 'sl', 200)];
  expect(legs(orders)).toEqual([
    [
      [2, 3],
      [undefined, 1],
    ],
    true,
  ]);
  // Joining is tried before the limit is checked, so 2 still completes the only pair; 1 would need
  // a second one, hence false.
  expect(legs(orders, 1)).toEqual([[[2, 3]], false]);
});

test.each([
  ['of another market', order(2, 'tp', 100, { market: 'ETH_PERP' })],
  ['of the other position', order(2, 'tp', 100, { position_side: 'hedge_short' })],
  ['of the same kind', order(2, 'sl', 100)],
])('an order %s is a pair of its own, though it was set in the same second', (_, other) => {
  expect(legs([order(1, 'sl', 100), other])[0]).toHaveLength(2);
});
