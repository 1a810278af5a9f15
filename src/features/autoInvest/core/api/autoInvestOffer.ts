// What auto-invest offers, and on which terms.
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead, httpReadList, httpReadRecords } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

const PATH = '/trading-automation/auto-invest';

type AutoInvestInfo = { termsAgreed: boolean };

/** `pnlPerc` is what the same amount every week would have made over the past year, in percent. */
export type AutoInvestRecommendedCurrency = { ticker: string; pnlPerc?: string };

export function autoInvestInfoQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(autoInvestInfoQuery),
    queryFn: (context) => httpRead<AutoInvestInfo>(context, `${PATH}/info`),
    refetchInterval: false,
  });
}

/** The tickers that a plan can neither pay with nor buy. */
export function autoInvestExcludedCurrenciesQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(autoInvestExcludedCurrenciesQuery),
    queryFn: (context) => httpReadList<string>(context, `${PATH}/currencies/excluded`),
    refetchInterval: false,
  });
}

export function autoInvestRecommendedQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(autoInvestRecommendedQuery),
    queryFn: (context) =>
      httpReadRecords<AutoInvestRecommendedCurrency>(context, `${PATH}/currencies/recommended`, [
        'ticker',
      ]),
    enabled: true,
  });
}

export function autoInvestAcceptTermsMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(autoInvestAcceptTermsMutation),
    mutationFn: () => httpPost(`${PATH}/terms/accept`, undefined, { acts: false }),
    changes: [autoInvestInfoQuery],
  });
}
