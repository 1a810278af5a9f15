/*
 * Pins down how balances become a list of shares, with small ones folded into a remainder, and how
 * that list is summed up in groups.
 */
import type { CurrencyCache } from '#/shared/currency/core/currencyCache';
import { analyticsPortfolioGroupsMake, balanceAllocationMake } from './portfolioAllocation';

const row = (ticker: string, equivalent: string, percent: string) => ({
  ticker,
  equivalent,
  percent,
});
/**
 * A price of 1 for A to H makes amounts and equivalents the same. Z has none on purpose, for the
 * case without a price.
 */
const AT_ONE = Object.fromEntries([...'ABCDEFGH'].map((ticker) => [ticker, '1']));

// In the third case equivalents are cut, not rounded: 98.009 gives 98 and 0.999 gives 0.99. The
// folded part still reads 1, so that 98 + 1 + 1 makes the total of 100, and the debt of 50 takes
// nothing off it.
test.each<[string, Record<string, string>, object]>([
  [
    'what is zero or has no price is left out',
    { A: '10', B: '0', Z: '5' },
    { main: [row('A', '10', '100')], other: null, totalEquivalent: '10' },
  ],
  [
    'all after the sixth are folded, in their order',
    Object.fromEntries([...'ABCDEFGH'].map((ticker) => [ticker, '100'])),
    {
      main: [...'ABCDEF'].map((ticker) => row(ticker, '100', '12.5')),
      other: {
        equivalent: '200',
        percent: '25',
        value: [row('G', '100', '12.5'), row('H', '100', '12.5')],
      },
      totalEquivalent: '800',
    },
  ],
  [
    'less than one percent is folded, and a debt is listed without counting',
    { A: '-50', B: '0.999', C: '1', D: '98.009' },
    {
      main: [row('D', '98', '98'), row('C', '1', '1')],
      other: {
        equivalent: '1',
        percent: '1',
        value: [row('B', '0.99', '0.99'), row('A', '-50', '0')],
      },
      totalEquivalent: '100',
    },
  ],
  ['less than a cent is nothing', { A: '0.009' }, { main: [], other: null, totalEquivalent: '0' }],
])('%s', (_name, amounts, allocation) => {
  expect(balanceAllocationMake(amounts, AT_ONE)).toEqual(allocation);
});

test('groups take in the folded rows, but neither debts nor unknown currencies', () => {
  // A is both fiat and stable, and is expected under fiat. E has no entry and so belongs to no
  // group.
  const data = { A: { isFiat: true, isStable: true }, B: {}, C: {}, D: { isStable: true } };
  // Without the debt D and the filtered F the total is 50 + 29.5 + 0.5 + 20 = 100, so amounts
  // equal percentages. C is below one percent and folded, yet crypto must come to 30. The groups
  // make 80, as E's 20 is left out.
  const amounts = { A: '50', B: '29.5', C: '0.5', D: '-5', E: '20', F: '7' };
  const allocation = balanceAllocationMake(amounts, AT_ONE, {
    currencyFilter: (ticker) => ticker !== 'F',
  });
  expect(analyticsPortfolioGroupsMake(allocation, { data } as unknown as CurrencyCache)).toEqual([
    { group: 'crypto', equivalent: '30', percent: '30' },
    { group: 'fiat', equivalent: '50', percent: '50' },
  ]);
});
