import type { EnumValue } from '#/shared/other/core/EnumValue';

/** How lively the trade screen is: every change at once, or gathered to spare the phone. */
export const TradeStorePerformance = {
  High: 'high',
  Medium: 'medium',
} as const;
export type TradeStorePerformance = EnumValue<typeof TradeStorePerformance>;
