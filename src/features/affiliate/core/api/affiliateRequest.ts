/*
 * Puts one shared base in front of the affiliate calls, whether they read a record, read a page or
 * send a change, so callers pass only what follows it. An empty path addresses the base itself.
 * The remaining two helpers make no call: one picks the path before a request, the other sorts its
 * failure afterwards.
 */
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { type ActionAnswer, httpExecute } from '#/shared/api/core/http/httpExecute';
import { type HttpReadContext, httpRead, httpReadPage } from '#/shared/api/core/http/httpRead';
import type { HttpMethod, HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import type { Page } from '#/shared/api/core/query/page';

const BASE = '/v2/affiliate';

/** The exchange has no such record for this user. */
export function errorIsAbsence(error: unknown): boolean {
  // The `in` check guards the read, since `data` may have no `status`. A 403 counts the same as a
  // 404.
  return (
    error instanceof HttpError && 'status' in error.data && [403, 404].includes(error.data.status)
  );
}

/** The part of a path that narrows it to one campaign; without one it is about the whole programme. */
export function campaignPath(campaignId: string | undefined): string {
  // Only undefined means the whole programme; an empty string would still go through `fillPath`.
  return campaignId === undefined ? '' : fillPath('/campaigns/:campaignId', { campaignId });
}

export function affiliateGet<Data>(
  context: HttpReadContext,
  path: string,
  searchParams?: HttpSearchParams,
): Promise<Data> {
  return httpRead<Data>(context, `${BASE}${path}`, searchParams);
}

export function affiliatePageGet<Row>(
  context: HttpReadContext & { pageParam: number },
  path: string,
  searchParams: HttpSearchParams,
): Promise<Page<Row>> {
  // The spread comes last, so an `offset` in `searchParams` would win over `pageParam`.
  const search = { offset: context.pageParam, ...searchParams };
  return httpReadPage<Row>(context, `${BASE}${path}`, search);
}

export function affiliateSend<Data = unknown>(
  method: HttpMethod,
  path: string,
  body?: object,
): Promise<ActionAnswer<Data>> {
  return httpExecute<Data>({ method, url: { path: `${BASE}${path}` }, body });
}
