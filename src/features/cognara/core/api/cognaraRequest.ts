import type { ApiScope } from '#/shared/api/core/http/apiScope';
import { httpAsk } from '#/shared/api/core/http/httpAsk';
import { type ActionAnswer, httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpRead, httpReadPage } from '#/shared/api/core/http/httpRead';
import type { HttpActing, HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { type Needed, recordsWhole } from '#/shared/api/core/http/recordsWhole';
import { pageIsFinal } from '#/shared/api/core/query/page';
import { COGNARA_PAGE_SIZE } from '../cognaraConstants';

const ROOT = '/ai-trading/v1';

export type CognaraOffsetPage<Row> = {
  data: Row[];
  pagination: { offset: number; limit: number; hasMore: boolean };
};

export type CognaraCursorPage<Row> = { data: Row[]; pagination: { hasMore: boolean } };

type Context = { signal: AbortSignal };

export function cognaraGet<Data>(context: Context, path: string, search?: HttpSearchParams) {
  return httpRead<Data>(context, ROOT + path, search);
}

export function cognaraSend<Data>(
  method: 'POST' | 'PUT',
  path: string,
  body?: object,
  { scope, ...acting }: HttpActing & { scope?: ApiScope } = {},
): Promise<ActionAnswer<Data>> {
  const request = { ...acting, method, url: { path: ROOT + path }, body };
  return httpExecute<Data>(request, { scope });
}

/** Has the exchange open what the app can't go on without. */
export function cognaraAsk<Data extends object>(path: string, needed: Needed<Data>) {
  return httpAsk<Data>({ method: 'POST', url: { path: ROOT + path } }, needed);
}

async function pageGet<Row>(context: Context, path: string, search: HttpSearchParams) {
  const searchParams = { ...search, limit: COGNARA_PAGE_SIZE };
  const page = await httpReadPage<Row>(context, ROOT + path, searchParams);
  return { ...page, pagination: { hasMore: !pageIsFinal(page), ...page.pagination } };
}

function cognaraOffsetNextPage({ pagination }: CognaraOffsetPage<unknown>) {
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
      context: Context & { pageParam: number | null },
    ): Promise<CognaraCursorPage<Row>> => {
      const search = { [cursor]: context.pageParam };
      const page = await pageGet<Row>(context, path, search);
      return { ...page, data: recordsWhole(page.data, needed) };
    },
    initialPageParam: null as number | null,
    getNextPageParam: (
      { data, pagination }: CognaraCursorPage<Row>,
      _pages: unknown,
      cursor: number | null,
    ): number | null | undefined => {
      const next = data.at(-1)?.id;
      return pagination.hasMore && next !== cursor ? next : undefined;
    },
  };
}
