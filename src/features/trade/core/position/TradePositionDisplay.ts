import type { EnumValue } from '#/shared/api/core/enums/EnumValue';

/** The looks of a position list. */
export const TradePositionDisplay = {
  Default: 'default',
  Mini: 'mini',
} as const;
export type TradePositionDisplay = EnumValue<typeof TradePositionDisplay>;
