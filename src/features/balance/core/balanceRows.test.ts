/*
 * Checks which rows a balance shows and in what order, with and without empty ones and with a
 * search.
 */
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import { type BalanceAmounts, balanceRowsMake } from './balanceRows';

const amounts: Record<string, BalanceAmounts> = {
  ADA: { value: '0.000000001' },
  DUSDT: { value: '0' },
  ETH: { value: '0', lockedValue: '1' },
  USDT: { value: '50' },
  SOL: { value: '-1', borrowValue: '1' },
  BTC: { value: '0.01' },
};
/**
 * Only the ticker and the name are filled in; the cast covers the other fields.
 */
const currencies = Object.keys(amounts).map(
  (ticker) => ({ ticker, name: ticker === 'BTC' ? 'Bitcoin' : ticker }) as CurrencyMeta,
);

// By size, BTC is worth 900, SOL 200 through its absolute value, and USDT 50. ETH has only a
// locked part, so it counts as owned with a worth of 0. ADA's tiny amount counts as none, so
// `hideZero` removes it, and DUSDT is absent throughout. The search is trimmed and also finds
// names.
test.each([
  [false, '', 'BTC SOL USDT ETH ADA'],
  [true, '', 'BTC SOL USDT ETH'],
  [false, ' bitc ', 'BTC'],
])('with hideZero %s and the search "%s" the rows are %s', (hideZero, search, tickers) => {
  const rows = balanceRowsMake(currencies, {
    amountsOf: (ticker) => amounts[ticker]!,
    hideZero,
    rates: { BTC: '90000', ETH: '3000', SOL: '200' },
    search,
  });
  expect(rows.map(({ currency }) => currency.ticker).join(' ')).toBe(tickers);
});
