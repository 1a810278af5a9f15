import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The type of an order, no matter whether it trades on margin. */
export const TradeOrderType = {
  Limit: 'limit',
  Market: 'market',
  MarketStock: 'market_stock',
  Normalization: 'normalization',
  Oco: 'oco',
  StopLimit: 'stop_limit',
  StopMarket: 'stop_market',
} as const;
export type TradeOrderType = EnumValue<typeof TradeOrderType>;
