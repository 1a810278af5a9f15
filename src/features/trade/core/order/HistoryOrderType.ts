import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The order types of the history; also the ends of the keys "global.orderType.…". */
export const HistoryOrderType = {
  Limit: 'limit',
  Market: 'market',
  MarketStock: 'stock_market',
  Normalization: 'normalization',
  StopLimit: 'stop_limit',
  StopMarket: 'stop_market',
  MarginLimit: 'margin_limit',
  MarginMarket: 'margin_market',
  MarginStopLimit: 'margin_stop_limit',
  MarginStopMarket: 'margin_trigger_market',
} as const;
export type HistoryOrderType = EnumValue<typeof HistoryOrderType>;
