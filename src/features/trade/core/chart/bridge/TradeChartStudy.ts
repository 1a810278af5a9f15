import type { EnumValue } from '#/shared/other/core/EnumValue';

/** Where a study is drawn: over the prices, or in a pane below them. */
export const Pane = { Main: 0, Sub: 1 } as const;
export type Pane = EnumValue<typeof Pane>;

/** One drawing of an indicator, as the chart page takes it. */
export type TradeChartStudy = {
  /** By this name the chart page knows the formula. */
  name: string;
  pane: Pane;
  inputs?: { id: string; value: number }[];
  overrides: Record<string, string | number | boolean>;
};
