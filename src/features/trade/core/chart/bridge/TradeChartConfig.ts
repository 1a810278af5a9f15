import type { ThemeType } from '#/shared/designSystem';
import type { TradeChartStyle } from '../TradeChartStyle';

/** What the owner of a chart decides about its colours. */
export type TradeChartHostColors = { background: string; grid: string };

/** Every colour of the chart page. */
export type TradeChartColors = TradeChartHostColors & {
  axisText: string;
  crosshair: string;
  crosshairLabel: string;
  crosshairText: string;
  down: string;
  downSoft: string;
  line: string;
  lineSoft: string;
  mark: string;
  onColor: string;
  up: string;
  upSoft: string;
};

/** Texts of the chart page; most are names of its buttons, for screen readers. */
type TradeChartTexts = {
  cancelOrder: string;
  closePosition: string;
  /** Stands for the candles of a market that has none yet. */
  noDeals: string;
  order: string;
  toLatest: string;
  /** How the legend names it. */
  volume: string;
};

/** How a chart is to look, and what it shows: the payload of "init" and of "set_config". */
export type TradeChartConfig = {
  chartStyle: TradeChartStyle;
  colors: TradeChartColors;
  enabled_features: string[];
  /** The interval's key, such as "4h". */
  interval: string;
  isCountdownShown: boolean;
  locale: string;
  /** The market's name. */
  market: string;
  studies_overrides: Record<string, unknown>;
  texts: TradeChartTexts;
  themeType: ThemeType;
};
