import type { EnumValue } from '#/shared/other/core/EnumValue';

/** How a limit order may be executed. */
export const TradeFormLimitFlag = {
  Ioc: 'ioc',
  PostOnly: 'postOnly',
} as const;
export type TradeFormLimitFlag = EnumValue<typeof TradeFormLimitFlag>;
