import { type ApiScope, apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import type { CurrencyCache } from '../core/currencyCache';
import { currencyListQuery } from '../core/currencyListQuery';
import { type BalanceSpot, type BalanceSpotChanges, balanceSpotApply } from './balanceSpot';
import { balanceSpotSub } from './balanceSpotSub';
import { balancesMap } from './balancesMap';

/** The spot trading balance of every currency, kept current by the trade socket. */
export function balanceSpotQuery(): QueryConfig<BalanceSpot> {
  return queryConfigRealtimeMake<BalanceSpot>({
    queryKey: queryKeyMake(balanceSpotQuery),
    queryFn: async (context) => {
      const scope = apiScopeFromQuery(context);
      const feed = balanceSpotFeed(scope);
      try {
        const currencies = queryDependsOn(currencyListQuery(), { scope });
        return { data: await feed.start(currencies), unsubscribe: feed.stop };
      } catch (error) {
        feed.stop();
        throw error;
      }
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}

/**
 * Pushes tell changes only, so they are kept while a snapshot loads and laid over it. A snapshot
 * that was asked for before the stream began may miss some of them: it is loaded again.
 */
function balanceSpotFeed(scope: ApiScope) {
  let changes: BalanceSpotChanges | undefined;
  let currencies: CurrencyCache | undefined;
  let stream = 0;
  let isLoading = true;
  let isStopped = false;
  let isStreaming = false;

  const changesApply = (balances: BalanceSpot, known: CurrencyCache) => {
    const taken = changes;
    changes = undefined;
    return balanceSpotApply(balances, taken, known);
  };

  const snapshotLoad = async (): Promise<BalanceSpot> => {
    const loadedFor = stream;
    const snapshot = await balanceSpotFetch(scope);
    return loadedFor === stream || isStopped ? snapshot : snapshotLoad();
  };

  const commit = () => {
    const known = currencies;
    if (changes && known && !isLoading) {
      queryUpdate(balanceSpotQuery(), (balances) => changesApply(balances, known));
    }
  };

  const reload = async () => {
    stream += 1;
    const known = currencies;
    if (!known || isLoading) {
      return;
    }
    isLoading = true;
    try {
      const snapshot = await snapshotLoad();
      if (!isStopped) {
        queryUpdate(balanceSpotQuery(), changesApply(snapshot, known));
      }
    } catch {
      // The last balances stay; what was pushed meanwhile still holds.
    }
    isLoading = false;
    if (!isStopped) {
      commit();
    }
  };

  const unsubscribe = socketTradeSubscribe(balanceSpotSub, {
    params: {},
    onMessage: ([pushed]) => {
      changes = { ...changes, ...pushed };
    },
    onCommit: commit,
    onConnect: ({ isFirst }) => {
      changes = undefined;
      isStreaming = false;
      if (!isFirst) {
        void reload();
      }
    },
    onResult: (_request, response) => {
      if (!isStreaming && response && !response.error) {
        isStreaming = true;
        void reload();
      }
    },
  });
  isStreaming = balanceSpotSub.isSubscribed;

  return {
    start: async (currenciesLoad: Promise<CurrencyCache>) => {
      const [snapshot, known] = await Promise.all([snapshotLoad(), currenciesLoad]);
      currencies = known;
      isLoading = false;
      return changesApply(snapshot, known);
    },
    stop: () => {
      isStopped = true;
      unsubscribe();
    },
  };
}

type Answer = {
  data: Record<string, { availableAmount: string; inOrderAmount: string; totalAmount: string }>;
};

async function balanceSpotFetch(scope: ApiScope): Promise<BalanceSpot> {
  const { data } = await httpExecute<Answer>(
    { method: 'GET', url: { path: '/v2/balances/spot' } },
    { scope },
  );
  return balancesMap(data, ({ availableAmount, inOrderAmount, totalAmount }) => ({
    available: availableAmount,
    freeze: inOrderAmount,
    total: totalAmount,
  }));
}
