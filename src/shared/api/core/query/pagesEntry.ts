import type { InfiniteData } from '@tanstack/react-query';
import { arrayEntryAdd, arrayEntryRemove } from './arrayEntry';
import { entryReplace, type Replacement } from './listEntry';
import { type Page, rowKey } from './page';

type Row<PageData extends Page> = PageData['data'][number];

type Paged<PageData extends Page, PageParam> = InfiniteData<PageData, PageParam>;

type PagesPosition = { pageIndex: number; itemIndex: number };

function pagesEntryIndex<PageData extends Page, PageParam>(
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
 * Changes the rows of one page after the service has done the same. The page remembers by how many,
 * or one row less would make it look like the last one, and the pages after it begin later or earlier.
 */
function pagesResize<PageData extends Page, PageParam>(
  paged: Paged<PageData, PageParam>,
  changedIndex: number,
  data: Row<PageData>[],
): Paged<PageData, PageParam> {
  const changed = paged.pages[changedIndex]!;
  const difference = data.length - changed.data.length;
  const pages = paged.pages.map((page, index) => {
    if (index < changedIndex) return page;
    if (page === changed) return { ...page, data, addedCount: (page.addedCount ?? 0) + difference };
    const { pagination } = page;
    return { ...page, pagination: { ...pagination, offset: pagination.offset + difference } };
  });
  return { ...paged, pages };
}

export function pagesEntryRemove<PageData extends Page, PageParam>(
  paged: Paged<PageData, PageParam>,
  predicate: (row: Row<PageData>) => boolean,
): Paged<PageData, PageParam> {
  const pageIndex = pagesEntryIndex(paged, predicate)?.pageIndex;
  if (pageIndex === undefined) return paged;
  return pagesResize(paged, pageIndex, arrayEntryRemove(paged.pages[pageIndex]!.data, predicate));
}

/** Puts a row in front of all others. */
export function pagesEntryAdd<PageData extends Page, PageParam>(
  paged: Paged<PageData, PageParam>,
  row: Row<PageData>,
): Paged<PageData, PageParam> {
  const first = paged.pages[0];
  return first ? pagesResize(paged, 0, arrayEntryAdd(first.data, row)) : paged;
}

// Not used yet: for listeners that act only when a batch has changed their list.
export function pagesDidUpdate(previous: object, next: object): boolean {
  return previous !== next;
}

/** All rows. One that moved onto a further page while that was read counts once. */
export function pagesFlat<PageData extends Page>(paged: { pages: PageData[] }): Row<PageData>[] {
  const seen = new Set<string>();
  return paged.pages.flatMap((page) =>
    page.data.filter((row) => {
      const key = rowKey(row, page.keys);
      return key === undefined || (!seen.has(key) && seen.add(key));
    }),
  );
}
