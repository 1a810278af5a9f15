/*
 * Reads the current anti-phishing info and returns the answer's inner `data` as the query's value.
 */
import type { AntiPhishingInfoAnswer } from '#/features/twoFa/core/api/securityContract';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** The word that genuine e-mails of the exchange repeat. */
export function antiPhishingInfoQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(antiPhishingInfoQuery),
    // The context is handed on to `httpRead`, and a failed read rejects and becomes the query's
    // error.
    queryFn: async (context) => {
      const { data } = await httpRead<AntiPhishingInfoAnswer>(
        context,
        '/v2/settings/antiPhishing/info',
      );
      return data;
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
