import { balanceEquivalent } from '#/features/balance/core/balanceEquivalentTotal';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceMainSpendable } from '#/shared/currency/balance/balanceMain';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import { Decimal } from '#/shared/other/decimal';
import {
  type CryptoCardCurrency,
  cryptoCardCurrencyListQuery,
} from '../core/api/cryptoCardCurrencies';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';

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
  const failed = [active, balances, rates].filter(({ data, isError }) => isError && !data);
  const held = balances.data;
  const worths =
    held &&
    rates.data &&
    active.data?.map((ticker) =>
      balanceEquivalent(balanceMainSpendable(held[ticker]), ticker, rates.data),
    );
  return {
    total: worths && Decimal.sum(0, ...worths),
    isError: failed.length > 0,
    refetch: () => Promise.all(failed.map(({ refetch }) => refetch())),
  };
}
