/*
 * Reads flags from an entry's meta: only a literal `true` counts, so missing meta gives false.
 */
import type { QueryMeta } from './queryConfig';

export function queryMetaIsPersisted(meta: QueryMeta | Record<string, unknown> | null | undefined) {
  return meta?.persist === true;
}

export function queryMetaIsSessionStable(
  meta: QueryMeta | Record<string, unknown> | null | undefined,
) {
  return meta?.sessionStable === true;
}
