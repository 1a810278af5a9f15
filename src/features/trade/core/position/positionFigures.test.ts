/*
 * Checks the figures worked out from a position: price change, return on equity and the place in
 * the closing queue.
 */
import { getChange } from './getChange';
import { getRoe } from './getRoe';
import { tradeAdlQuantileForPosition } from './tradeAdlQuantileQuery';

// An empty text and the number 0 count as missing and give 0, while the text '0' is truthy and
// reaches the null case.
test.each([
  ['100', '110', 10],
  ['', '110', 0],
  [0, 5, 0],
  ['0', '5', null],
])('from %p to %p the change is %p', (base, value, change) => {
  expect(getChange(base, value)).toBe(change);
});

test('the return on equity is exact, and there is none without margin', () => {
  expect(getRoe({ margin: '57', pnl: '5.7' })).toBe(10);
  expect(getRoe({ margin: '0', pnl: '5' })).toBeNull();
});

test.each([
  ['one_way', '-1.5', 3],
  ['one_way', '1.5', 2],
  ['hedge_short', '1.5', 3],
  ['hedge_long', '-1.5', 2],
] as const)('a %s position of %s takes its own queue', (side, amount, level) => {
  const quantiles = new Map([['BTC_PERP', { long: 2, short: 3 }]]);
  // The hedge rows have amounts whose sign contradicts their side, which proves that the side
  // wins.
  expect(tradeAdlQuantileForPosition(quantiles, 'BTC_PERP', side, amount)).toBe(level);
  expect(tradeAdlQuantileForPosition(quantiles, 'ETH_PERP', side, amount)).toBeNull();
});
