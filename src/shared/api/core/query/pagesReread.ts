import type { QueryFunction, QueryKey } from '@tanstack/react-query';
import { type Page, rowKey } from './page';
import { queryGetState } from './queryGet';

type Known = { pages: Page[]; pageParams: unknown[] };

/** Whether both hold the same records, whatever has become of these. */
function areAlike(page: Page, known: Page): boolean {
  const keysOf = ({ data, keys }: Page) => data?.map((row) => rowKey(row, keys));
  const keys = keysOf(page);
  return !!keys && !keys.includes(undefined) && keys.join() === keysOf(known)?.join();
}

/**
 * A list that is read again by itself reads its first page, and one of the others in turn: whoever has
 * scrolled far down doesn't ask for hundreds of old records every few seconds. Once a page holds other
 * records, all that follow are read. So is everything that the user or a change asks for.
 */
export function pagesRereadMake<PageData, PageParam>(
  queryFn: QueryFunction<PageData, QueryKey, PageParam>,
  queryKey: QueryKey,
): QueryFunction<PageData, QueryKey, PageParam> {
  let areOthersSame = false;
  return async (context) => {
    const { data, dataUpdateCount = 0, isInvalidated } = queryGetState<Known>({ queryKey }) ?? {};
    // A list made of several has an offset in each of them.
    const place = String(context.pageParam);
    const index = data?.pageParams.findIndex((param) => String(param) === place) ?? -1;
    const known = data?.pages[index];
    if (!data || !known) return queryFn(context);

    const turn = 1 + (dataUpdateCount % Math.max(data.pages.length - 1, 1));
    if (index > 0 && areOthersSame && index !== turn) return known as PageData;
    const page = await queryFn(context);
    areOthersSame = (index > 0 ? areOthersSame : !isInvalidated) && areAlike(page as Page, known);
    return page;
  };
}
