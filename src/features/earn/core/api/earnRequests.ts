import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { getNextPageParam, getPreviousPageParam, type Page } from '#/shared/api/core/query/page';

type QueryContext = Parameters<typeof apiScopeFromQuery>[0];

/** What the user has in plans of one kind, each currency counted in `ticker`. */
export type EarnSummary = {
  ticker: string;
  count: number;
  invested: string;
  /** All interest that plans of the kind have ever paid. */
  earned: string;
};

/** The payload of a read, which ends together with its query. */
export async function earnGet<Data>(
  context: QueryContext,
  path: string,
  searchParams?: HttpSearchParams,
): Promise<Data> {
  const { data } = await httpExecute<{ data: Data }>(
    { method: 'GET', url: { path, searchParams } },
    { scope: apiScopeFromQuery(context) },
  );
  return data;
}

/** The fields of a query that reads a list of the user's page by page. */
export function earnPaged<Row>(path: string, search: HttpSearchParams) {
  return {
    queryFn: (context: QueryContext & { pageParam: number }) =>
      httpExecute<Page<Row>>(
        { method: 'GET', url: { path, searchParams: { ...search, offset: context.pageParam } } },
        { scope: apiScopeFromQuery(context) },
      ),
    initialPageParam: 0,
    getNextPageParam,
    getPreviousPageParam,
    enabled: ({ isLoggedIn }: { isLoggedIn: boolean }) => isLoggedIn,
  };
}
