import type { EnumValue } from '#/shared/other/core/EnumValue';

/** Which sides of the order book are shown. */
export const TradeDepthStyle = {
  Both: 'both',
  BuyOnly: 'buyOnly',
  SellOnly: 'sellOnly',
} as const;
export type TradeDepthStyle = EnumValue<typeof TradeDepthStyle>;
