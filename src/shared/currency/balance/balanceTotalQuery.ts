/*
 * Joins an HTTP snapshot of balances with three socket streams into one cached record by ticker.
 * The feed subscribes before the request goes out, so what is pushed meanwhile waits in `changes`
 * and `start` lays it over the snapshot. From then on each commit drains the same buffer into the
 * cached value. Gaps and most reconnections aren't patched but ask for a new snapshot. `stop` ends
 * the subscriptions, on a failed load or through `unsubscribe`.
 */
import { recordsByTickerWhole } from '#/shared/api/core/answers/recordsWhole';
import { type ApiScope, apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { BALANCES_PATH } from '#/shared/api/core/http/startReadPaths';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { QUERY_MINUTE } from '#/shared/api/core/query/queryDefaults';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { eventLine, tradeOwnLine } from '#/shared/api/core/socket/SocketLine';
import { socketBackSubscribe } from '#/shared/api/core/socketEvent/socketBack';
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import { endAll } from '#/shared/other/core/endAll';
import type { CurrencyCache } from '../core/currencyCache';
import { currencyListQuery } from '../core/currencyListQuery';
import { balanceAmountCut, balanceLockedCut } from './balanceAmount';
import { balanceCollateralSub } from './balanceCollateralSub';
import { balanceSnapshotMake } from './balanceSnapshot';
import { balanceSpotListen } from './balanceSpotListen';
import { balancesMap } from './balancesMap';
import { type BalanceTotal, type BalanceTotalChanges, balanceTotalApply } from './balanceTotal';
import { balanceUpdateSub } from './balanceUpdateSub';

/** Every currency over all wallets, kept current by both sockets. */
export function balanceTotalQuery(): QueryConfig<BalanceTotal> {
  return queryConfigRealtimeMake<BalanceTotal>({
    queryKey: queryKeyMake(balanceTotalQuery),
    queryFn: async (context) => {
      const scope = apiScopeFromQuery(context);
      // The callback invalidates this very query; the feed gets `onGap` and not the callback, so
      // the snapshot stands between a gap and the reload.
      const snapshot = balanceSnapshotMake(() => void queryInvalidate(balanceTotalQuery()));
      // Must come before the request: a change pushed while the answer is on its way would
      // otherwise be missed.
      const feed = balanceTotalFeed(snapshot.onGap);
      try {
        const [balances, currencies] = await snapshot.load(() =>
          Promise.all([balanceTotalFetch(scope), queryDependsOn(currencyListQuery(), { scope })]),
        );
        return { data: feed.start(balances, currencies), unsubscribe: feed.stop };
      } catch (error) {
        // A failed load hands over no `unsubscribe`, so the subscriptions made above would outlive
        // it.
        feed.stop();
        throw error;
      }
    },
    fedBy: [eventLine, tradeOwnLine],
    canAsk: true,
    meta: { holdings: 'balance' },
    // What bots earn reaches no stream.
    refetchInterval: QUERY_MINUTE,
  });
}

/** Keeps what the streams push, first until the snapshot is there and then until each commit. */
function balanceTotalFeed(reload: () => void) {
  // Shared by the three streams, each with its own way to gather: events pile up in order, spot is
  // merged by ticker, collateral is replaced whole.
  let changes: BalanceTotalChanges = { events: [] };
  // Undefined until `start`, which makes it the sign that there is a snapshot to change.
  let currencies: CurrencyCache | undefined;

  const changesApply = (balances: BalanceTotal, known: CurrencyCache) => {
    // Swapped out before use, so each change is applied once and later ones land in a new object.
    const taken = changes;
    changes = { events: [] };
    return balanceTotalApply(balances, taken, known);
  };
  const onCommit = () => {
    const known = currencies;
    // Before `start` the buffer stays as it is, and `start` takes what has gathered.
    if (known) queryUpdate(balanceTotalQuery(), (balances) => changesApply(balances, known));
  };

  const removers = [
    socketBackSubscribe(balanceUpdateSub, {
      onMessage: (event) => {
        changes.events.push(event);
      },
      onCommit: () => {
        onCommit();
        // No stream tells what bots hold, and what the main balance gained or lost may be theirs.
        reload();
      },
      onConnect: () => {
        // The first connection, too, comes after changes that it doesn't tell of.
        changes.events = [];
        reload();
      },
    }),
    balanceSpotListen({
      onMessage: (pushed) => {
        // The later push wins for a ticker: BTC 1, then BTC 2 with ETH 3, leaves BTC 2 and ETH 3.
        changes.spot = { ...changes.spot, ...pushed };
      },
      onCommit,
      onGap: () => {
        changes.spot = undefined;
        reload();
      },
    }),
    socketTradeSubscribe(balanceCollateralSub, {
      params: {},
      onMessage: (records) => {
        changes.collateral = records;
      },
      onCommit,
      onConnect: () => {
        // Drops only what isn't committed; unlike the other two streams, this one asks for no
        // reload.
        changes.collateral = undefined;
      },
    }),
  ];

  return {
    start: (balances: BalanceTotal, known: CurrencyCache) => {
      currencies = known;
      return changesApply(balances, known);
    },
    stop: endAll(removers),
  };
}

type AnswerEntry = {
  bots: string | null;
  staking: string;
  hold?: string;
  locked?: string;
  main: string;
  margin: string;
  pendingDepositAmount?: string;
  spot: string;
  total: string;
};

async function balanceTotalFetch(scope: ApiScope): Promise<BalanceTotal> {
  const data = await httpRead<Record<string, AnswerEntry>>(scope, BALANCES_PATH);
  // These two get no fallback below, while a missing `margin`, `spot` or `staking` becomes '0'.
  const whole = recordsByTickerWhole(data, ['main', 'total']);
  return balancesMap(whole, (entry) => ({
    bots: entry.bots ?? null,
    earn: entry.staking ?? '0',
    hold: entry.hold,
    locked: balanceLockedCut(entry.locked),
    main: balanceAmountCut(entry.main),
    margin: entry.margin ?? '0',
    pendingDeposit: entry.pendingDepositAmount
      ? balanceAmountCut(entry.pendingDepositAmount)
      : undefined,
    spot: entry.spot ?? '0',
    total: balanceAmountCut(entry.total),
  }));
}
