import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { Decimal } from '#/shared/other/decimal';
import { earnPlansQuery } from './api/earnFixedPlans';

/** The best percent that a fixed plan pays on the currency; nothing while it is not known. */
export function useMaxPercent(ticker = CURRENCY_STABLE, enabled = true): string | undefined {
  const { data: offers } = useQuery(earnPlansQuery(), { enabled });
  return offers?.[ticker]?.at(-1)?.percent;
}

/** The percentage points that a holder gets on top. `benefit` is a fraction of the percent. */
export function getBonusRate(maxPercent: string, benefit = '0'): string {
  return new Decimal(maxPercent).times(benefit).toFixed();
}
