import { HttpError } from '../error/HttpError';
import { PAGED, type Page } from '../query/page';
import { apiScopeFromQuery } from './apiScope';
import { httpExecute } from './httpExecute';
import type { HttpSearchParams } from './httpRequest';
import { type Needed, pageWhole } from './recordsWhole';

/** What a query's function is given. */
export type HttpReadContext = { signal: AbortSignal };

/** Asks for what a query needs, until nobody waits for the query any more. */
export function httpRead<Answer = unknown>(
  context: HttpReadContext,
  path: string,
  searchParams?: HttpSearchParams,
): Promise<Answer> {
  return httpExecute<Answer>(
    { method: 'GET', url: { path, searchParams } },
    { scope: apiScopeFromQuery(context) },
  );
}

/** What an answer tells. Without `data` it has failed: who takes it for news waits for more for ever. */
export function httpDataOf<Data>({ data }: { data: Data }): Data {
  if ((data ?? null) === null) throw new HttpError({ tag: 'parse', status: 200 });
  return data;
}

/** The same for an answer of which only `data` matters. */
export async function httpReadData<Data>(...request: Parameters<typeof httpRead>): Promise<Data> {
  return httpDataOf(await httpRead<{ data: Data }>(...request));
}

/** The fields of a query that reads a list page by page, of the records that have what is `needed`. */
export function httpReadPages<Row extends object>(
  path: string,
  searchParams: HttpSearchParams,
  needed: Needed<Row> = [],
) {
  return {
    queryFn: async (context: HttpReadContext & { pageParam: number }) => {
      const search = { ...searchParams, offset: context.pageParam };
      return pageWhole(await httpRead<Page<Row>>(context, path, search), needed);
    },
    ...PAGED,
  };
}
