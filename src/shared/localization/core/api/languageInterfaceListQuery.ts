import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { LanguageEntry } from './languageEntry';

/** The languages that the app's texts exist in. */
export function languageInterfaceListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(languageInterfaceListQuery),
    queryFn: (context) =>
      httpExecute<LanguageEntry[]>(
        { method: 'GET', url: { path: '/v2/languages' } },
        { scope: apiScopeFromQuery(context) },
      ),
    enabled: true,
    // The first start waits for it, and may find out meanwhile who is signed in.
    meta: { sessionStable: true },
  });
}
