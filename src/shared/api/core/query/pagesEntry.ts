import type { InfiniteData } from '@tanstack/react-query';
import { arrayEntryAdd, arrayEntryRemove } from './arrayEntry';
import { entryReplace, type Replacement } from './listEntry';
import type { Page } from './page';

type Row<PageData extends Page> = PageData['data'][number];

type Paged<PageData extends Page, PageParam> = InfiniteData<PageData, PageParam>;

type PagesPosition = { pageIndex: number; itemIndex: number };

export function pagesEntryIndex<PageData extends Page, PageParam>(
  paged: Paged<PageData, PageParam>,
  predicate: (row: Row<PageData>) => boolean,
): PagesPosition | undefined {
  for (const [pageIndex, page] of paged.pages.entries()) {
    const itemIndex = page.data.findIndex(predicate);
    if (itemIndex >= 0) return { pageIndex, itemIndex };
  }
  return undefined;
}

export function pagesEntryFind<PageData extends Page, PageParam>(
  paged: Paged<PageData, PageParam>,
  predicate: (row: Row<PageData>) => boolean,
): Row<PageData> | undefined {
  const position = pagesEntryIndex(paged, predicate);
  return position && paged.pages[position.pageIndex]?.data[position.itemIndex];
}

function pageReplace<PageData extends Page, PageParam>(
  paged: Paged<PageData, PageParam>,
  index: number,
  change: Partial<Page>,
): Paged<PageData, PageParam> {
  return { ...paged, pages: paged.pages.with(index, { ...paged.pages[index]!, ...change }) };
}

export function pagesEntryReplace<PageData extends Page, PageParam>(
  paged: Paged<PageData, PageParam>,
  predicate: (row: Row<PageData>) => boolean,
  replacement: Replacement<Row<PageData>>,
): Paged<PageData, PageParam> {
  const position = pagesEntryIndex(paged, predicate);
  if (!position) return paged;
  const { data } = paged.pages[position.pageIndex]!;
  const row = entryReplace(data[position.itemIndex], replacement);
  return pageReplace(paged, position.pageIndex, { data: data.with(position.itemIndex, row) });
}

/**
 * Removes a row that the service no longer has either. Its page remembers that, or it would look
 * like the last one, and the pages after it now begin one row earlier.
 */
export function pagesEntryRemove<PageData extends Page, PageParam>(
  paged: Paged<PageData, PageParam>,
  predicate: (row: Row<PageData>) => boolean,
): Paged<PageData, PageParam> {
  const changedIndex = pagesEntryIndex(paged, predicate)?.pageIndex;
  if (changedIndex === undefined) return paged;
  const pages = paged.pages.map((page, index) => {
    if (index < changedIndex) return page;
    if (index === changedIndex) {
      const removedCount = (page.removedCount ?? 0) + 1;
      return { ...page, data: arrayEntryRemove(page.data, predicate), removedCount };
    }
    const { pagination } = page;
    return { ...page, pagination: { ...pagination, offset: pagination.offset - 1 } };
  });
  return { ...paged, pages };
}

/** Puts a row in front of all others. */
export function pagesEntryAdd<PageData extends Page, PageParam>(
  paged: Paged<PageData, PageParam>,
  row: Row<PageData>,
): Paged<PageData, PageParam> {
  const first = paged.pages[0];
  return first ? pageReplace(paged, 0, { data: arrayEntryAdd(first.data, row) }) : paged;
}

export function pagesDidUpdate(previous: object, next: object): boolean {
  return previous !== next;
}

export function pagesFlat<PageData extends Page, PageParam>(
  paged: Paged<PageData, PageParam>,
): Row<PageData>[] {
  return paged.pages.flatMap((page) => page.data);
}
