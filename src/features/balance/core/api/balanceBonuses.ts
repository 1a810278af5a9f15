/*
 * Reads the user's bonuses, keeps the list current through the socket, and asks what a withdrawal
 * would burn. The list is fetched first and the expiry messages are subscribed to afterwards;
 * their ids are gathered and removed together on a commit. A later reconnect makes the whole list
 * be read again. The burn check stands apart from this and touches no cached data.
 */
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpReadList } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { eventLine, tradeLine } from '#/shared/api/core/socket/SocketLine';
import { SocketBackSimpleSubscription } from '#/shared/api/core/socketEvent/SocketBackSimpleSubscription';
import { socketBackSubscribe } from '#/shared/api/core/socketEvent/socketBack';

export type BalanceBonus = {
  id: string;
  /** In the region's bonus coin. */
  total: string;
  /** Unix time in seconds. */
  expiresAt: number;
};

/**
 * One instance for the whole module. A message carries only the id, which is enough to take the
 * bonus off the list.
 */
const bonusExpiredSub = new SocketBackSimpleSubscription<{ bonusId: BalanceBonus['id'] }>(
  'usdtbBonusExpired',
);

/** The user's bonuses; one leaves the list when the exchange says that it has expired. */
export function balanceBonusListQuery(): QueryConfig<BalanceBonus[]> {
  return queryConfigRealtimeMake<BalanceBonus[]>({
    queryKey: queryKeyMake(balanceBonusListQuery),
    fedBy: [eventLine, tradeLine],
    canAsk: true,
    queryFn: async (context) => {
      const bonuses = await httpReadList<BalanceBonus>(context, '/v2/bonuses');
      // The id is the field that matters here, because expiry messages are matched by nothing
      // else.
      const data = recordsWhole(bonuses, ['id']);
      // Ids that have arrived since the last commit. Every run of the query function begins with
      // its own empty list.
      let expired: BalanceBonus['id'][] = [];
      const unsubscribe = socketBackSubscribe(bonusExpiredSub, {
        onMessage: ({ bonusId }) => {
          expired.push(bonusId);
        },
        // Two messages before a commit lead to one update that removes both bonuses. The list is
        // replaced by a new one before the update, so each id is applied once and `ids` no longer
        // changes while the filter uses it.
        onCommit: () => {
          const ids = expired;
          if (ids.length === 0) return;
          expired = [];
          queryUpdate(balanceBonusListQuery(), (list) =>
            list.filter(({ id }) => !ids.includes(id)),
          );
        },
        // The first connection needs nothing, as the list has just been fetched. On a later one,
        // expiries may have been missed while the line was down, so the list is marked for a new
        // read.
        onConnect: ({ isFirst }) => {
          if (!isFirst) void queryInvalidate(balanceBonusListQuery());
        },
      });
      // `unsubscribe` goes back together with the data, so that whoever runs the query can end the
      // subscription.
      return { data, unsubscribe };
    },
  });
}

/** Resolves with how much bonus a withdrawal would burn. */
export function balanceBonusBurnCheckMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(balanceBonusBurnCheckMutation),
    mutationFn: async (searchParams: { amount: string; ticker: string }) => {
      const data = await httpExecute<{ amount: string; willBeBurned: boolean }>({
        method: 'GET',
        url: { path: '/v2/bonuses/calculate-burn', searchParams },
      });
      // The flag decides, not the amount: with `willBeBurned` false the result is '0' whatever
      // amount came along.
      return data.willBeBurned ? data.amount : '0';
    },
    changes: [],
  });
}
