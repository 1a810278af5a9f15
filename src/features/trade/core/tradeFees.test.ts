/*
 * Checks the fees in percent with their base, and the choice of a level.
 */
import {
  type TradeFee,
  tradeFeeAnnual,
  tradeFeeMake,
  tradeFeeMarginDaily,
  tradeFeesLevelResolve,
} from './tradeFees';

// In the last row 0.05 % a day less a fifth is 0.04 %; times 365 that is 14.6 beside 18.25.
test.each<[TradeFee, string, string?]>([
  [tradeFeeMake(undefined, '0.1'), '0.1', undefined],
  [tradeFeeMake('0.001', '0.1'), '0.1', undefined],
  [tradeFeeMake('0.0008', '0.1'), '0.08', '0.1'],
  [tradeFeeMake('0.002', '0.1'), '0.2', undefined],
  [tradeFeeMarginDaily('0.0005', 1), '0', '0.05'],
  [tradeFeeAnnual(tradeFeeMarginDaily('0.0005', 0.2)), '14.6', '18.25'],
])('only a higher base fee is shown beside the fee (%#)', (fee, value, base) => {
  expect([fee.value.toFixed(), fee.base?.toFixed()]).toEqual([value, base]);
});

// In the first row 2.5 isn't whole and '2' is text, so 3 wins.
test.each([
  [[undefined, 0, 2.5, '2', 3], [1, 2, 3], 3],
  [[4], [2, 3], 2],
  [[4], [], 4],
  [[], [], 1],
])('of %j the level among %j is %d', (candidates, levels, level) => {
  expect(tradeFeesLevelResolve(candidates, levels)).toBe(level);
});
