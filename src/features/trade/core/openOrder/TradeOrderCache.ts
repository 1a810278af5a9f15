import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { TradeOrder } from '../order/TradeOrder';

export const TradeOrderCacheTag = {
  List: 'list',
  /** The server refused to give the orders; only their number is known. */
  Total: 'total',
} as const;
export type TradeOrderCacheTag = EnumValue<typeof TradeOrderCacheTag>;

/** A finished order leaves an empty slot, so that the other slots keep their numbers. */
export type TradeOrderCacheData = readonly (TradeOrder | null)[];

export type TradeOrderCacheList = {
  tag: typeof TradeOrderCacheTag.List;
  /** The oldest order first. */
  data: TradeOrderCacheData;
  /** The slots of the orders in `data`, by id. */
  indices: ReadonlyMap<TradeOrder['id'], number>;
  /** The newest order was created then, in seconds. */
  lastPutTime: number;
};

type TradeOrderCacheTotal = {
  tag: typeof TradeOrderCacheTag.Total;
  total: number;
  lastPutTime: number;
};

export type TradeOrderCache = TradeOrderCacheList | TradeOrderCacheTotal;

export function* tradeOrderCacheDataIterate(
  data: TradeOrderCacheData,
  { reverse = false }: { reverse?: boolean } = {},
): Generator<TradeOrder, void> {
  for (let turn = 0; turn < data.length; turn += 1) {
    const order = data[reverse ? data.length - 1 - turn : turn];
    if (order) yield order;
  }
}

export function tradeOrderCacheDataIntoIndices(
  data: TradeOrderCacheData,
): Map<TradeOrder['id'], number> {
  const indices = new Map<TradeOrder['id'], number>();
  data.forEach((order, index) => {
    if (order) indices.set(order.id, index);
  });
  return indices;
}

export function tradeOrderCacheCount(cache: TradeOrderCache): number {
  return cache.tag === TradeOrderCacheTag.List ? cache.indices.size : cache.total;
}

/** The orders were asked for, and there is only their number. */
export class TradeOrderCacheOnlyTotalError extends Error {
  override readonly name = 'TradeOrderCacheOnlyTotalError';

  constructor() {
    super('Trade order cache contains only total count, no data.');
  }
}
