/*
 * Derives a filtered list of open orders from the cached whole list instead of loading it
 * separately. The feed first waits for the whole list, then subscribes to updates, and only then
 * copies the matching orders, so that nothing falls in between. If the whole list is just a total,
 * the feed asks for the total of the filter's market. A separate subscription keeps the whole list
 * in use and has the filtered one derived again after a reload.
 */
import type { MarketCache } from '#/features/markets/core/market/marketCache';
import { queryRetriesSpent } from '#/shared/api/core/query/queryClient';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import type { QueryRealtimeAnswer } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { queryGet, queryGetState } from '#/shared/api/core/query/queryGet';
import { queryInvalidateLive } from '#/shared/api/core/query/queryInvalidate';
import { querySubscribe } from '#/shared/api/core/query/querySubscribe';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { socketTradeExecute } from '#/shared/api/core/socketTrade/socketTradeExecute';
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import { dateToSeconds } from '#/shared/time/date';
import { timeGet } from '#/shared/time/timeGet';
import type { TradeOrderUpdate } from '../order/TradeOrder';
import { TradeOrderUpdateType } from '../order/tradeOrderEnums';
import {
  type TradeOrderCache,
  type TradeOrderCacheList,
  TradeOrderCacheOnlyTotalError,
  TradeOrderCacheTag,
  tradeOrderCacheDataIntoIndices,
  tradeOrderCacheDataIterate,
} from './TradeOrderCache';
import {
  type TradeOrderListFilter,
  TradeOrderListTpslFilter,
  tradeOrderMatchesFilter,
} from './TradeOrderListFilter';
import { tradeOrderCacheUpdateAll } from './tradeOrderCacheUpdate';
import { tradeOrderQuery } from './tradeOrderListFetch';
import { tradeOrderListResyncSubscribe } from './tradeOrderListResync';
import { tradeOrdersSub } from './tradeOrdersSub';

type Lists = {
  /** The filtered list. */
  config: QueryConfig<TradeOrderCache>;
  /** The list of all open orders. */
  whole: QueryConfig<TradeOrderCache>;
};

/** Holds the whole list while the filtered one is in use, and derives that again after a reload. */
export function tradeOrderListFilteredKeep({ config, whole }: Lists): () => void {
  // Not enabled, this subscription holds the whole list without starting a load; the feed does
  // that through wholeListLoad.
  const release = querySubscribe(whole, { enabled: false });
  const forget = tradeOrderListResyncSubscribe(() => void queryInvalidateLive(config));
  return () => {
    release();
    forget();
  };
}

async function wholeListLoad(whole: QueryConfig<TradeOrderCache>): Promise<void> {
  const state = queryGetState(whole);
  // While it is being read again, or after that failed, what it holds is old.
  const isOld = state?.fetchStatus === 'fetching' || state?.status === 'error';
  try {
    // Joining a fetch already under way spares a second request; a list that is neither being read
    // nor failed is taken as it is.
    await (isOld ? queryFetch(whole, { canJoin: true }) : queryEnsure(whole));
  } catch (error) {
    queryRetriesSpent(error as Error);
    throw error;
  }
}

function filtered(
  { data, lastPutTime }: TradeOrderCacheList,
  filter: TradeOrderListFilter,
): TradeOrderCacheList {
  const kept = [...tradeOrderCacheDataIterate(data)].filter((order) =>
    tradeOrderMatchesFilter(order, filter),
  );
  // The indices are made anew, since positions in the whole list do not fit the shorter one.
  const indices = tradeOrderCacheDataIntoIndices(kept);
  return { tag: TradeOrderCacheTag.List, data: kept, indices, lastPutTime };
}

async function totalAsk({
  market,
  positionSide,
  tpsl,
}: TradeOrderListFilter): Promise<TradeOrderCache> {
  // The request can name a market but neither a position side nor a kind of guard, so a total for
  // those cannot be had.
  if (positionSide || tpsl) throw new TradeOrderCacheOnlyTotalError();
  const lastPutTime = dateToSeconds(await timeGet());
  // One record is enough, because the page tells the total whatever its limit.
  const { total } = await socketTradeExecute<{ total: number }>(
    tradeOrderQuery({ market, offset: 0, limit: 1 }),
  );
  return { tag: TradeOrderCacheTag.Total, total: Number(total), lastPutTime };
}

/** What guards a whole position guards only a part of it once the position has grown. */
function canMove({ tpsl }: TradeOrderListFilter, [type]: TradeOrderUpdate): boolean {
  return tpsl === TradeOrderListTpslFilter.OnlyPositionTpsl && type === TradeOrderUpdateType.Update;
}

/**
 * A cache that is missing or holds a bare total counts as not holding the order.
 */
function isHeld(config: QueryConfig<TradeOrderCache>, { id }: TradeOrderUpdate[1]): boolean {
  const cache = queryGet(config);
  return cache?.tag === TradeOrderCacheTag.List && cache.indices.has(id);
}

/** Takes its orders from the whole list, then the same updates as that one. */
export async function tradeOrderListFilteredFeed({
  config,
  filter,
  markets,
  whole,
}: Lists & {
  filter: TradeOrderListFilter;
  markets: MarketCache;
}): Promise<QueryRealtimeAnswer<TradeOrderCache>> {
  await wholeListLoad(whole);

  let updates: TradeOrderUpdate[] = [];
  let hasMoved = false;
  const unsubscribe = socketTradeSubscribe(tradeOrdersSub, {
    params: filter.market ? [filter.market] : [],
    onMessage: (update) => {
      const isMeant = tradeOrderMatchesFilter(update[1], filter);
      if (isMeant) updates.push(update);
      // A guard that turns from whole to partial no longer matches but is still held, so false
      // differs from true and the list has to be derived again. The same goes for its return, with
      // true against false.
      hasMoved ||= isMeant !== isHeld(config, update[1]) && canMove(filter, update);
    },
    onCommit: () => {
      // The batch is taken and the collection emptied first, so updates that come later belong to
      // the next commit.
      const taken = updates;
      updates = [];
      // Deriving again replaces the batch: the update that takes an order out does not match the
      // filter, so it is not in the batch.
      if (hasMoved) {
        hasMoved = false;
        void queryInvalidateLive(config);
      } else if (taken.length > 0 && queryGetState(config)?.status !== 'error') {
        queryUpdate(config, (cache) => tradeOrderCacheUpdateAll(cache, taken, markets));
      }
    },
    // Updates collected before a new connection belong to the state before it, and are not applied
    // on top of what comes after.
    onConnect: () => {
      updates = [];
    },
  });
  try {
    // What the whole list was sent before this moment must be in it, since it won't come again.
    tradeOrdersSub.onCommit();
    // Nothing is awaited between subscribing and this read, so no update can slip in between the
    // two.
    const orders = queryGet(whole);
    if (orders?.tag === TradeOrderCacheTag.List) {
      return { data: filtered(orders, filter), unsubscribe };
    }
    const data = await totalAsk(filter);
    // The answer came over the same connection as the updates before it.
    updates = [];
    return { data, unsubscribe };
  } catch (error) {
    // On success the caller gets the unsubscribe function; after a failure nobody else would hold
    // it.
    unsubscribe();
    throw error;
  }
}
