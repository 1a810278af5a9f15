import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The types of `TradeOrderTypeTrade` in words, as lists of the HTTP API write them. */
export const TradeOrderApiType = {
  Limit: 'limit',
  Market: 'market',
  StopLimit: 'stop limit',
  StopMarket: 'stop market',
  MarginLimit: 'margin limit',
  MarginMarket: 'margin market',
  MarginStopLimit: 'margin stop limit',
  MarginStopMarket: 'margin stop market',
  Normalization: 'normalization',
  StockMarket: 'stock market',
} as const;
export type TradeOrderApiType = EnumValue<typeof TradeOrderApiType>;
