// How auto-invest and bundles read from the exchange.
import { type HttpReadContext, httpRead } from '#/shared/api/core/http/httpRead';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { getNextPageParam, getPreviousPageParam, type Page } from '#/shared/api/core/query/page';

/** What all plans of a product have come to, in the stable coin. */
export type InvestSummary = { invested: string; pnl: string; pnlPerc: string };

/** The fields of a query that reads a list page by page. */
export function investPaged<Row>(path: string, searchMake: (offset: number) => HttpSearchParams) {
  return {
    queryFn: (context: HttpReadContext & { pageParam: number }) =>
      httpRead<Page<Row>>(context, path, searchMake(context.pageParam)),
    initialPageParam: 0,
    getNextPageParam,
    getPreviousPageParam,
  };
}
