/*
 * Translates between one word for what an order does and the pair of side and position side behind
 * it. PARTS answers one way, and the switch in tradeSideExtendedFromParts is its inverse written
 * out by hand, so a change to one needs the same change in the other.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { Side } from '../Side';
import { TradePositionSide } from './TradePositionSide';

/** A side together with the position that it acts on. */
export const TradeSideExtended = {
  Buy: 'buy',
  Sell: 'sell',
  OpenLong: 'openLong',
  OpenShort: 'openShort',
  CloseLong: 'closeLong',
  CloseShort: 'closeShort',
} as const;
export type TradeSideExtended = EnumValue<typeof TradeSideExtended>;

type TradeSideParts = { side: Side; positionSide: TradePositionSide };

/**
 * In hedge mode the side alone doesn't tell opening from closing: a buy opens a long position but
 * closes a short one.
 */
const PARTS: Record<TradeSideExtended, TradeSideParts> = {
  buy: { positionSide: TradePositionSide.OneWay, side: Side.Buy },
  sell: { positionSide: TradePositionSide.OneWay, side: Side.Sell },
  openLong: { positionSide: TradePositionSide.HedgeLong, side: Side.Buy },
  openShort: { positionSide: TradePositionSide.HedgeShort, side: Side.Sell },
  closeLong: { positionSide: TradePositionSide.HedgeLong, side: Side.Sell },
  closeShort: { positionSide: TradePositionSide.HedgeShort, side: Side.Buy },
};

export function tradeSideExtendedIntoParts(side: TradeSideExtended): TradeSideParts {
  return PARTS[side];
}

export function tradeSideExtendedFromParts({
  positionSide,
  side,
}: {
  positionSide?: TradePositionSide | null;
  side: Side;
}): TradeSideExtended {
  const isBuy = side === Side.Buy;
  // One-way, null and undefined all end in the default case, as a plain buy or sell.
  switch (positionSide) {
    case TradePositionSide.HedgeLong:
      return isBuy ? TradeSideExtended.OpenLong : TradeSideExtended.CloseLong;
    case TradePositionSide.HedgeShort:
      return isBuy ? TradeSideExtended.CloseShort : TradeSideExtended.OpenShort;
    default:
      return isBuy ? TradeSideExtended.Buy : TradeSideExtended.Sell;
  }
}

export function tradeSideExtendedIsBuy(side: TradeSideExtended): boolean {
  return PARTS[side].side === Side.Buy;
}

/** Whether it only closes, whatever the amount. */
export function tradeSideExtendedIsClosing(side: TradeSideExtended): boolean {
  // A plain buy or sell gives false, even where it would reduce a one-way position.
  return side === TradeSideExtended.CloseLong || side === TradeSideExtended.CloseShort;
}
