/*
 * Pairs the tab values with a type of the same name.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const AnalyticsTab = {
  Account: 'account',
  Collateral: 'collateral',
  Total: 'total',
  Volume: 'volume',
} as const;
export type AnalyticsTab = EnumValue<typeof AnalyticsTab>;
