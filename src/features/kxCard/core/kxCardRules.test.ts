import { SortDirection } from '#/shared/other/core/sortDirection';
import type { KxCardPlan } from './kxCardApi';
import { kxCardAmountError, kxCardAssets, kxCardNextPlan } from './kxCardRules';

test.each([
  ['100', '100', undefined],
  ['100.000000000000000001', '100', 'validation.notEnoughBalance'],
  ['1', '0', 'validation.notEnoughBalance'],
  ['0.00', '100', 'validation.required'],
  ['', '100', 'validation.required'],
])('a transfer of "%s" out of %s', (amount, max, error) => {
  expect(kxCardAmountError(amount, max)).toBe(error);
});

test.each([
  [{ column: 'worth' }, false, 'USDT BTC ETH'],
  [{ column: 'worth', direction: SortDirection.GreatestFirst }, false, 'BTC USDT ETH'],
  [{ column: 'worth', direction: SortDirection.GreatestLast }, true, 'USDT BTC'],
  [{ column: 'name', direction: SortDirection.GreatestLast }, false, 'BTC ETH USDT'],
] as const)('assets by %j, without empty ones: %s', (sort, hideZero, tickers) => {
  const balances = Object.entries({ USDT: '50', BTC: '0.001', ETH: '0' }).map(
    ([ticker, total]) => ({ ticker, total, isMain: false }),
  );
  const assets = kxCardAssets(balances, sort, { hideZero, rates: { BTC: '90000', ETH: '3000' } });
  expect(assets.map(({ ticker }) => ticker).join(' ')).toBe(tickers);
});

test('an upgrade never shows the plan after the one that is sold', () => {
  const [basic, plus, top] = ['Basic', 'Plus', 'Top'].map((name) => ({
    id: name,
    name,
    ticker: 'USDT',
    price: '10',
    cardCount: 1,
    cashbackPercent: '1',
    monthlySpendLimit: '100',
    monthlyFreeCash: '10',
  })) as [KxCardPlan, KxCardPlan, KxCardPlan];
  expect(kxCardNextPlan([basic, plus, top], basic)).toBe(plus);
  const { price: _, ...unpriced } = plus;
  expect(kxCardNextPlan([basic, unpriced as KxCardPlan, top], basic)).toBeUndefined();
});
