import type { EnumValue } from '#/shared/other/core/EnumValue';

/** What happens to an order's line on the chart. */
export const TradeChartOrderEventTag = {
  Add: 'add',
  Remove: 'remove',
  Update: 'update',
} as const;
export type TradeChartOrderEventTag = EnumValue<typeof TradeChartOrderEventTag>;
