import { listFind } from '../answers/payload';
import { type Needed, pageWhole, recordsWhole, type StandIn } from '../answers/recordsWhole';
import { HttpError } from '../error/HttpError';
import { PAGED, type Page } from '../query/page';
import { apiScopeFromQuery } from './apiScope';
import { type HttpOptions, httpExecute } from './httpExecute';
import type { HttpSearchParams } from './httpRequest';

/** What a query's function is given. */
export type HttpReadContext = { signal: AbortSignal };

/** Asks for what a query needs, until nobody waits for the query any more. */
export function httpRead<Data = unknown>(
  context: HttpReadContext,
  path: string,
  searchParams?: HttpSearchParams,
  options?: Omit<HttpOptions, 'scope'>,
): Promise<Data> {
  const scope = apiScopeFromQuery(context);
  return httpExecute<Data>({ method: 'GET', url: { path, searchParams } }, { ...options, scope });
}

/** The same for what is asked by POST. */
export function httpReadByPost<Data>(
  context: HttpReadContext,
  path: string,
  body?: object,
): Promise<Data> {
  const scope = apiScopeFromQuery(context);
  return httpExecute<Data>({ method: 'POST', url: { path }, body }, { scope });
}

/** The same for one page of a list. */
export function httpReadPage<Row>(...request: Parameters<typeof httpRead>): Promise<Page<Row>> {
  const [context, path, searchParams] = request;
  return httpRead<Page<Row>>(context, path, searchParams, { isPage: true });
}

/** The same for a list, also one within a record. Some exchanges send null for one without entries. */
export async function httpReadList<Row>(...request: Parameters<typeof httpRead>): Promise<Row[]> {
  const [context, path, searchParams] = request;
  const answer = await httpReadOrNull(context, path, searchParams);
  const list = answer === null ? [] : listFind<Row>(answer);
  if (!list) throw new HttpError({ tag: 'parse', status: 200 });
  return list;
}

/** The same for a list that comes whole: its records that have what is `needed`. */
export async function httpReadRecords<Row extends object>(
  context: HttpReadContext,
  path: string,
  needed: Needed<Row>,
  standIn?: StandIn<Row>,
): Promise<Row[]> {
  return recordsWhole(await httpReadList<Row>(context, path), needed, standIn);
}

/** The same for what may not be there. */
export function httpReadOrNull<Data>(
  ...request: Parameters<typeof httpRead>
): Promise<Data | null> {
  const [context, path, searchParams] = request;
  return httpRead<Data | null>(context, path, searchParams, { orNull: true });
}

/** The fields of a query that reads a list page by page, of the records that have what is `needed`. */
export function httpReadPages<Row extends object>(
  path: string,
  searchParams: HttpSearchParams,
  needed: Needed<Row> = [],
  standIn?: StandIn<Row>,
) {
  return {
    queryFn: async (context: HttpReadContext & { pageParam: number }) => {
      const search = { ...searchParams, offset: context.pageParam };
      return pageWhole(await httpReadPage<Row>(context, path, search), needed, standIn);
    },
    ...PAGED,
  };
}
