/*
 * Joins a snapshot fetched over HTTP with balance events from the socket. The subscription opens
 * before the fetch, so changes made meanwhile are buffered and laid over the answer; after that
 * each commit applies its batch to the cached balances. A new connection empties the buffer and
 * reports a gap to the snapshot.
 */
import { recordsByTickerWhole } from '#/shared/api/core/answers/recordsWhole';
import { type ApiScope, apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpRead } from '#/shared/api/core/http/httpRead';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { QUERY_MINUTE } from '#/shared/api/core/query/queryDefaults';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { eventLine, tradeLine } from '#/shared/api/core/socket/SocketLine';
import { socketBackSubscribe } from '#/shared/api/core/socketEvent/socketBack';
import { balanceAmountCut, balanceLockedCut } from './balanceAmount';
import { type BalanceMain, balanceMainApply } from './balanceMain';
import { balanceSnapshotMake } from './balanceSnapshot';
import { balancesMap } from './balancesMap';
import type { BalanceUpdateEvent } from './balanceUpdateEvent';
import { balanceUpdateSub } from './balanceUpdateSub';

/** The main balance of every currency, kept current by the event socket. */
export function balanceMainQuery(): QueryConfig<BalanceMain> {
  return queryConfigRealtimeMake<BalanceMain>({
    queryKey: queryKeyMake(balanceMainQuery),
    queryFn: async (context) => {
      const snapshot = balanceSnapshotMake(() => void queryInvalidate(balanceMainQuery()));
      let events: BalanceUpdateEvent[] = [];
      // Until the snapshot is in, commits leave the events in the buffer, since there is nothing
      // yet to apply them to.
      let isReady = false;
      const eventsTake = () => {
        const taken = events;
        events = [];
        return taken;
      };

      const unsubscribe = socketBackSubscribe(balanceUpdateSub, {
        onMessage: (event) => {
          events.push(event);
        },
        onCommit: () => {
          if (isReady && events.length > 0) {
            // Taken before the update, so the updater works on a fixed batch and the buffer is
            // free for the next events.
            const taken = eventsTake();
            queryUpdate(balanceMainQuery(), (balances) => balanceMainApply(balances, taken));
          }
        },
        onConnect: () => {
          // The first connection, too, comes after changes that it doesn't tell of.
          events = [];
          snapshot.onGap();
        },
      });

      try {
        const balances = await snapshot.load(() => balanceMainFetch(apiScopeFromQuery(context)));
        isReady = true;
        // Events win over the answer: if it says 5 and an event during the fetch said 7, the data
        // starts at 7. The buffer is emptied here, so the next commit doesn't apply them again.
        return { data: balanceMainApply(balances, eventsTake()), unsubscribe };
      } catch (error) {
        // A failed load returns no `unsubscribe` to the caller, so the subscription has to end
        // here.
        unsubscribe();
        throw error;
      }
    },
    fedBy: [eventLine, tradeLine],
    canAsk: true,
    meta: { holdings: 'balance' },
    // No event tells how much of a balance can't be spent yet.
    refetchInterval: QUERY_MINUTE,
  });
}

async function balanceMainFetch(scope: ApiScope): Promise<BalanceMain> {
  const data = await httpRead<BalanceMain>(scope, '/v2/balances/main');
  // Amounts are cut to between 2 and 8 decimal places: "1.5" becomes "1.50" and "0.123456789"
  // becomes "0.12345678". A locked amount of zero becomes undefined, and an absent or empty
  // pending deposit adds no field.
  return balancesMap(
    recordsByTickerWhole(data, ['amount']),
    ({ pendingDepositAmount, ...entry }) => ({
      ...entry,
      amount: balanceAmountCut(entry.amount),
      locked: balanceLockedCut(entry.locked),
      ...(pendingDepositAmount && { pendingDepositAmount: balanceAmountCut(pendingDepositAmount) }),
    }),
  );
}
