import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { promiseQueueMake } from '#/shared/other/core/promiseQueueMake';
import type { TradeFavorite } from './tradeFavoriteList';
import { tradeFavoriteListQuery } from './tradeFavoriteListQuery';
import { tradeFavoriteListUpdateMutation } from './tradeFavoriteListUpdateMutation';

type Change = (list: TradeFavorite[]) => TradeFavorite[];

const changes = promiseQueueMake();

/**
 * Changes the favourites. Each change sends the whole list, so changes run one at a time, each on
 * what the one before left; without the current list nothing is sent.
 */
export function tradeFavoriteListChange(change: Change): Promise<void> {
  return changes.run(async () => {
    const list = await queryEnsure(tradeFavoriteListQuery());
    const next = change(list);
    if (next !== list) await mutationExecute(tradeFavoriteListUpdateMutation(), next);
  });
}

/** The same for a press. Resolves with whether it is saved; otherwise the user has been told. */
export async function tradeFavoriteListSave(change: Change): Promise<boolean> {
  try {
    await tradeFavoriteListChange(change);
    return true;
  } catch (error) {
    actionErrorReport(error);
    return false;
  }
}
