import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The looks of an open-order list. */
export const TradeOrderDisplay = {
  Default: 'default',
  Mini: 'mini',
} as const;
export type TradeOrderDisplay = EnumValue<typeof TradeOrderDisplay>;
