import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { LanguageEntry } from './languageEntry';

/** The languages that the exchange can write to the user in. */
export function languageCommunicationListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(languageCommunicationListQuery),
    queryFn: (context) =>
      httpExecute<LanguageEntry[]>(
        { method: 'GET', url: { path: '/v2/languages/communication' } },
        { scope: apiScopeFromQuery(context) },
      ),
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
