import { DEMO_TOKENS } from '#/features/markets/core/market/DEMO_TOKENS';
import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import { CURRENCY_BONUS } from '#/shared/currency/core/currencyConstants';
import { type CurrencyMeta, currencyMatchesSearch } from '#/shared/currency/core/currencyMeta';
import type { CurrencyRates } from '#/shared/currency/core/currencyRatesGet';
import { balanceEquivalent } from './balanceEquivalentTotal';

/** What one balance has of one currency. */
export type BalanceAmounts = {
  value: string;
  /** The part of `value` that open orders hold. */
  freezeValue?: string;
  lockedValue?: string;
  borrowValue?: string;
};

export type BalanceRow = BalanceAmounts & { currency: CurrencyMeta };

type Options = {
  amountsOf: (ticker: string) => BalanceAmounts;
  hideZero: boolean;
  /** Whether the currency belongs in this list also while the user has none of it. */
  isOffered?: (currency: CurrencyMeta) => boolean;
  rates: CurrencyRates | undefined;
  search: string;
};

/** Nobody sets out to get these. */
function isListedOnlyWhenOwned({ delistedAt, ticker }: CurrencyMeta): boolean {
  return !!delistedAt || ticker === CURRENCY_BONUS || DEMO_TOKENS.has(ticker);
}

/** The rows of a balance: what the user has or owes, the largest first, and then the rest. */
export function balanceRowsMake(
  currencies: CurrencyMeta[],
  { amountsOf, hideZero, isOffered, rates, search }: Options,
): BalanceRow[] {
  const owned = [];
  const rest = [];
  for (const currency of currencies) {
    if (!currencyMatchesSearch(currency, search.trim())) continue;
    const amounts = amountsOf(currency.ticker);
    const row = { ...amounts, currency };
    if (Object.values(amounts).some(hasBalance)) {
      owned.push({ row, size: balanceEquivalent(row.value, currency.ticker, rates).abs() });
    } else if (!hideZero && !isListedOnlyWhenOwned(currency) && (isOffered?.(currency) ?? true)) {
      rest.push(row);
    }
  }
  return [...owned.sort((a, b) => b.size.cmp(a.size)).map(({ row }) => row), ...rest];
}
