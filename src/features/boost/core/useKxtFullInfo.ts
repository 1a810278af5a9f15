import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceTotalQuery } from '#/shared/currency/balance/balanceTotalQuery';
import { CURRENCY_KXT } from '#/shared/currency/core/currencyConstants';
import { currencyRateQuery } from '#/shared/currency/core/currencyRateQuery';
import { kxtBalancesQuery } from './api/kxtHolding';
import { type KxtFullInfo, kxtFullInfoMake } from './kxtFullInfo';

/** The user's tokens, live. Every figure is 0 until its source has loaded. */
export function useKxtFullInfo(): KxtFullInfo {
  const rate = useQueryRealtime(currencyRateQuery({ tickerIn: CURRENCY_KXT })).data;
  // The main balance alone doesn't tell what is held until that changes.
  const entry = useQueryRealtime(balanceTotalQuery(), {
    select: (balances) => balances[CURRENCY_KXT],
  }).data;
  const tied = useQuery(kxtBalancesQuery()).data;
  return kxtFullInfoMake({
    main: entry?.main,
    hold: entry?.hold,
    unhold: tied?.unhold?.amount,
    launchpad: tied?.launchpad?.amount,
    rate,
  });
}
