/*
 * Loads the spot balances over HTTP and lays the changes pushed by the trade socket over them.
 * Listening begins before the read, so changes that arrive meanwhile wait in `changes` and are
 * applied to the snapshot when it is there. After that, each commit writes the waiting changes
 * into the query cache. A gap throws them away and has the snapshot read again, either within the
 * running load or by invalidating the query.
 */
import { recordsByTickerWhole } from '#/shared/api/core/answers/recordsWhole';
import { type ApiScope, apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpRead } from '#/shared/api/core/http/httpRead';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { tradeOwnLine } from '#/shared/api/core/socket/SocketLine';
import type { CurrencyCache } from '../core/currencyCache';
import { currencyListQuery } from '../core/currencyListQuery';
import { balanceSnapshotMake } from './balanceSnapshot';
import { type BalanceSpot, type BalanceSpotChanges, balanceSpotApply } from './balanceSpot';
import { balanceSpotListen } from './balanceSpotListen';
import { balancesMap } from './balancesMap';

/** The spot trading balance of every currency, kept current by the trade socket. */
export function balanceSpotQuery(): QueryConfig<BalanceSpot> {
  return queryConfigRealtimeMake<BalanceSpot>({
    queryKey: queryKeyMake(balanceSpotQuery),
    queryFn: async (context) => {
      const scope = apiScopeFromQuery(context);
      const snapshot = balanceSnapshotMake(() => void queryInvalidate(balanceSpotQuery()));
      let changes: BalanceSpotChanges | undefined;
      /** Known once the snapshot is there; until then changes are kept. */
      let currencies: CurrencyCache | undefined;
      // Empties `changes` as it takes them, so no change is applied twice.
      const changesApply = (balances: BalanceSpot, known: CurrencyCache) => {
        const taken = changes;
        changes = undefined;
        return balanceSpotApply(balances, taken, known);
      };

      const unsubscribe = balanceSpotListen({
        onMessage: (pushed) => {
          // Merged by trade ticker: the newest entry of a currency wins, and those of other
          // currencies stay.
          changes = { ...changes, ...pushed };
        },
        onCommit: () => {
          const known = currencies;
          // Before the snapshot there is nothing to lay changes over, so they stay where they are.
          if (known) queryUpdate(balanceSpotQuery(), (balances) => changesApply(balances, known));
        },
        onGap: () => {
          // The snapshot that follows is newer than these and would be overwritten by them.
          changes = undefined;
          snapshot.onGap();
        },
      });

      try {
        const [balances, known] = await snapshot.load(() =>
          Promise.all([balanceSpotFetch(scope), queryDependsOn(currencyListQuery(), { scope })]),
        );
        // No await separates this from the return, so no commit can come in between.
        currencies = known;
        return { data: changesApply(balances, known), unsubscribe };
      } catch (error) {
        // A failed load returns no `unsubscribe`, so the listener has to be removed here.
        unsubscribe();
        throw error;
      }
    },
    fedBy: [tradeOwnLine],
    canAsk: true,
    meta: { holdings: 'balance' },
  });
}

type Answer = Record<
  string,
  { availableAmount: string; inOrderAmount: string; totalAmount: string }
>;

async function balanceSpotFetch(scope: ApiScope): Promise<BalanceSpot> {
  const data = await httpRead<Answer>(scope, '/v2/balances/spot');
  const whole = recordsByTickerWhole(data, ['availableAmount', 'inOrderAmount', 'totalAmount']);
  return balancesMap(whole, ({ availableAmount, inOrderAmount, totalAmount }) => ({
    available: availableAmount,
    freeze: inOrderAmount,
    total: totalAmount,
  }));
}
