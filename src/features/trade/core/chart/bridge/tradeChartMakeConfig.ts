/*
 * Makes the payload of "init" and "set_config" from the app's theme and the owner's background and
 * grid colours. Everything else in the config passes through as it was given.
 */
import { colorWithOpacity, type Theme } from '#/shared/designSystem';
import type { TradeChartColors, TradeChartConfig, TradeChartHostColors } from './TradeChartConfig';

/**
 * The theme itself is asked for in place of `themeType`, so the type and the colours in one config
 * can't disagree.
 */
type Inputs = Omit<TradeChartConfig, 'colors' | 'themeType'> & {
  colors: TradeChartHostColors;
  theme: Theme;
};

function colorsMake(colors: TradeChartHostColors, { color }: Theme): TradeChartColors {
  return {
    ...colors,
    axisText: color.text,
    crosshair: color.iconSecondary,
    crosshairLabel: color.bgLayer3,
    crosshairText: color.textHead,
    down: color.candleSell,
    downSoft: colorWithOpacity(color.candleSell, 0.16),
    line: color.accentBlue,
    lineSoft: colorWithOpacity(color.accentBlue, 0.16),
    mark: color.textHead,
    onColor: color.accentWhite,
    up: color.candleBuy,
    upSoft: colorWithOpacity(color.candleBuy, 0.16),
  };
}

/** What the chart page is told when it starts, and again when any of it changes. */
export function tradeChartMakeConfig({ colors, theme, ...rest }: Inputs): TradeChartConfig {
  // The theme is taken out of `rest`, so only its type and the colours picked from it go to the
  // page.
  return { ...rest, colors: colorsMake(colors, theme), themeType: theme.type };
}
