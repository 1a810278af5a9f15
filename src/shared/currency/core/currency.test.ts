/*
 * Pins how a sparse answer becomes full currency metadata, and what lookups, rates, shown names,
 * search and delisting make of it.
 */
import { currencyCacheGetMetaTrade, currencyCacheMake } from './currencyCache';
import { type CurrencyMeta, currencyDelistMetaMake, currencyMatchesSearch } from './currencyMeta';
import { currencyNameFormat } from './currencyNameFormat';
import { currencyRatesGet } from './currencyRatesGet';

/**
 * The cast lets a case give only the fields it needs; the fixed name is what the search for "COIN"
 * finds.
 */
const meta = (tradeTicker: string, fields = {}) =>
  ({ tradeTicker, name: 'Bitcoin', ...fields }) as CurrencyMeta;

test('trade tickers lead to their currencies, with an alias or without', () => {
  // Only XBT trades under another name, so it alone gets an alias. BTC is found by falling back to
  // the trade ticker itself, and ETH is in neither table.
  const cache = currencyCacheMake({ BTC: meta('BTC'), XBT: meta('XBTT') });
  expect(cache.aliases).toEqual({ XBTT: 'XBT' });
  expect(currencyCacheGetMetaTrade(cache, 'XBTT')?.ticker).toBe('XBT');
  expect(currencyCacheGetMetaTrade(cache, 'BTC')?.ticker).toBe('BTC');
  expect(currencyCacheGetMetaTrade(cache, 'ETH')).toBeUndefined();
});

test('a currency of which little is told is there, and open to all', () => {
  // The null of `isMemo` counts as not told, so a memo is taken to exist. USD has providers and no
  // networks, which makes it fiat with 2 decimals in place of 8.
  const { data } = currencyCacheMake({
    BTC: { isFiat: false, isMemo: null as unknown as undefined, networks: { LN: {} } },
    EUR: { isFiat: true },
    USD: { providers: { USD_ZEN: { name: 'Zen' } } },
  });
  expect(data).toMatchObject({
    BTC: {
      decimal: 8,
      enabledForConvert: true,
      name: 'BTC',
      networks: {
        LN: { isDepositable: true, isWithdrawal: true, memo: { exists: true }, name: 'LN' },
      },
      tradeTicker: 'BTC',
      tradingEnabled: true,
    },
    EUR: { decimal: 2 },
    USD: { decimal: 2, isFiat: true },
  });
});

test('what is said of a currency holds for its networks, wherever they stand', () => {
  const memo = { exists: true };
  // The networks are picked up from `transfers`. The currency's false outweighs the network's
  // true, and `required` comes from the currency because the network's memo doesn't tell it.
  const { data } = currencyCacheMake({
    XRP: {
      isDepositable: false,
      transfers: { networks: { XRPL: { isDepositable: true, memo } }, withdrawMemoRequired: true },
    },
  });
  expect(data.XRP?.networks?.XRPL).toMatchObject({
    isDepositable: false,
    isWithdrawal: true,
    memo: { exists: true, required: true },
  });
});

// BTC in ETH is 100000 / 4000 = 25. A ticker in itself is 1 even without a rate, while a missing
// or zero rate gives 0 and not a division by zero.
test.each([
  ['BTC', undefined, 100_000],
  ['BTC', 'ETH', 25],
  ['NONE', 'NONE', 1],
  ['BTC', 'DEAD', 0],
  ['BTC', 'NONE', 0],
  ['NONE', undefined, 0],
])('rate of %s in %s', (tickerIn, tickerOut, expected) => {
  const rates = { BTC: '100000', ETH: 4000, DEAD: '0' };
  expect(currencyRatesGet(rates, tickerIn, tickerOut)).toBe(expected);
});

test('without a rate table nothing is worth anything', () => {
  // The same ticker twice gives 1 only when there is a table.
  expect(currencyRatesGet(undefined, 'BTC', 'BTC')).toBe(0);
});

// The ending goes whatever its case and spacing, but only at the end: the last name is merely
// trimmed.
test.each([
  ['Gold Future Contract', 'Gold'],
  ['Gold (Derivatives)  future contract ', 'Gold'],
  ['Acme stock price Future Contract', 'Acme'],
  [' Future Contract Coin ', 'Future Contract Coin'],
])('name "%s" is shown as "%s"', (name, expected) => {
  expect(currencyNameFormat(name)).toBe(expected);
});

test('search and delisting', () => {
  // `delistedAt` counts seconds: 86,400 of them are one day, so the date falls on the second day
  // of the epoch. Search ignores case, looks at ticker and name, and an empty text matches.
  const bitcoin = meta('BTC', { ticker: 'BTC', delistedAt: 86_400 });
  expect(['', 'btc', 'COIN', 'eth'].map((text) => currencyMatchesSearch(bitcoin, text))).toEqual([
    true,
    true,
    true,
    false,
  ]);
  expect(currencyDelistMetaMake('BTC', bitcoin)?.date.toISOString()).toMatch(/^1970-01-02/);
  expect(currencyDelistMetaMake('BTC', meta('BTC'))).toBeUndefined();
});
