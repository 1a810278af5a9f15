/*
 * Works out which currencies pay for the card and what the balances behind them are worth. Worth
 * is first counted in the stable coin from the main balance and the rates, and for holdings then
 * converted to the currency asked for. Results stay undefined until the data they need is in, so
 * an unknown total is not mistaken for zero.
 */
import {
  balanceEquivalent,
  balanceEquivalentConvert,
} from '#/features/balance/core/balanceEquivalentTotal';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { type BalanceMain, balanceMainSpendable } from '#/shared/currency/balance/balanceMain';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import type { CurrencyRates } from '#/shared/currency/core/currencyRatesGet';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import { Decimal } from '#/shared/other/decimal';
import {
  type CryptoCardCurrency,
  type CryptoCardHolding,
  cryptoCardCurrencyListQuery,
} from '../core/api/cryptoCardCurrencies';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';

/**
 * Filtering keeps the order of the list, which is the order of paying. The edit form uses this
 * too, to fill its checkboxes.
 */
export function cryptoCardCurrenciesActive(list: CryptoCardCurrency[]): string[] {
  return list.filter(({ isActive }) => isActive).map(({ asset }) => asset);
}

/** The tickers that pay for the current account, in their order. */
export function useCryptoCardCurrencyListActive() {
  const accountId = useCryptoCardAccount().account?.accountId;
  return useQuery(accountId ? cryptoCardCurrencyListQuery({ accountId }) : queryConfigSkip(), {
    select: cryptoCardCurrenciesActive,
  });
}

/** The worth of what can be spent of those currencies, in the stable coin; no total while that is unknown. */
export function useCryptoCardAccountBalanceTotal() {
  const active = useCryptoCardCurrencyListActive();
  const balances = useQueryRealtime(balanceMainQuery());
  const rates = useQuery(currencyRatesQuery());
  // A query counts as failed only when it has nothing to show. One that fails on a refresh but
  // still holds data leaves the total in place.
  const failed = [active, balances, rates].filter(({ data, isError }) => isError && !data);
  const held = balances.data;
  // Stays undefined until all three queries have data. An account with no active currency gives an
  // empty list instead, and so a total of 0.
  const worths =
    held &&
    rates.data &&
    active.data?.map((ticker) =>
      balanceEquivalent(balanceMainSpendable(held[ticker]), ticker, rates.data),
    );
  // The leading 0 gives the sum an argument even when the list is empty. Worths of 12.5 and 7.5
  // make 20.
  return {
    total: worths && Decimal.sum(0, ...worths),
    isError: failed.length > 0,
    // Repeats only the queries that failed and leaves alone those that have data.
    refetch: () => Promise.all(failed.map(({ refetch }) => refetch())),
  };
}

/**
 * The amounts are summed as they stand, without conversion, so all holdings must have been made
 * for the same currency.
 */
export function cryptoCardWorth(holdings: CryptoCardHolding[]): Decimal {
  return Decimal.sum(0, ...holdings.map(({ equivalent }) => equivalent.amount));
}

/** What of the main balance can be spent and is worth something in `currency`, the most valuable first. */
export function useCryptoCardHoldings(currency: string | undefined) {
  const balances = useQueryRealtime(balanceMainQuery());
  const rates = useQuery(currencyRatesQuery());
  const data =
    currency && balances.data && rates.data
      ? cryptoCardHoldingsMake(balances.data, rates.data, currency)
      : undefined;
  // The queries go back beside the data so that a caller can show their waiting or failed state;
  // without a currency `data` stays undefined even when both have succeeded.
  return { data, queries: [balances, rates] };
}

/**
 * Entries without a positive worth are dropped before sorting, so an asset with nothing to spend
 * is not listed.
 */
function cryptoCardHoldingsMake(held: BalanceMain, rates: CurrencyRates, currency: string) {
  return Object.entries(held)
    .map(([asset, entry]) => {
      const amount = balanceMainSpendable(entry);
      // In the stable coin at this point; the next line turns it into `currency`.
      const worth = balanceEquivalent(amount, asset, rates);
      return { amount, asset, worth: balanceEquivalentConvert(worth, rates, currency) };
    })
    .filter(({ worth }) => worth.gt(0))
    .sort((a, b) => b.worth.comparedTo(a.worth))
    .map(({ amount, asset, worth }): CryptoCardHolding => {
      // `toFixed()` without a number of places keeps all digits in plain notation, so a tiny worth
      // is written 0.0000001 and not 1e-7.
      return { amount, asset, equivalent: { amount: worth.toFixed() } };
    });
}
