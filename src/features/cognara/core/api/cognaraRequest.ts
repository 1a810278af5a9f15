/*
 * Carries the assistant's requests: it puts the API's root before each path and brings enumeration
 * values in reads and in the answers to `cognaraSend` to one spelling. Single reads and pages go
 * through `cognaraEnumsRead` before a query sees them, so the rest of the feature can compare with
 * the constants directly. The two paging helpers return the part of an infinite query's
 * configuration that fetches a page and finds the next; the caller adds the key.
 */
import { snakeCase } from '#/shared/api/core/answers/names';
import { type Needed, recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import type { ApiScope } from '#/shared/api/core/http/apiScope';
import { httpAsk } from '#/shared/api/core/http/httpAsk';
import { type ActionAnswer, httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpRead, httpReadPage } from '#/shared/api/core/http/httpRead';
import type { HttpActing, HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { pageIsFinal } from '#/shared/api/core/query/page';
import { isRecord } from '#/shared/other/core/isRecord';
import { COGNARA_PAGE_SIZE } from '../cognaraConstants';

const ROOT = '/ai-trading/v1';

export type CognaraOffsetPage<Row> = {
  data: Row[];
  pagination: { offset: number; limit: number; hasMore: boolean };
};

export type CognaraCursorPage<Row> = { data: Row[]; pagination: { hasMore: boolean } };

type Context = { signal: AbortSignal };

/** The fields that hold a value of `cognaraEnums`. */
const ENUM_FIELDS = new Set(
  'action condition eventType outcome positionSide risk riskStrategy role side state status stopReason verdict'.split(
    ' ',
  ),
);

/** Exchanges spell the assistant's enumerations in ways of their own, such as "ENTRY_NEAR" or "EntryNear". */
export function cognaraEnumsRead<Data>(answer: Data): Data {
  // Walks arrays and records to any depth and builds new ones, leaving the answer itself as it
  // was.
  if (Array.isArray(answer)) return answer.map(cognaraEnumsRead) as Data;
  if (!isRecord(answer)) return answer;
  // The field's name decides, not the value: `{ side: 'BUY', title: 'BUY' }` becomes `{ side:
  // 'buy', title: 'BUY' }`. An array is walked without its field's name, so strings directly
  // inside it stay as they are.
  const read = ([name, value]: [string, unknown]) => [
    name,
    typeof value === 'string' && ENUM_FIELDS.has(name) ? snakeCase(value) : cognaraEnumsRead(value),
  ];
  return Object.fromEntries(Object.entries(answer).map(read)) as Data;
}

export async function cognaraGet<Data>(context: Context, path: string, search?: HttpSearchParams) {
  return cognaraEnumsRead(await httpRead<Data>(context, ROOT + path, search));
}

export async function cognaraSend<Data>(
  method: 'POST' | 'PUT',
  path: string,
  body?: object,
  { scope, ...acting }: HttpActing & { scope?: ApiScope } = {},
): Promise<ActionAnswer<Data>> {
  // `scope` is kept out of the request and handed to `httpExecute` separately; the other options
  // become part of the request.
  const request = { ...acting, method, url: { path: ROOT + path }, body };
  return cognaraEnumsRead(await httpExecute<Data>(request, { scope }));
}

/** Has the exchange open what the app can't go on without. */
export function cognaraAsk<Data extends object>(path: string, needed: Needed<Data>) {
  return httpAsk<Data>({ method: 'POST', url: { path: ROOT + path } }, needed);
}

async function pageGet<Row>(context: Context, path: string, search: HttpSearchParams) {
  // `limit` comes last, so a search can't override the page size.
  const searchParams = { ...search, limit: COGNARA_PAGE_SIZE };
  const page = cognaraEnumsRead(await httpReadPage<Row>(context, ROOT + path, searchParams));
  // `hasMore` is worked out by `pageIsFinal` as a fallback; an answer that states it itself wins,
  // because its pagination is spread afterwards.
  return { ...page, pagination: { hasMore: !pageIsFinal(page), ...page.pagination } };
}

function cognaraOffsetNextPage({ pagination }: CognaraOffsetPage<unknown>) {
  // Uses the offset and limit from the answer, not those that were asked for: offset 40 with limit
  // 20 leads to 60. Undefined ends the list.
  return pagination.hasMore ? pagination.offset + pagination.limit : undefined;
}

/** All of a configuration but its key, for a list that is paged by offset. */
export function cognaraOffsetPaging<Row>(path: string, search?: HttpSearchParams) {
  return {
    queryFn: (context: Context & { pageParam: number }) =>
      pageGet<Row>(context, path, { ...search, offset: context.pageParam }),
    initialPageParam: 0,
    getNextPageParam: (page: CognaraOffsetPage<Row>) => cognaraOffsetNextPage(page),
  };
}

/** The same for a list that is paged by the id of its last row, sent under the name `cursor`. */
export function cognaraCursorPaging<Row extends { id: string }>(
  path: string,
  cursor: string,
  needed: Needed<Row>,
) {
  return {
    queryFn: async (
      context: Context & { pageParam: string | null },
    ): Promise<CognaraCursorPage<Row>> => {
      // The first page goes out with null under this name, as there is no row to continue from
      // yet.
      const search = { [cursor]: context.pageParam };
      const page = await pageGet<Row>(context, path, search);
      // The rows pass through `recordsWhole` with the fields the caller needs, so the next cursor
      // is taken from what that returns.
      return { ...page, data: recordsWhole(page.data, needed) };
    },
    initialPageParam: null as string | null,
    // Here `cursor` is the value that this page was asked with; it hides the outer `cursor`, which
    // is the parameter's name.
    getNextPageParam: (
      { data, pagination }: CognaraCursorPage<Row>,
      _pages: unknown,
      cursor: string | null,
    ): string | null | undefined => {
      const next = data.at(-1)?.id;
      // Stops when the last id equals the one just asked with, or the same page would be fetched
      // without end. An empty page has no last id and ends the list too, even if `hasMore` is
      // true.
      return pagination.hasMore && next !== cursor ? next : undefined;
    },
  };
}
