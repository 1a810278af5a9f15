import type { EnumValue } from '#/shared/other/core/EnumValue';

/** Which side of the account's position mode an order or a position belongs to. */
export const TradePositionSide = {
  OneWay: 'one_way',
  HedgeLong: 'hedge_long',
  HedgeShort: 'hedge_short',
} as const;
export type TradePositionSide = EnumValue<typeof TradePositionSide>;

export function tradePositionSideIsHedge(side: TradePositionSide | null | undefined): boolean {
  return side === TradePositionSide.HedgeLong || side === TradePositionSide.HedgeShort;
}
