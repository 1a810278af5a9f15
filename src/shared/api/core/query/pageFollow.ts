import type { InfiniteData } from '@tanstack/react-query';
import { getNextPageParam, type Page, pageIsFinal, rowKey } from './page';

type Read<Row> = (offset: number) => Promise<Page<Row>>;

/**
 * Whether the exchange sends one page for ever, wherever it is asked to begin. Nothing tells that of pages
 * without a row that can be used.
 */
function pageIsRepeated(page: Page, previous: Page): boolean {
  return page.data.length > 0 && JSON.stringify(page.data) === JSON.stringify(previous.data);
}

/**
 * Reads the page after `previous`. Records that came or went since have moved all others, so it begins
 * with the last row that is known. Where that one isn't any more, rows have slipped onto the pages
 * before: it goes back until it finds some that are known. Where it finds no others, it goes on.
 */
async function pageReadAfter<Row>(previous: Page<Row>, read: Read<Row>): Promise<Page<Row>> {
  const start = getNextPageParam(previous) ?? 0;
  const keyOf = (row: Row) => rowKey(row, previous.keys);
  const known = new Set(previous.data.map(keyOf));
  const isNew = (row: Row) => !known.has(keyOf(row));
  if (known.size === 0 || known.has(undefined) || previous.pagination.limit < 2) {
    const page = await read(start);
    return pageIsRepeated(page, previous) ? { ...page, data: [], lostCount: 0 } : page;
  }

  let from = start - 1;
  let page = await read(from);
  let isLast = pageIsFinal(page);
  while (!isLast && page.data.length > 0 && !page.data.some(isNew)) {
    from += page.pagination.limit - 1;
    const next = await read(from);
    isLast = pageIsFinal(next) || pageIsRepeated(next, page);
    page = next;
  }

  const rows = [...page.data];
  const { limit } = page.pagination;
  const end = from + limit;
  while (from > 0 && rows.every(isNew)) {
    const before = Math.max(from - limit, 0);
    const { data } = await read(before);
    rows.unshift(...data.slice(0, from - before));
    from = before;
  }

  const data = rows.filter(isNew);
  return {
    ...page,
    data,
    lostCount: 0,
    pagination: { offset: end - data.length, limit: data.length + (isLast ? 1 : 0) },
  };
}

type Context = { pageParam: number };

/**
 * Makes a function that reads any page read it so, after the page that `known` has before it: the
 * entry's data, or nothing while all of its pages are read anew.
 */
export function pageFollowMake<Row, ReadContext extends Context>(
  queryFn: (context: ReadContext) => Promise<Page<Row>> | Page<Row>,
  known: () => { data?: InfiniteData<Page<Row>, number>; isNextOnly: boolean },
): (context: ReadContext) => Promise<Page<Row>> {
  let latest: Page<Row> | undefined;
  return async (context) => {
    const { pageParam } = context;
    const isBefore = (page?: Page<Row>) => !!page && getNextPageParam(page) === pageParam;
    const { data, isNextOnly } = known();
    const previous = [isNextOnly ? undefined : latest, ...(data?.pages ?? [])].find(isBefore);
    // The context tells by its getters whether the read ends with its query.
    const read = async (offset: number) =>
      queryFn(Object.create(context, { pageParam: { value: offset } }) as ReadContext);
    latest = await (previous && pageParam > 0 ? pageReadAfter(previous, read) : read(pageParam));
    return latest;
  };
}
