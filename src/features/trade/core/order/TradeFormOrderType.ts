/*
 * Holds the form kinds as constant strings and derives from them a union type of the same name.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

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
