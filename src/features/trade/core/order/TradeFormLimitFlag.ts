import type { EnumValue } from '#/shared/api/core/enums/EnumValue';

/** How a limit order may be executed. */
export const TradeFormLimitFlag = {
  Ioc: 'ioc',
  PostOnly: 'postOnly',
} as const;
export type TradeFormLimitFlag = EnumValue<typeof TradeFormLimitFlag>;
