/*
 * Puts each pair of prices through the side and the distance together, including fractions that
 * are cut off and a last price that is missing or zero.
 */
import { tradeChartOrderDeltaBps, tradeChartOrderSide } from './tradeChartOrderRules';

test.each([
  ['100', '100', 'buy', 0],
  ['100.01', '100', 'sell', 1],
  ['101.237', '100', 'sell', 123],
  ['99.985', '100', 'buy', -1],
  ['100', undefined, 'buy', null],
  ['100', '0', 'sell', null],
])('a price of %s after a deal at %s is for a %s', (price, last, side, delta) => {
  expect(tradeChartOrderSide(price, last)).toBe(side);
  expect(tradeChartOrderDeltaBps(price, last)).toBe(delta);
});
