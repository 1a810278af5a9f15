/*
 * Describes how a list of languages is read over HTTP and kept: the function itself makes the key,
 * and the request names the three fields that it wants of a record.
 */
import { httpReadRecords } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { LanguageEntry } from './languageEntry';

/** The languages that the exchange can write to the user in. */
export function languageCommunicationListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(languageCommunicationListQuery),
    queryFn: (context) =>
      httpReadRecords<LanguageEntry>(context, '/v2/languages/communication', [
        'code',
        'iso',
        'name',
      ]),
    refetchInterval: false,
  });
}
