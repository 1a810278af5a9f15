/*
 * Pins how many decimals prices get: a plain price has those of its market's tick, an average up
 * to two more.
 */
import { marketAverageFormat, marketPriceFormat } from './marketPriceFormat';

const XLM_BTC = { moneyPrecision: 10, moneyTicker: 'BTC', tickSize: '0.0000000001' };
const BTC_USDT = { moneyPrecision: 2, moneyTicker: 'USDT', tickSize: '0.01' };

test('a price keeps the last decimal of its market', () => {
  expect(marketPriceFormat('0.0000029432', XLM_BTC, { currencyIsShown: true })).toBe(
    '0.0000029432 BTC',
  );
  expect(marketPriceFormat(129777.7, BTC_USDT, { exact: true })).toBe('129,777.70');
});

// With a tick of 0.01 an average may have four decimals: 129777.70456 is rounded to 129,777.7046,
// while 129777.7 is filled up to two.
test.each([
  ['129777.7', BTC_USDT, '129,777.70'],
  ['129777.70456', BTC_USDT, '129,777.7046'],
  ['0.00000294321489', XLM_BTC, '0.000002943215'],
  ['', BTC_USDT, '–'],
])(
  'an average of %s goes beyond the market’s decimals as far as its sum needs',
  (price, market, text) => {
    expect(marketAverageFormat(price, market)).toBe(text);
  },
);
