/*
 * Defines the sides an order form can have, converts them to and from the side of a trade, and
 * makes their labels. Buy and Sell map to a trade side and have labels; Open and Close give
 * undefined for both.
 */
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { Side } from '../Side';

/** The side chosen in an order form; in hedge mode positions are opened and closed. */
export const TradeFormSide = {
  Buy: 'buy',
  Sell: 'sell',
  Open: 'open',
  Close: 'close',
} as const;
export type TradeFormSide = EnumValue<typeof TradeFormSide>;

export function tradeFormSideIsSimple(
  side: TradeFormSide,
): side is typeof TradeFormSide.Buy | typeof TradeFormSide.Sell {
  return side === TradeFormSide.Buy || side === TradeFormSide.Sell;
}

export function tradeFormSideIsHedge(
  side: TradeFormSide,
): side is typeof TradeFormSide.Open | typeof TradeFormSide.Close {
  return side === TradeFormSide.Open || side === TradeFormSide.Close;
}

/**
 * Everything but Buy becomes Buy, so only Buy and Sell swap with each other.
 */
export function tradeFormSideFlip(side: TradeFormSide): TradeFormSide {
  return side === TradeFormSide.Buy ? TradeFormSide.Sell : TradeFormSide.Buy;
}

/**
 * Open and Close alone don't say whether to buy or sell, so callers must handle undefined.
 */
export function tradeFormSideIntoTrade(side: TradeFormSide): Side | undefined {
  if (side === TradeFormSide.Buy) return Side.Buy;
  return side === TradeFormSide.Sell ? Side.Sell : undefined;
}

export function tradeFormSideFromTrade(
  side: Side,
): typeof TradeFormSide.Buy | typeof TradeFormSide.Sell {
  return side === Side.Buy ? TradeFormSide.Buy : TradeFormSide.Sell;
}

/**
 * Picks the last part of the label key: Buy stays "buy" on spot and becomes "long" in any other
 * mode.
 */
function sideWord(side: TradeFormSide, mode: TradeMode) {
  if (!tradeFormSideIsSimple(side)) return undefined;
  if (mode === TradeMode.Spot) return side;
  return side === TradeFormSide.Buy ? 'long' : 'short';
}

export function tradeFormSideLabel(side: TradeFormSide, mode: TradeMode): string | undefined {
  const word = sideWord(side, mode);
  // Without a word no text is looked up, and the undefined is passed on.
  return word && t(`trade.form.${word}`);
}

export function tradeFormSideConfirmLabel(
  side: TradeFormSide,
  mode: TradeMode,
  ticker: string,
): string | undefined {
  const word = sideWord(side, mode);
  return word && t(`trade.form.confirm.${word}`, { ticker });
}
