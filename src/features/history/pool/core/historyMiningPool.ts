// What the user's accounts in the mining pool have earned.
import type { MiningPoolReward } from '#/features/miningPool/core/api/miningPoolRewards';
import type { HttpRequest, HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { historyPageOptions, historyRecordFind } from '#/shared/api/core/query/historyPaging';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

export type HistoryMiningPoolReward = {
  /**
   * The amount and the ticker are left out because `userTransaction` carries them; the id is put
   * back as optional, since a reward may come without one.
   */
  reward: Omit<MiningPoolReward, 'amount' | 'id' | 'ticker'> & { id?: string };
  /** What the user is credited with. */
  userTransaction: { amount: string; currency: string; externalId: string | null };
};

/** Its own id, or that of the transaction which has credited it. */
export function historyMiningPoolRewardId({ reward, userTransaction }: HistoryMiningPoolReward) {
  // The chaining tolerates a record that lacks either half. The result can be null or undefined,
  // so a caller that needs an id must bring its own fallback.
  return reward?.id ?? userTransaction?.externalId;
}

function historyMiningPoolRewards(searchParams: HttpSearchParams): HttpRequest {
  return { method: 'GET', url: { path: '/v2/history/mining-pool', searchParams } };
}

export function historyMiningPoolRewardListQuery(filters: HttpSearchParams) {
  // `limit` and `offset` are kept out of what is passed on to the paging, while the key below is
  // still made from the full `filters`.
  const { limit: _limit, offset: _offset, ...narrowed } = filters;
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(historyMiningPoolRewardListQuery, filters),
    ...historyPageOptions<HistoryMiningPoolReward>(historyMiningPoolRewards, narrowed, [], {
      reward: {},
      userTransaction: {},
    }),
  });
}

export function historyMiningPoolRewardQuery(value: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(historyMiningPoolRewardQuery, value),
    // The record is looked up through the list request. `keyOf` is the same function that names a
    // reward elsewhere, so a reward without its own id can be matched by the transaction's
    // `externalId`.
    queryFn: (context) =>
      historyRecordFind<HistoryMiningPoolReward>(historyMiningPoolRewards, value, context, {
        keyOf: historyMiningPoolRewardId,
        known: { reward: { id: value }, userTransaction: {} },
      }),
  });
}
