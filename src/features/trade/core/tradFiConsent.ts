// The user's consent to the risk disclaimer of the markets of traditional finance.
import { apiNullIfNotFound } from '#/shared/api/core/error/apiError';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpReadOrNull } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { envRegion } from '#/shared/env/utils/envRegion';
import { isRecord } from '#/shared/other/core/isRecord';

type TradFiConsent = { accepted: boolean; version: number };
type TradFiVersion = number | string | null;

const PATH = '/v2/consents/tradfiMarketsRisk';

/** The version of the disclaimer, if it has one; the English one counts in every language. */
export function tradeTradFiContentVersionQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(tradeTradFiContentVersionQuery),
    queryFn: async (): Promise<{ version?: TradFiVersion }> => {
      const { id } = envRegion();
      const searchParams = { collection: id, path: `/${id}/en/tradfi-risk-disclaimer` };
      const answer = await httpExecute<{ version?: TradFiVersion } | TradFiVersion>({
        method: 'GET',
        url: { origin: 'web', path: '/internal/content/version', searchParams },
      }).catch(apiNullIfNotFound);
      // It may be the version itself.
      return isRecord(answer) ? answer : { version: answer };
    },
    enabled: true,
  });
}

/** The user's last answer; null when there is none. */
export function tradeTradFiConsentQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(tradeTradFiConsentQuery),
    queryFn: async (context) => {
      const answer = await httpReadOrNull<Partial<TradFiConsent>>(context, `${PATH}/last`).catch(
        apiNullIfNotFound,
      );
      return answer?.accepted == null ? null : (answer as TradFiConsent);
    },
  });
}

export function tradeTradFiConsentMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeTradFiConsentMutation),
    mutationFn: ({ accepted, version }: TradFiConsent) =>
      httpPost(PATH, { accepted, version }, { acts: false }),
    changes: [tradeTradFiConsentQuery],
  });
}

/** A version that can't be read holds no accepted consent back. */
export function tradeTradFiConsentIsUpToDate(
  consent: TradFiConsent | null | undefined,
  version: TradFiVersion | undefined,
): boolean {
  if (consent?.accepted !== true) return false;
  const current = version === null ? Number.NaN : Number(version);
  return Number.isNaN(current) || consent.version >= current;
}
