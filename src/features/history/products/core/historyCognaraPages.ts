import type { CognaraOffsetPage } from '#/features/cognara/core/api/cognaraRequest';
import type { Page } from '#/shared/api/core/query/page';
import type { QueryConfigInfinite } from '#/shared/api/core/query/queryConfig';

/** The assistant's pages say more than others. Lists need only what they have in common. */
export function historyCognaraPages<Row>(
  query: QueryConfigInfinite<CognaraOffsetPage<Row>, number>,
): QueryConfigInfinite<Page<Row>, number> {
  return query as unknown as QueryConfigInfinite<Page<Row>, number>;
}
