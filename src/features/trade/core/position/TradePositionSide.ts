import type { EnumValue } from '#/shared/other/core/EnumValue';

/** Which side of the account's position mode an order or a position belongs to. */
export const TradePositionSide = {
  OneWay: 'one_way',
  HedgeLong: 'hedge_long',
  HedgeShort: 'hedge_short',
} as const;
export type TradePositionSide = EnumValue<typeof TradePositionSide>;

/** How the exchange spells the sides, as its positions and orders have told. */
const spelled = new Map<TradePositionSide, string>();

/** "LONG" tells of "SHORT", too. */
function hedgeWord(told: string, word: string): string {
  return told.replace(/long|short/i, (found) => {
    if (found === found.toUpperCase()) return word.toUpperCase();
    return found === found.toLowerCase() ? word : word[0]!.toUpperCase() + word.slice(1);
  });
}

/** Exchanges have words of their own for the sides. One that nobody understands stays what it is. */
export function tradePositionSideTake(told: string | null | undefined): TradePositionSide {
  if (!told) return TradePositionSide.OneWay;
  // Nothing new: records are also read again once they are the app's own.
  const own = Object.values(TradePositionSide).find((side) => side === told);
  if (own) return own;
  const found = /long|short/i.exec(told)?.[0].toLowerCase();
  if (found) {
    spelled.set(TradePositionSide.HedgeLong, hedgeWord(told, 'long'));
    spelled.set(TradePositionSide.HedgeShort, hedgeWord(told, 'short'));
    return found === 'long' ? TradePositionSide.HedgeLong : TradePositionSide.HedgeShort;
  }
  if (!/one|both|net/i.test(told)) return told as TradePositionSide;
  spelled.set(TradePositionSide.OneWay, told);
  return TradePositionSide.OneWay;
}

/** The other way: what is sent to the exchange has its own word, once that was heard. */
export function tradePositionSideReturn(side: TradePositionSide | undefined): string | undefined {
  return side && (spelled.get(side) ?? side);
}

export function tradePositionSideIsHedge(side: TradePositionSide | null | undefined): boolean {
  return side === TradePositionSide.HedgeLong || side === TradePositionSide.HedgeShort;
}
