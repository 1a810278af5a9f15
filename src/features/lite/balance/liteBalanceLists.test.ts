/*
 * Checks both breakdowns on small balances whose results can be worked out by hand: the conversion
 * and the split of earnings in one, the order of rows and the grouping of sectors in the other.
 */
import type { BalanceTotal } from '#/shared/currency/balance/balanceTotal';
import {
  liteBalanceCurrencyListMake,
  liteBalanceTypeListMake,
  liteBalanceTypesShown,
} from './liteBalanceLists';

const entry = { bots: '0', earn: '0', main: '0', margin: '0', spot: '0', total: '0' };

test('balances are summed in the stable coin and told in the display currency', () => {
  const balances: BalanceTotal = {
    BTC: { ...entry, earn: '0.1', main: '0.2', total: '0.3' },
    DUSDT: { ...entry, main: '5000', total: '5000' },
    USDT: { ...entry, spot: '21', total: '21' },
  };
  // Neither 0.1 + 0.2 nor 21 / 1.05 survives arithmetic with floats.
  const rates = { BTC: '70', DUSDT: '1', EUR: '1.05', USDT: '1' };
  // BTC gives 0.3 * 70 = 21 and USDT another 21, so 42 / 1.05 = 40; the 5000 DUSDT don't count.
  // Fixed earnings are 0.06 * 70 = 4.2, a tenth of 42, and 7 - 4.2 = 2.8 is left as flexible.
  const list = liteBalanceTypeListMake(balances, rates, [{ amount: '0.06', ticker: 'BTC' }], 'EUR');
  expect(list).toMatchObject({
    totalEquivalent: '40',
    earnFixed: { percent: 10, value: '4' },
    earnFlex: { value: expect.stringMatching(/^2\.6{10}/) },
    spot: { percent: 50, value: '20' },
  });
  expect(liteBalanceTypesShown(list)).toEqual(['main', 'earnFixed', 'earnFlex', 'spot']);
  expect(liteBalanceTypesShown(list, 'bots')).toContain('bots');

  // Fixed investments worth 70 exceed the 7 held in earn, so the flexible part stops at zero.
  const more = [{ amount: '1', ticker: 'BTC' }];
  expect(liteBalanceTypeListMake(balances, rates, more, 'EUR').earnFlex.value).toBe('0');
});

test('the largest six currencies have a sector each, and the others share one', () => {
  // The amounts add up to 100 at a rate of 1, so each is its own percentage; the last four share
  // 10.
  const amounts = { A: 20, B: 18, C: 16, D: 14, E: 12, F: 10, G: 5, H: 4, I: 0.6, J: 0.4 };
  const rates = Object.fromEntries(Object.keys(amounts).map((ticker) => [ticker, '1']));
  const balances = Object.fromEntries(
    Object.entries(amounts).map(([ticker, value]) => [ticker, { ...entry, total: String(value) }]),
  );
  const { currencies, plot } = liteBalanceCurrencyListMake(balances, rates, 'total');
  expect(currencies.map(({ ticker }) => ticker).join('')).toBe('ABCDEFGHIJ');
  expect(plot.sectors.map(({ key }) => key)).toEqual(['0', '1', '2', '3', '4', '5', 'other']);
});
