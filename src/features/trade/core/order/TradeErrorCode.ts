import type { EnumValue } from '#/shared/other/core/EnumValue';

/** Error codes of the trade API. */
export const TradeErrorCode = {
  /** The amount is below the market's minimum. */
  MinAmount: 11,
} as const;
export type TradeErrorCode = EnumValue<typeof TradeErrorCode>;
