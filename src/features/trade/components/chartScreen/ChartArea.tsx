/*
 * Picks one of three charts for a market: margin, depth or the trading chart. The user's stored
 * type is first resolved against the market, and the result alone decides.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { SPACE } from '#/shared/designSystem';
import { TradeChartType, tradeChartTypeResolve } from '../../core/chart/TradeChartType';
import { TradeDepthChart } from '../depthChart/TradeDepthChart';
import { TradeMarginChart } from '../marginTables/TradeMarginChart';
import { useTradeChartType } from './TradeChartTypeSelect';
import { TVChart } from './TVChart';

type ChartAreaProps = { market: MarketMeta; mode: TradeMode; style?: StyleProp<ViewStyle> };

/** The market as the user chose to look at it. */
export function ChartArea({ market, mode, style }: ChartAreaProps) {
  const type = tradeChartTypeResolve(useTradeChartType(), market);
  // The caller's style comes after the padding, so it can override it.
  if (type === TradeChartType.Margin)
    return <TradeMarginChart market={market} style={[{ paddingHorizontal: SPACE.s }, style]} />;
  // Any type other than margin and depth ends at the trading chart, the only one that is given the
  // mode.
  return type === TradeChartType.Depth ? (
    <TradeDepthChart market={market} style={style} />
  ) : (
    <TVChart market={market} mode={mode} style={style} />
  );
}
