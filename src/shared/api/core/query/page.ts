/** One answer of a paged endpoint. */
export type Page<Row = unknown> = {
  data: Row[];
  pagination: { offset: number; limit: number };
  /** Rows put into this page after it was loaded, less those taken out; the service did the same. */
  addedCount?: number;
};

export function getNextPageParam(page: Page): number | undefined {
  const { offset, limit } = page.pagination;
  return pageIsFinal(page) ? undefined : offset + limit + (page.addedCount ?? 0);
}

export function getPreviousPageParam(page: Page): number | undefined {
  const { offset, limit } = page.pagination;
  return offset === 0 ? undefined : Math.max(offset - limit, 0);
}

/** The fields of a query that reads such answers one after the other. */
export const PAGED = { initialPageParam: 0, getNextPageParam, getPreviousPageParam };

export function pageIsFinal(page: Page): boolean {
  return page.data.length - (page.addedCount ?? 0) < page.pagination.limit;
}
