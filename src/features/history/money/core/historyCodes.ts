import type { CodeRecord } from '#/features/codes/core/api/codes';
import type { HttpRequest, HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { historyPageOptions, historyRecordFind } from '#/shared/api/core/query/historyPaging';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** A code that the user has made or activated. */
export type HistoryCode = CodeRecord;

function historyCodeList(searchParams: HttpSearchParams): HttpRequest {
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
  });
}

/** Codes begin with more characters than ids do. */
const CODE_START = /^([a-z\d]{9,})-/i;

/**
 * What the lists are asked for. Whoever knows a whole code can take its money, so only its beginning
 * gets into an address, also when another list is turned to.
 */
export function historySearchValue(search: string): string {
  const text = search.trim();
  return CODE_START.exec(text)?.[1] ?? text;
}
