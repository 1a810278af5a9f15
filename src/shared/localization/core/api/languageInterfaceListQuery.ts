import { httpReadRecords } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { LanguageEntry } from './languageEntry';

/** The languages that the app's texts exist in. */
export function languageInterfaceListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(languageInterfaceListQuery),
    queryFn: (context) =>
      httpReadRecords<LanguageEntry>(context, '/v2/languages', ['code', 'iso', 'name']),
    enabled: true,
    // The first start waits for it, and may find out meanwhile who is signed in.
    meta: { sessionStable: true },
  });
}
