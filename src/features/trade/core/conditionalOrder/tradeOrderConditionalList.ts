/*
 * Builds the list of conditional orders from loaded pages and works out its next state for each
 * message of the socket. Records from the exchange are converted with the market's data, then kept
 * in two groups: the user's own and the pairs that guard a position. Updates never change a list
 * in place. They return the same object where nothing applies, so callers can tell by identity
 * whether anything changed. The remaining functions look up, filter and compare records by the
 * orders within them.
 */
import {
  type MarketCache,
  marketCacheGetMetaTrade,
} from '#/features/markets/core/market/marketCache';
import {
  arrayEntryAdd,
  arrayEntryRemove,
  arrayEntryReplace,
} from '#/shared/api/core/query/arrayEntry';
import type {
  TradeConditionalOrder,
  TradeConditionalOrderSocket,
} from '../order/TradeConditionalOrder';
import type { TradeOrder, TradeOrderUpdate } from '../order/TradeOrder';
import { TradeOrderConditionalType, TradeOrderUpdateType } from '../order/tradeOrderEnums';
import {
  tradeOrderConditionalFromTrade,
  tradeOrderConditionalInner,
  tradeOrderFromTrade,
} from '../order/tradeOrderFromTrade';
import { tradeOrderConditionalIsTpsl } from '../order/tradeOrderTpsl';
import { tradeOrderTypeIsStop } from '../order/tradeOrderTypes';
import type { TradePositionSide } from '../position/TradePositionSide';
import type { TradeConditionalOrderUpdate } from './tradeOrderConditionalSubs';

export type TradeOrderConditionalList = {
  /** The user's own conditional orders, those added later first. */
  conditional: TradeConditionalOrder[];
  /** Pairs that take the profit and stop the loss of a position. */
  tpsl: TradeConditionalOrder[];
  /**
   * The length of both groups together. Whatever adds or removes records has to go through
   * listMake, or this goes stale.
   */
  total: number;
};

/**
 * A field that is left out lets every record pass.
 */
export type TradeOrderConditionalFilter = {
  /** The market's name in the app. */
  market?: string;
  positionSide?: TradePositionSide;
};

function listMake(
  conditional: TradeConditionalOrder[],
  tpsl: TradeConditionalOrder[],
): TradeOrderConditionalList {
  return { conditional, tpsl, total: conditional.length + tpsl.length };
}

function convert(record: TradeConditionalOrderSocket, markets: MarketCache): TradeConditionalOrder {
  // The market is read from an order inside the record, so a record without any order must not get
  // here.
  const { market } = tradeOrderConditionalInner(record);
  return tradeOrderConditionalFromTrade(record, marketCacheGetMetaTrade(markets, market));
}

/** The pages can hold a record twice. */
export function tradeOrderConditionalListMake(
  pages: TradeConditionalOrderSocket[][],
  markets: MarketCache,
): TradeOrderConditionalList {
  // Drops records in which no order is found, since convert couldn't read a market from them.
  const sent = pages.flat().filter(tradeOrderConditionalInner);
  // A repeated record keeps its first place but takes the content that was sent last.
  const byId = new Map(sent.map((record) => [recordKey(record), record]));
  const records = [...byId.values()].map((record) => convert(record, markets));
  return listMake(
    records.filter((record) => !tradeOrderConditionalIsTpsl(record)),
    records.filter(tradeOrderConditionalIsTpsl),
  );
}

/** Pairs and single orders are numbered apart. */
function recordKey({ id, type }: Pick<TradeConditionalOrder, 'id' | 'type'>): string {
  // Without the type, single order 1 and pair 1 would replace each other; here they are oto-1 and
  // oco-1.
  return `${type}-${id}`;
}

/**
 * Finish removes the record, a held one is replaced whatever the other type, and an unknown one is
 * added only by Put. An Update for a record that isn't held is ignored.
 */
function recordsUpdate(
  records: TradeConditionalOrder[],
  [type, record]: TradeConditionalOrderUpdate,
  markets: MarketCache,
): TradeConditionalOrder[] {
  const isSame = (held: TradeConditionalOrder) => recordKey(held) === recordKey(record);
  if (type === TradeOrderUpdateType.Finish) return arrayEntryRemove(records, isSame);

  // Looked up before the type is tested, so a Put for a record that the loaded pages already
  // brought doesn't list it twice.
  const held = records.find(isSame);
  if (held) return arrayEntryReplace(records, isSame, convert(record, markets));
  return type === TradeOrderUpdateType.Put
    ? arrayEntryAdd(records, convert(record, markets))
    : records;
}

/** An order that triggers another one was added, changed or ended. */
export function tradeOrderConditionalCacheUpdateOto(
  list: TradeOrderConditionalList,
  update: TradeConditionalOrderUpdate,
  markets: MarketCache,
): TradeOrderConditionalList {
  const conditional = recordsUpdate(list.conditional, update, markets);
  // The same array means that nothing changed, and then the whole list is kept as it is.
  return conditional === list.conditional ? list : listMake(conditional, list.tpsl);
}

/** A pair was added, changed or ended. */
export function tradeOrderConditionalCacheUpdateOco(
  list: TradeOrderConditionalList,
  update: TradeConditionalOrderUpdate,
  markets: MarketCache,
): TradeOrderConditionalList {
  // Only pairs of a position have their own group. Other pairs are kept among the user's own
  // orders, where the update for single orders serves them as well.
  if (!tradeOrderConditionalIsTpsl(update[1])) {
    return tradeOrderConditionalCacheUpdateOto(list, update, markets);
  }
  const tpsl = recordsUpdate(list.tpsl, update, markets);
  return tpsl === list.tpsl ? list : listMake(list.conditional, tpsl);
}

/** An order changed, which may be part of a record. */
export function tradeOrderConditionalCacheUpdate(
  list: TradeOrderConditionalList,
  [type, order]: TradeOrderUpdate,
  markets: MarketCache,
): TradeOrderConditionalList {
  // Orders that are placed or end are left to the streams of the records, which add and remove
  // whole records.
  if (type !== TradeOrderUpdateType.Update) return list;
  const holds = (record: TradeConditionalOrder) =>
    tradeOrderConditionalLegs(record).some(({ id }) => id === order.id);
  // Most order messages could concern no record at all; leaving here spares the conversion and
  // keeps the list's identity.
  if (!list.conditional.some(holds) && !list.tpsl.some(holds)) return list;

  const fresh = tradeOrderFromTrade(order, marketCacheGetMetaTrade(markets, order.market));
  const refresh = (record: TradeConditionalOrder): TradeConditionalOrder => {
    if (record.type === TradeOrderConditionalType.Oto) return { ...record, trigger_order: fresh };
    // Refresh only runs on records that hold the order, so if it isn't the take profit it must be
    // the stop loss. For pair 2 with orders 20 and 21, a fill of 21 leaves the take profit alone.
    return record.take_profit?.id === fresh.id
      ? { ...record, take_profit: fresh }
      : { ...record, stop_loss: fresh };
  };
  // Records are replaced one for one, so the total stays right without listMake.
  return {
    ...list,
    conditional: arrayEntryReplace(list.conditional, holds, refresh),
    tpsl: arrayEntryReplace(list.tpsl, holds, refresh),
  };
}

/** The orders of a record; one that was dropped isn't there. */
export function tradeOrderConditionalLegs(record: TradeConditionalOrder): TradeOrder[] {
  const legs =
    record.type === TradeOrderConditionalType.Oco
      ? [record.take_profit, record.stop_loss]
      : [record.trigger_order];
  // The order left in a pair moves to the front, so a place in this array doesn't tell a take
  // profit from a stop loss.
  return legs.filter(Boolean);
}

/**
 * Those of whose orders the open orders name none: some exchanges list the orders of a pair, or one that
 * triggers others, only here.
 */
export function tradeOrderConditionalUnlisted(
  list: TradeOrderConditionalList | undefined,
  orders: Iterable<Pick<TradeOrder, 'id'>>,
): TradeConditionalOrder[] {
  if (!list?.total) return [];
  // A set keeps the check of each record quick, however many open orders there are.
  const ids = new Set(Array.from(orders, ({ id }) => id));
  return [...list.conditional, ...list.tpsl].filter(
    (record) => !tradeOrderConditionalLegs(record).some(({ id }) => ids.has(id)),
  );
}

/** Whether it is one order alone, or both wait for a price, as those that close a position do. */
export function tradeOrderConditionalIsGuard(record: TradeConditionalOrder): boolean {
  const isPair = record.type === TradeOrderConditionalType.Oco;
  // If there is a second order, there is a first one too, which makes the assertion below hold.
  // With one order left its type isn't looked at, and with two only that of the first is.
  const [first, second] = tradeOrderConditionalLegs(record);
  return isPair && (!second || tradeOrderTypeIsStop(first!.type));
}

/**
 * Takes the id of an order, not of a record: a pair 2 made of orders 20 and 21 is found by 20 or
 * 21.
 */
export function tradeOrderConditionalListHas(
  { conditional, tpsl }: TradeOrderConditionalList,
  id: TradeOrder['id'],
): boolean {
  return [...conditional, ...tpsl].some((record) =>
    tradeOrderConditionalLegs(record).some((order) => order.id === id),
  );
}

export function tradeOrderConditionalListFilter(
  { conditional, tpsl }: TradeOrderConditionalList,
  { market, positionSide }: TradeOrderConditionalFilter,
): TradeOrderConditionalList {
  const passes = (record: TradeConditionalOrder) => {
    // One order speaks for the whole record. Its converted form carries the app's market name, so
    // the name on the trade socket wouldn't match.
    const inner = tradeOrderConditionalInner(record);
    return (
      (!positionSide || inner.position_side === positionSide) &&
      (!market || inner.marketName === market)
    );
  };
  // The total is counted anew and covers only the records that passed.
  return listMake(conditional.filter(passes), tpsl.filter(passes));
}
