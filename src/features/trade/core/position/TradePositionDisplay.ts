// Not used yet: for position lists that come in two sizes.
import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The looks of a position list. */
export const TradePositionDisplay = {
  Default: 'default',
  Mini: 'mini',
} as const;
export type TradePositionDisplay = EnumValue<typeof TradePositionDisplay>;
