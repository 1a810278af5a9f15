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

/** Error codes of the trade API. */
export const TradeErrorCode = {
  /** The amount is below the market's minimum. */
  MinAmount: 11,
  /** The price lies on the side where the position would be closed at once. */
  TakeProfitSide: 105,
  StopLossSide: 106,
} as const;
export type TradeErrorCode = EnumValue<typeof TradeErrorCode>;

/** Which best price an order takes: of its own side, or of the other one. */
export const TradeFormBboType = {
  Queue: 'queue',
  CounterParty: 'counterparty',
} as const;
export type TradeFormBboType = EnumValue<typeof TradeFormBboType>;

/** How a limit order may be executed. */
export const TradeFormLimitFlag = {
  Ioc: 'ioc',
  PostOnly: 'postOnly',
} as const;
export type TradeFormLimitFlag = EnumValue<typeof TradeFormLimitFlag>;

/** The kinds of order form. */
export const TradeFormOrderType = {
  LimitSimple: 'limit',
  LimitAdvanced: 'limit_advanced',
  Market: 'market',
  MultiLimit: 'multi_limit',
  Oco: 'oco',
  StopLimit: 'stop_limit',
  StopMarket: 'stop_market',
} as const;
export type TradeFormOrderType = EnumValue<typeof TradeFormOrderType>;

/** One cancels the other, or one triggers the other. */
export const TradeOrderConditionalType = {
  Oco: 'oco',
  Oto: 'oto',
} as const;
export type TradeOrderConditionalType = EnumValue<typeof TradeOrderConditionalType>;

/** The looks of an open-order list. */
export const TradeOrderDisplay = {
  Default: 'default',
  Mini: 'mini',
} as const;
export type TradeOrderDisplay = EnumValue<typeof TradeOrderDisplay>;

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

/** What became of an order: placed, changed, finished. */
export const TradeOrderUpdateType = {
  Put: 1,
  Update: 2,
  Finish: 3,
} as const;
export type TradeOrderUpdateType = EnumValue<typeof TradeOrderUpdateType>;
