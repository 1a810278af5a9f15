import type { EnumValue } from '#/shared/other/core/EnumValue';

/** Error codes of the trade API. */
export const TradeErrorCode = {
  /** The amount is below the market's minimum. */
  MinAmount: 11,
  /** The price lies on the side where the position would be closed at once. */
  TakeProfitSide: 105,
  StopLossSide: 106,
} as const;
export type TradeErrorCode = EnumValue<typeof TradeErrorCode>;
