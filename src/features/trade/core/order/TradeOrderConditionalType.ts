import type { EnumValue } from '#/shared/other/core/EnumValue';

/** One cancels the other, or one triggers the other. */
export const TradeOrderConditionalType = {
  Oco: 'oco',
  Oto: 'oto',
} as const;
export type TradeOrderConditionalType = EnumValue<typeof TradeOrderConditionalType>;
