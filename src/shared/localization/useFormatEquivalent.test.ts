/*
 * Checks the conversion with fixed rates and no React: an amount is multiplied by its own rate,
 * divided by the target's, then cut and not rounded.
 */
import { formatEquivalentMake } from './useFormatEquivalent';

const rates = { BTC: '60000.5', EUR: '1.2', USDT: '1' };
const shown = { currencyIsShown: true };

test('amounts are written as their worth, cut to cents', () => {
  const { formatAsEquivalent, equivalentShouldShow } = formatEquivalentMake(rates, 'USDT');
  // 0.1 × 60000.5 = 6000.05.
  expect(formatAsEquivalent('0.1', { ...shown, currency: 'BTC' })).toBe('6,000.05 USDT');
  expect(formatAsEquivalent('-1.999', { currency: 'USDT', sign: true })).toBe('-1.99');
  expect(formatAsEquivalent('1', { currency: 'NEW' })).toBe('–');
  expect(formatAsEquivalent(null, { currency: 'BTC' })).toBe('–');
  // USDT is the target itself and NEW has no rate, so neither gets a second line.
  expect(['BTC', 'USDT', 'NEW'].map(equivalentShouldShow)).toEqual([true, false, false]);
});

test('another target currency goes through the stable coin', () => {
  const { formatAsEquivalent, equivalentGetRate } = formatEquivalentMake(rates, 'EUR');
  expect(formatAsEquivalent('12', { ...shown, currency: 'USDT' })).toBe('10.00 €');
  expect(equivalentGetRate('EUR')).toBe(1);
  const exact = formatEquivalentMake({ EUR: '1.05', USDT: '1' }, 'EUR');
  // 21 / 1.05 is exactly 20. By way of a rounded rate such as 0.95238 it would be 19.99998, cut to
  // 19.99.
  expect(exact.formatAsEquivalent('21', { currency: 'USDT' })).toBe('20.00');
  expect(formatEquivalentMake(undefined, 'EUR').equivalentGetRate('BTC')).toBe(0);
});
