/*
 * Pins down the card's rules with small tables: when an amount is refused, how assets are ordered
 * and filtered, which plan follows the user's, and which currencies can top up a card. The
 * functions are called directly with plain data, so no server or screen is involved.
 */
import { SortDirection } from '#/shared/other/core/sortDirection';
import { kxCardAmountError, kxCardAssets, kxCardNextPlan, kxCardTopUpTickers } from './kxCardRules';

// The second row exceeds the limit only in the 18th decimal place, which ordinary floating-point
// numbers would round away. '0.00' and '' both count as no amount given.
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
  // By these rates 0.001 BTC is worth 90, ahead of 50 USDT, and ETH is worth 0. Without a
  // direction the given order stays.
  const assets = kxCardAssets(balances, sort, { hideZero, rates: { BTC: '90000', ETH: '3000' } });
  expect(assets.map(({ ticker }) => ticker).join(' ')).toBe(tickers);
});

test('an upgrade leads to the next plan, of which the exchange may tell nothing else', () => {
  const [basic, plus, top] = [
    { id: 'basic', cardCount: '1' },
    { id: 'plus', cardCount: 3 },
    { id: 'top', cardCount: 3 },
  ];
  const plans = [basic!, plus!, top!];
  expect(kxCardNextPlan(plans, { id: 'basic', cardCount: 1 })).toBe(plus);
  // With no id, the count 1 matches only `basic`, whose count is the text '1'.
  expect(kxCardNextPlan(plans, { cardCount: 1 })).toBe(plus);
  expect(kxCardNextPlan(plans, { id: 'top', cardCount: 3 })).toBeUndefined();
  // Two plans have as many cards: nobody agrees to the price of the wrong one.
  expect(kxCardNextPlan(plans, { cardCount: 3 })).toEqual({ id: '', follows: 3 });
  // Plans without a count turn into NaN, which equals nothing, so the user's plan cannot be found.
  expect(kxCardNextPlan([{ id: '0' }, { id: '1' }], { cardCount: 3 })).toEqual({
    id: '',
    follows: 3,
  });
});

// What the card holds wins over the main balance; otherwise zero amounts drop out and USDT moves
// to the front.
test.each([
  [['UAH'], { BTC: '1' }, ['UAH']],
  [[], { BTC: '1', ETH: '0', USDT: '9' }, ['USDT', 'BTC']],
  [[], {}, ['USDT']],
])('a card that holds %j is topped up from %j in %j', (onCard, held, tickers) => {
  const balances = onCard.map((ticker) => ({ ticker, total: '0', isMain: false }));
  const main = Object.fromEntries(Object.entries(held).map(([key, amount]) => [key, { amount }]));
  expect(kxCardTopUpTickers(balances, main)).toEqual(tickers);
});
