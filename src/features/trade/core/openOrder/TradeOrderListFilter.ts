/*
 * Decides whether an open order belongs in a list narrowed by market, position side and kind of
 * take-profit or stop-loss order. The conditions are joined, and one that isn't set lets every
 * order through.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { TradeOrderSocket } from '../order/TradeOrder';
import { tradeOrderIsPositionTpsl, tradeOrderIsTpsl } from '../order/tradeOrderTpsl';
import { tradeOrderPositionSide } from '../order/tradeOrderValues';
import type { TradePositionSide } from '../position/TradePositionSide';

/** Which take-profit and stop-loss orders a list holds. */
export const TradeOrderListTpslFilter = {
  /** Only those that guard a whole position. */
  OnlyPositionTpsl: 'onlyPositionTpsl',
  OnlyTpsl: 'onlyTpsl',
  RemoveTpsl: 'removeTpsl',
} as const;
export type TradeOrderListTpslFilter = EnumValue<typeof TradeOrderListTpslFilter>;

export type TradeOrderListFilter = {
  /** The market's name on the trade socket. */
  market?: string;
  positionSide?: TradePositionSide;
  tpsl?: TradeOrderListTpslFilter;
};

/**
 * Uses the same truth tests as the matching below, so a filter that is empty here matches every
 * order there.
 */
export function tradeOrderListFilterIsEmpty({
  market,
  positionSide,
  tpsl,
}: TradeOrderListFilter): boolean {
  return !market && !positionSide && !tpsl;
}

export function tradeOrderMatchesFilter(
  order: TradeOrderSocket,
  { market, positionSide, tpsl }: TradeOrderListFilter,
): boolean {
  if (market && market !== order.market) return false;
  // The side is derived from the order by `tradeOrderPositionSide`, not compared with the order's
  // own side.
  if (positionSide && positionSide !== tradeOrderPositionSide(order)) return false;
  switch (tpsl) {
    case TradeOrderListTpslFilter.OnlyPositionTpsl:
      return tradeOrderIsPositionTpsl(order);
    case TradeOrderListTpslFilter.OnlyTpsl:
      return tradeOrderIsTpsl(order);
    case TradeOrderListTpslFilter.RemoveTpsl:
      return !tradeOrderIsTpsl(order);
    // Reached when no such filter is set; market and side have already matched.
    default:
      return true;
  }
}
