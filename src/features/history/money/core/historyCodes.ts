import type { CodeRecord } from '#/features/codes/core/api/codes';
import type { HttpRequest, HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { historyPageOptions, historyRecordFind } from '../../core/api/historyPaging';

/** A code that the user has made or activated. */
export type HistoryCode = CodeRecord;

/** Enough to find a code by, and far too little to take its money. */
const SEARCH_LENGTH = 10;

export function historyCodeList(searchParams: HttpSearchParams): HttpRequest {
  return { method: 'GET', url: { path: '/v2/history/codes', searchParams } };
}

export function historyCodeListQuery(filters: HttpSearchParams) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(historyCodeListQuery, filters),
    ...historyPageOptions<HistoryCode>(historyCodeList, filters),
  });
}

export function historyCodeQuery(value: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(historyCodeQuery, value),
    queryFn: (context) => historyRecordFind<HistoryCode>(historyCodeList, value, context),
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}

/** What a list is asked for when a code is searched: a whole code must not get into an address. */
export function historyCodeSearchValue(search: string): string | undefined {
  return search.trim().slice(0, SEARCH_LENGTH) || undefined;
}
