import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { promiseQueueMake } from '#/shared/other/core/promiseQueueMake';
import type { TradeFavorite } from './tradeFavoriteList';
import { tradeFavoriteListQuery } from './tradeFavoriteListQuery';
import { tradeFavoriteListUpdateMutation } from './tradeFavoriteListUpdateMutation';

const changes = promiseQueueMake();

/**
 * Changes the favourites. Each change sends the whole list, so changes run one at a time, each on
 * what the one before left; without the current list nothing is sent.
 */
export function tradeFavoriteListChange(
  change: (list: TradeFavorite[]) => TradeFavorite[],
): Promise<void> {
  return changes.run(async () => {
    const list = await queryEnsure(tradeFavoriteListQuery());
    const next = change(list);
    if (next !== list) await mutationExecute(tradeFavoriteListUpdateMutation(), next);
  });
}
