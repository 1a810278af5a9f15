// How auto-invest and bundles read from the exchange.
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { getNextPageParam, getPreviousPageParam, type Page } from '#/shared/api/core/query/page';

type QueryContext = Parameters<typeof apiScopeFromQuery>[0];

/** What all plans of a product have come to, in the stable coin. */
export type InvestSummary = { invested: string; pnl: string; pnlPerc: string };

export async function investGet<Data>(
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

/** The fields of a query that reads a list page by page. */
export function investPaged<Row>(path: string, searchMake: (offset: number) => HttpSearchParams) {
  return {
    queryFn: (context: QueryContext & { pageParam: number }) =>
      httpExecute<Page<Row>>(
        { method: 'GET', url: { path, searchParams: searchMake(context.pageParam) } },
        { scope: apiScopeFromQuery(context) },
      ),
    initialPageParam: 0,
    getNextPageParam,
    getPreviousPageParam,
  };
}
