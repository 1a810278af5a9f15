// Not used yet: for a deposit sheet that begins with the currency of the user's country.
import { type CurrencyCache, currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';

const FIATS = new Map(
  Object.entries({ CZ: 'CZK', GB: 'GBP', KZ: 'KZT', PL: 'PLN', TR: 'TRY', UA: 'UAH' }),
);

/** The listed currencies of up to two countries; the preferred one's comes first. */
export function getCountryFiat(
  country: string | null | undefined,
  preferredCountry: string | null | undefined,
  currencies: CurrencyCache | undefined,
): string[] {
  const listed = [preferredCountry, country].flatMap(
    (code) => currencyCacheGetMeta(currencies, FIATS.get(code ?? ''))?.ticker ?? [],
  );
  return [...new Set(listed)];
}
