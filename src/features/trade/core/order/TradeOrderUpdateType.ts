import type { EnumValue } from '#/shared/other/core/EnumValue';

/** What became of an order: placed, changed, finished. */
export const TradeOrderUpdateType = {
  Put: 1,
  Update: 2,
  Finish: 3,
} as const;
export type TradeOrderUpdateType = EnumValue<typeof TradeOrderUpdateType>;
