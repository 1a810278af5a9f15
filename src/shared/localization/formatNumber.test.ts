/*
 * Pins the exact texts of numbers, amounts, percentages and shortened numbers. The formatters
 * build on `formatNumber`, so a change to its cutting or its sign shows up in several of these
 * tests.
 */
import { abbreviateNumber } from './abbreviateNumber';
import { formatAmount } from './formatAmount';
import { formatNumber } from './formatNumber';
import { formatPercent, formatRatioAsPercent } from './formatPercent';

// Digits are cut, not rounded, and the sign is chosen after the cut: "-0.001" with two decimals
// keeps only zeros and so reads "0". Exponent forms such as 1e-7 don't match the plain pattern and
// go through `Decimal` first.
test.each([
  ['1234567.891', {}, '1,234,567.891'],
  ['0.123456789', {}, '0.12345678'],
  ['-1999.999', { prec: 2 }, '-1,999.99'],
  ['1.5', { prec: 4 }, '1.5'],
  ['1.5', { prec: 4, exact: true }, '1.5000'],
  ['1.50000000000000000000001', { exact: true }, '1.50000000000000000000001'],
  ['123456789012345678901234567890.12', { prec: 1 }, '123,456,789,012,345,678,901,234,567,890.1'],
  ['12', { sign: true }, '+12'],
  ['-0.001', { prec: 2 }, '0'],
  ['0.001', { prec: 2, exact: true, sign: true }, '0.00'],
  ['999', { prec: 0 }, '999'],
  [1e-7, {}, '0.0000001'],
  [1e21, {}, '1,000,000,000,000,000,000,000'],
  ['1e3', {}, '1,000'],
  [Number.NaN, {}, '–'],
  ['abc', {}, '–'],
  ['', {}, '–'],
])('%s with %j reads %s', (value, options, text) => {
  expect(formatNumber(value, options)).toBe(text);
});

test('an amount is followed by its symbol or ticker, and is nothing without a currency', () => {
  const shown = { currencyIsShown: true };
  expect(formatAmount('1234.5', { ...shown, currency: 'USD', sign: true })).toBe('+1,234.5 $');
  expect(formatAmount('0.10', { ...shown, currency: 'USDT', prec: 2, exact: true })).toBe(
    '0.10 USDT',
  );
  expect(formatAmount('5', { currency: 'BTC' })).toBe('5');
  expect(formatAmount(undefined, { ...shown, currency: 'BTC' })).toBe('–');
  // Empty text passes the check for a missing amount, but `formatNumber` gives "–", which gets no
  // ticker.
  expect(formatAmount('', { ...shown, currency: 'BTC' })).toBe('–');
  expect(formatAmount('5', {})).toBe('–');
});

test('percentages', () => {
  expect(formatPercent('-1.239')).toBe('-1.23%');
  expect(formatPercent('1.2', { exact: true, prec: 2, sign: true })).toBe('+1.20%');
  expect(formatRatioAsPercent('0.0005')).toBe('0.05%');
  expect(formatRatioAsPercent(0.07, { symbolIsShown: false })).toBe('7');
  expect(formatRatioAsPercent(null)).toBe('–');
});

// -12349.9 has exponent 4, so group 1: divided by 1000 it is -12.3499, cut to "-12.34K". Above the
// last suffix the number grows instead: exponent 18 would be group 6, is held at 4 and reads
// "1,234,000T".
test.each([
  ['999.5', { exact: true, prec: 4 }, '999.5000'],
  ['1000', {}, '1K'],
  ['-12349.9', {}, '-12.34K'],
  ['4200000', { exact: true, prec: 6 }, '4.20M'],
  ['1234000000000000000', {}, '1,234,000T'],
])('%s shortened with %j reads %s', (value, options, text) => {
  expect(abbreviateNumber(value, options)).toBe(text);
});
