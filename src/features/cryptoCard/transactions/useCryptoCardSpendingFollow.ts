import { useEffect, useRef } from 'react';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { cryptoCardSpendingReload } from '../core/api/cryptoCardTransactions';
import { useCryptoCardCurrencyListActive } from '../currencies/useCryptoCardCurrencies';

/** One payment can move several currencies, one after the other. */
const QUIET_TIME = 500;

/**
 * The card service announces no payment, but the main balance is live: when a currency that pays
 * has moved, the spending is read again, so that the list never lags behind the balance.
 */
export function useCryptoCardSpendingFollow(): void {
  const tickers = useCryptoCardCurrencyListActive().data;
  const { data: held } = useQueryRealtime(balanceMainQuery(), {
    select: (balances) => tickers?.map((ticker) => balances[ticker]?.amount).join(),
  });
  const followed = useRef<string>(undefined);

  useEffect(() => {
    if (followed.current === undefined) followed.current = held;
    if (held === undefined || held === followed.current) return;
    const timer = setTimeout(() => {
      followed.current = held;
      void cryptoCardSpendingReload();
    }, QUIET_TIME);
    return () => clearTimeout(timer);
  }, [held]);
}
