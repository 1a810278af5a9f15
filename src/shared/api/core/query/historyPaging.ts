// How every list of the history is read page by page, and how one of its records is looked up.
import { apiErrorIsNotFound } from '#/shared/api/core/error/apiError';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import type { HttpReadContext } from '#/shared/api/core/http/httpRead';
import type { HttpRequest, HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { getNextPageParam, PAGED, type Page } from '#/shared/api/core/query/page';
import {
  type Needed,
  pageWhole,
  recordFill,
  recordsWhole,
  type StandIn,
} from '../answers/recordsWhole';

/** Makes the request of a list from its filters and paging. */
export type HistoryListRequest = (searchParams: HttpSearchParams) => HttpRequest;

const NOT_FOUND = 'Not found';
const PAGE_SIZE = 20;

/** What holds for a record that doesn't say it, such as which way a deposit went. */
function standInMake<Row>(known: object): StandIn<Row> {
  return () => known as Partial<Row>;
}

/** The fields of a paged query; the filters may hold a page size of their own. */
export function historyPageOptions<Row extends object>(
  request: HistoryListRequest,
  filters: HttpSearchParams = {},
  needed: Needed<Row> = [],
  known: object = {},
) {
  return {
    queryFn: async (context: HttpReadContext & { pageParam: number }) => {
      const paging = { limit: PAGE_SIZE, offset: context.pageParam };
      const scope = apiScopeFromQuery(context);
      return pageWhole(
        await httpExecute<Page<Row>>(request({ ...paging, ...filters }), { scope, isPage: true }),
        needed,
        standInMake(known),
      );
    },
    ...PAGED,
  };
}

/**
 * Reads a list of more than is asked for, on an exchange that has no list of its own for that. `rowOf` gives
 * nothing for a record that doesn't belong there.
 */
export function historyPageOr<Context, Row, Other>(
  read: (context: Context) => Promise<Page<Row>>,
  otherRead: (context: Context) => Promise<Page<Other>>,
  rowOf: (record: Other) => Row | undefined,
) {
  return (context: Context): Promise<Page<Row>> =>
    read(context).catch(async (error) => {
      if (!apiErrorIsNotFound(error)) throw error;
      const page = await otherRead(context);
      const data = page.data.flatMap((record) => rowOf(record) ?? []);
      return { ...page, data, lostCount: page.data.length - data.length };
    });
}

type Lookup<Row> = {
  /** What the record is looked up by: its id, unless it says otherwise. */
  keyOf?: HistoryRowKey<Row>;
  known?: object;
};

/** As many records as are searched where the exchange doesn't search them itself. */
const SEARCHED = 100;

/** The record with the id `value`, or none. */
export async function historyRecordFind<Row extends object>(
  request: HistoryListRequest,
  value: string,
  context: HttpReadContext,
  { keyOf = (row) => (row as { id?: string }).id, known = { id: value } }: Lookup<Row> = {},
): Promise<Row> {
  const find = async (searchParams: HttpSearchParams) => {
    const options = { scope: apiScopeFromQuery(context), isPage: true } as const;
    const { data } = await httpExecute<Page<Row>>(request(searchParams), options);
    const records = recordsWhole(data, []);
    const found = records.find((row) => String(keyOf(row) ?? value) === value);
    return { found, isOther: !found && records.length > 0 };
  };
  if (!value) throw new Error(NOT_FOUND);
  let { found, isOther } = await find({ limit: 1, offset: 0, value });
  if (isOther) ({ found } = await find({ limit: SEARCHED, offset: 0 }));
  if (!found) throw new Error(NOT_FOUND);
  return recordFill<Row>(found, known);
}

const READS_MOST = 20;

/**
 * The record for which the exchange is `asked`, or null. Some answer with the whole list, whatever they are
 * asked for: then it may lie on any page.
 */
export async function pagesSearch<Row>(
  read: (searchParams: HttpSearchParams) => Promise<Page<Row>>,
  asked: HttpSearchParams,
  isIt: (row: Row) => boolean,
): Promise<Row | null> {
  let offset: number | undefined = 0;
  for (let reads = 0; offset !== undefined && reads < READS_MOST; reads++) {
    const page: Page<Row> = await read({ ...asked, limit: SEARCHED, offset });
    const found = page.data.find(isIt);
    if (found) return found;
    offset = getNextPageParam(page);
  }
  return null;
}

/** Whether the exchange has answered that there is no such record. */
export function historyIsNotFound(error: Error | null): boolean {
  return error?.message === NOT_FOUND || apiErrorIsNotFound(error);
}

/** What tells a row from the others; one that has no such thing counts each time. */
export type HistoryRowKey<Row> = (row: Row) => number | string | null | undefined;

/** A record that arrives between two pages pushes the last one onto the next: it counts once. */
export function historyRowsOnce<Row>(rows: Row[], keyOf: HistoryRowKey<Row>): Row[] {
  const seen = new Set<number | string>();
  return rows.filter((row) => {
    const key = keyOf(row);
    return (key ?? null) === null || (!seen.has(key!) && seen.add(key!));
  });
}
