// How every list of the history is read page by page, and how one of its records is looked up.
import { isApiError } from '#/shared/api/core/error/apiError';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import type { HttpRequest, HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { getNextPageParam, type Page } from '#/shared/api/core/query/page';

type QueryContext = Parameters<typeof apiScopeFromQuery>[0];

/** Makes the request of a list from its filters and paging. */
export type HistoryListRequest = (searchParams: HttpSearchParams) => HttpRequest;

const NOT_FOUND = 'Not found';
const PAGE_SIZE = 20;

const whileSignedIn = ({ isLoggedIn }: { isLoggedIn: boolean }) => isLoggedIn;

/** The fields of a paged query; the filters may hold a page size of their own. */
export function historyPageOptions<Row>(
  request: HistoryListRequest,
  filters: HttpSearchParams = {},
) {
  return {
    queryFn: (context: QueryContext & { pageParam: number }) =>
      httpExecute<Page<Row>>(request({ limit: PAGE_SIZE, offset: context.pageParam, ...filters }), {
        scope: apiScopeFromQuery(context),
      }),
    initialPageParam: 0,
    getNextPageParam,
    enabled: whileSignedIn,
  };
}

/** The record with the id `value`. Without an id nothing is asked: the newest would be taken for it. */
export async function historyRecordFind<Row>(
  request: HistoryListRequest,
  value: string,
  context: QueryContext,
): Promise<Row> {
  if (!value) throw new Error(NOT_FOUND);
  const { data } = await httpExecute<Page<Row>>(request({ limit: 1, offset: 0, value }), {
    scope: apiScopeFromQuery(context),
  });
  if (!data[0]) throw new Error(NOT_FOUND);
  return data[0];
}

/** Whether the exchange has answered that there is no such record. */
export function historyIsNotFound(error: Error | null): boolean {
  return error?.message === NOT_FOUND || (isApiError(error) && error.data.status === 404);
}

/** A record that arrives between two pages pushes the last one onto the next: it counts once. */
export function historyRowsOnce<Row>(rows: Row[], keyOf: (row: Row) => string): Row[] {
  const seen = new Set<string>();
  return rows.filter((row) => {
    const key = keyOf(row);
    return !seen.has(key) && seen.add(key);
  });
}
