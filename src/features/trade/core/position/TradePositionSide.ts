import type { PositionSide } from '#/shared/api/core/answers/positionSides';

/** Which side of the account's position mode an order or a position belongs to. */
export const TradePositionSide = {
  OneWay: 'one_way',
  HedgeLong: 'hedge_long',
  HedgeShort: 'hedge_short',
} as const satisfies Record<string, PositionSide>;
export type TradePositionSide = PositionSide;

export function tradePositionSideIsHedge(side: TradePositionSide | null | undefined): boolean {
  return side === TradePositionSide.HedgeLong || side === TradePositionSide.HedgeShort;
}
