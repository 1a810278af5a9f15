// Not used yet: for lists that tell the conditional orders of margin trading apart.
import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The kinds of conditional orders of margin trading. */
export const TradeOrderConditionalKind = {
  MarginMarketOco: 'margin_market_oco',
  MarginStopLoss: 'margin_stop_loss',
  MarginTakeProfit: 'margin_take_profit',
} as const;
export type TradeOrderConditionalKind = EnumValue<typeof TradeOrderConditionalKind>;
