// What auto-invest offers, and on which terms.
import { recordsFind, tickersFind } from '#/shared/api/core/answers/recordsFind';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead, httpReadOrNull } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

const PATH = '/trading-automation/auto-invest';

type AutoInvestInfo = { termsAgreed: boolean };

/** `pnlPerc` is what the same amount every week would have made over the past year, in percent. */
export type AutoInvestRecommendedCurrency = { ticker: string; pnlPerc?: string };

/**
 * The function itself serves as the key's source, so autoInvestAcceptTermsMutation can name this
 * query in its changes without repeating a key.
 */
export function autoInvestInfoQuery() {
  // The answer isn't polled, as refetchInterval is off. What alters termsAgreed from here is
  // autoInvestAcceptTermsMutation.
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
    // The read can yield null instead of an answer, and tickersFind is handed that null as well,
    // so it has to cope with both.
    queryFn: async (context) =>
      tickersFind(await httpReadOrNull(context, `${PATH}/currencies/excluded`)),
    refetchInterval: false,
  });
}

export function autoInvestRecommendedQuery() {
  // Sets no refetchInterval, unlike the two queries above, so whatever queryConfigMake provides
  // applies.
  return queryConfigMake({
    queryKey: queryKeyMake(autoInvestRecommendedQuery),
    queryFn: async (context) =>
      recordsFind<AutoInvestRecommendedCurrency>(
        await httpReadOrNull(context, `${PATH}/currencies/recommended`),
        { names: ['ticker', 'currency'] },
      ),
    enabled: true,
  });
}

/**
 * Lists autoInvestInfoQuery as changed because its termsAgreed is out of date once the terms are
 * accepted. Without that, screens could go on showing them as not agreed.
 */
export function autoInvestAcceptTermsMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(autoInvestAcceptTermsMutation),
    // The path says all there is to say, so undefined fills the second argument to let the options
    // come third.
    mutationFn: () => httpPost(`${PATH}/terms/accept`, undefined, { acts: false }),
    changes: [autoInvestInfoQuery],
  });
}
