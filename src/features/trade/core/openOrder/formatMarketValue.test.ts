/*
 * Checks how many decimals a formatted value shows, and the dash for a missing value or market.
 */
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { formatMarketValue } from './formatMarketValue';

/**
 * Four decimals against a step of two let each case show which one counts: exact values are padded
 * to 1.50, and 1.50567 is cut to 1.5056, not rounded up.
 */
const market = { ...marketMetaGuess('BTC_USDT'), moneyPrecision: 4, tickSize: '0.01' };

test.each([
  ['1.5', { byPrecision: true, exact: true }, '1.50'],
  ['1.505', { byPrecision: true, exact: true }, '1.505'],
  ['1.50567', { byPrecision: true, exact: true }, '1.5056'],
  ['1.50567', {}, '1.5'],
  ['1.50567', { byPrecision: true, withTicker: true }, '1.5056 USDT'],
  [undefined, { exact: true }, '–'],
])('%s with %p reads %s', (value, options, text) => {
  expect(formatMarketValue(value, { market, side: 'money', ...options })).toBe(text);
});

test('without a market there is nothing to read', () => {
  expect(formatMarketValue('1', { market: null, side: 'stock' })).toBe('–');
});
