/** One answer of a paged endpoint. */
export type Page<Row = unknown> = {
  data: Row[];
  pagination: { offset: number; limit: number };
  /** Rows put into this page after it was loaded, less those taken out; the service did the same. */
  addedCount?: number;
  /** Records that the service has sent, but that can't be used. */
  lostCount?: number;
  /** The fields that tell its rows apart, where an id alone doesn't. */
  keys?: readonly string[];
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

const ROW_KEYS = ['id', 'externalId', 'requestId', 'slug'];

/** What tells a row from all others of its list, if it has such a thing. */
export function rowKey(row: unknown, keys?: readonly string[]): string | undefined {
  if (typeof row !== 'object' || row === null) return undefined;
  const fields = row as Record<string, unknown>;
  const isThere = (name: string) => (fields[name] ?? null) !== null;
  if (keys) return keys.every(isThere) ? keys.map((name) => fields[name]).join('/') : undefined;
  const name = ROW_KEYS.find(isThere);
  return name && String(fields[name]);
}

export function pageIsFinal(page: Page): boolean {
  const { addedCount = 0, data, lostCount = 0, pagination } = page;
  return data.length + lostCount - addedCount < pagination.limit;
}
