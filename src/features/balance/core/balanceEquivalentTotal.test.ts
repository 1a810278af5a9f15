/*
 * Checks that balances are totalled correctly in the stable coin, in a rated currency and in one
 * without a rate.
 */
import { balanceEquivalentTotal } from './balanceEquivalentTotal';

const balances = {
  BTC: { total: '2' },
  DUSDT: { total: '100' },
  NEW: { total: '7' },
  ETH: { total: null },
  USDT: { total: '10' },
};
const rates = { BTC: '400', DUSDT: '1', ETH: '20', USDT: '1' };

// In USDT, 2 × 400 + 10 makes 810, the null counting as 0; in BTC that is 810 / 400 = 2.025. NEW
// has no rate, so only its own 7 remain.
test.each([
  ['USDT', '810'],
  ['BTC', '2.025'],
  ['NEW', '7'],
])('balances without demo tokens, totalled in %s, are %s', (currency, sum) => {
  expect(balanceEquivalentTotal(balances, rates, 'total', currency).toFixed()).toBe(sum);
});
