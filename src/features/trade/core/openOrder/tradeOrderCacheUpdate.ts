/*
 * Builds the cache of open orders from fetched pages and applies socket updates to it. A list
 * keeps orders in slots with an index by id; a cache that knows only the total just counts.
 * Updates of one batch share a transaction, so the list is copied once at most, and an update
 * without effect returns the cache it was given.
 */
import {
  type MarketCache,
  marketCacheGetMetaTrade,
} from '#/features/markets/core/market/marketCache';
import { type ListTransaction, listTransactionMake } from '#/shared/api/core/query/listEntry';
import type { TradeOrder, TradeOrderSocket, TradeOrderUpdate } from '../order/TradeOrder';
import { TradeOrderUpdateType } from '../order/tradeOrderEnums';
import { tradeOrderFromTrade } from '../order/tradeOrderFromTrade';
import {
  type TradeOrderCache,
  type TradeOrderCacheList,
  TradeOrderCacheTag,
  tradeOrderCacheDataIntoIndices,
} from './TradeOrderCache';

/** Empty slots that are worth a new list. */
const HOLES_MAX = 100;

/** Of a record that is on two pages the newer version counts. */
export function tradeOrderCacheMake(
  pages: TradeOrderSocket[][],
  markets: MarketCache,
): TradeOrderCacheList {
  // A map keeps the place where an id first appeared, so a newer version replaces the order
  // without moving it. With equal `mtime` the later page wins.
  const orders = new Map<TradeOrder['id'], TradeOrder>();
  for (const order of pages.flat()) {
    const held = orders.get(order.id);
    if (!held || held.mtime <= order.mtime) {
      orders.set(
        order.id,
        tradeOrderFromTrade(order, marketCacheGetMetaTrade(markets, order.market)),
      );
    }
  }
  const data = [...orders.values()];
  // Some exchanges send the newest first.
  if (data.length > 1 && data[0]!.ctime > data.at(-1)!.ctime) data.reverse();
  return {
    tag: TradeOrderCacheTag.List,
    data,
    indices: tradeOrderCacheDataIntoIndices(data),
    lastPutTime: data.reduce((latest, { ctime }) => Math.max(latest, ctime), 0),
  };
}

type Draft = Omit<TradeOrderCacheList, 'data' | 'indices'> & {
  data: (TradeOrder | null)[];
  indices: Map<TradeOrder['id'], number>;
};

/** The first change of a transaction copies the list, the next ones change the copy. */
function draftMake(cache: TradeOrderCacheList, transaction: ListTransaction): Draft {
  // The flag says that `cache` is already this transaction's own copy. Passing an older list with
  // a used transaction would change that list in place.
  if (transaction.didUpdate) return cache as Draft;
  transaction.didUpdate = true;

  const holes = cache.data.length - cache.indices.size;
  // With 150 holes and 120 orders the list is packed; with 150 holes and 200 orders it is copied
  // as it is. Packing renumbers the slots, so the index is built anew.
  if (holes > HOLES_MAX && holes > cache.indices.size) {
    const data = cache.data.filter((order) => order !== null);
    return { ...cache, data, indices: tradeOrderCacheDataIntoIndices(data) };
  }
  return { ...cache, data: [...cache.data], indices: new Map(cache.indices) };
}

function listUpdate(
  cache: TradeOrderCacheList,
  [type, order]: TradeOrderUpdate,
  markets: MarketCache,
  transaction: ListTransaction,
): TradeOrderCacheList {
  const held = heldOrder(cache, order.id);
  if (type === TradeOrderUpdateType.Finish) {
    // An unknown order has nothing to remove, and returning the same object avoids a needless
    // copy.
    if (!held) return cache;
    const draft = draftMake(cache, transaction);
    // The slot is looked up in the draft, since making it may have moved the order. Data and index
    // change together, so that their difference in size stays the number of holes.
    draft.data[draft.indices.get(order.id)!] = null;
    draft.indices.delete(order.id);
    return draft;
  }
  // The change of an order that isn't held any more came late, and so did one older than the order.
  if (held ? held.mtime > order.mtime : type !== TradeOrderUpdateType.Put) return cache;

  const draft = draftMake(cache, transaction);
  // A held order keeps its slot; a new one goes to the end, even if there are holes, so that slot
  // order stays the order of arrival.
  const index = draft.indices.get(order.id) ?? draft.data.length;
  draft.data[index] = tradeOrderFromTrade(order, marketCacheGetMetaTrade(markets, order.market));
  draft.indices.set(order.id, index);
  draft.lastPutTime = Math.max(draft.lastPutTime, order.ctime);
  return draft;
}

/**
 * With a total alone there are no ids or times to compare, so each put adds one and each finish
 * takes one away.
 */
const TOTAL_CHANGES: Record<TradeOrderUpdateType, number> = {
  [TradeOrderUpdateType.Put]: 1,
  [TradeOrderUpdateType.Update]: 0,
  [TradeOrderUpdateType.Finish]: -1,
};

/** The list after one update; updates of one batch share a transaction. */
export function tradeOrderCacheUpdate(
  cache: TradeOrderCache,
  update: TradeOrderUpdate,
  markets: MarketCache,
  transaction: ListTransaction,
): TradeOrderCache {
  if (cache.tag === TradeOrderCacheTag.List) return listUpdate(cache, update, markets, transaction);
  // A type outside the table changes nothing. The total stops at 0, so a finish at 0 leaves 0.
  const change = TOTAL_CHANGES[update[0]] ?? 0;
  return change === 0 ? cache : { ...cache, total: Math.max(0, cache.total + change) };
}

export function tradeOrderCacheUpdateAll(
  cache: TradeOrderCache,
  updates: TradeOrderUpdate[],
  markets: MarketCache,
): TradeOrderCache {
  // Made anew for each batch, so the first effective change copies the caller's list before
  // anything is written.
  const transaction = listTransactionMake();
  return updates.reduce(
    (latest, update) => tradeOrderCacheUpdate(latest, update, markets, transaction),
    cache,
  );
}

/**
 * Gives undefined for an id that isn't indexed, which includes finished orders.
 */
function heldOrder({ data, indices }: TradeOrderCacheList, id: TradeOrder['id']) {
  const index = indices.get(id);
  return index === undefined ? undefined : data[index];
}
