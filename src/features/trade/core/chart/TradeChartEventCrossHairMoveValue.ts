import type { EnumValue } from '#/shared/other/core/EnumValue';

/** What is read out under the chart's crosshair. */
export const TradeChartEventCrossHairMoveValue = {
  Change: 'Change',
  Close: 'Close',
  High: 'High',
  Low: 'Low',
  Open: 'Open',
  Vol: 'Vol',
} as const;
export type TradeChartEventCrossHairMoveValue = EnumValue<typeof TradeChartEventCrossHairMoveValue>;
