/*
 * Joins a base address, a path and optional search parameters into one address.
 */
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { httpSearchParamsIntoString } from '#/shared/api/core/http/httpSearchParamsIntoString';
import { envServer } from '#/shared/env/utils/envServer';

/** The whole address of a page of the web site. */
export function checkParams(
  path: string,
  params?: HttpSearchParams,
  base: string = envServer().frontend,
): string {
  const address = `${base}${path.startsWith('/') ? '' : '/'}${path}`;
  // Undefined, null and '' count as unset, while 0 and false don't. One set value is enough to add
  // the query.
  const isEmpty = Object.values(params ?? {}).every((value) => (value ?? '') === '');
  return isEmpty
    ? address
    : `${address}${path.includes('?') ? '&' : '?'}${httpSearchParamsIntoString(params!)}`;
}
