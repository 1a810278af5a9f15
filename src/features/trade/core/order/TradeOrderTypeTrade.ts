import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The type of an order as the trade socket numbers it. */
export const TradeOrderTypeTrade = {
  Limit: 1,
  Market: 2,
  StopLimit: 3,
  StopMarket: 4,
  MarginLimit: 7,
  MarginMarket: 8,
  MarginStopLimit: 9,
  MarginStopMarket: 10,
  Normalization: 14,
  StockMarket: 202,
} as const;
export type TradeOrderTypeTrade = EnumValue<typeof TradeOrderTypeTrade>;
