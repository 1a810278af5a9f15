import { type HttpReadContext, httpRead } from '#/shared/api/core/http/httpRead';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { getNextPageParam, getPreviousPageParam, type Page } from '#/shared/api/core/query/page';

/** What the user has in plans of one kind, each currency counted in `ticker`. */
export type EarnSummary = {
  ticker: string;
  count: number;
  invested: string;
  /** All interest that plans of the kind have ever paid. */
  earned: string;
};

/** The fields of a query that reads a list of the user's page by page. */
export function earnPaged<Row>(path: string, search: HttpSearchParams) {
  return {
    queryFn: (context: HttpReadContext & { pageParam: number }) =>
      httpRead<Page<Row>>(context, path, { ...search, offset: context.pageParam }),
    initialPageParam: 0,
    getNextPageParam,
    getPreviousPageParam,
    enabled: ({ isLoggedIn }: { isLoggedIn: boolean }) => isLoggedIn,
  };
}
