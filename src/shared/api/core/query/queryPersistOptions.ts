/*
 * Settings for the saved query cache: where it is kept, which build may read it and for how long,
 * and what goes into it.
 */
import type { DehydrateOptions } from '@tanstack/react-query';
import { buildInfo } from '#/shared/env/core/buildInfo';
import { QUERY_WEEK } from './queryDefaults';
import { queryMetaIsPersisted } from './queryMeta';
import { queryPersister } from './queryPersister';

export const queryPersistOptions = {
  persister: queryPersister,
  /** A build without a commit never reads what it saved. */
  buster: buildInfo.codepushCommit ?? buildInfo.buildCommit ?? String(Math.random()),
  maxAge: QUERY_WEEK,
  dehydrateOptions: {
    // An entry whose last fetch failed is left out even while it still holds data, because its
    // status is then `error`.
    shouldDehydrateQuery: (query) =>
      query.state.status === 'success' && queryMetaIsPersisted(query.meta),
    shouldDehydrateMutation: () => false,
  } satisfies DehydrateOptions,
};
