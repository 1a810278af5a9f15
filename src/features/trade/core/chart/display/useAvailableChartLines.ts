/*
 * Lists the chart lines on offer, depending on which features the app has: spot order lines first,
 * then those of margin and positions, and 'history' last.
 */
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { TradeOrderTypeTrade } from '../../order/tradeOrderEnums';
import type { TradeChartLine } from '../TradeChartLine';

const SPOT: TradeChartLine[] = [
  TradeOrderTypeTrade.Limit,
  TradeOrderTypeTrade.StopLimit,
  TradeOrderTypeTrade.StopMarket,
];

const COLLATERAL: TradeChartLine[] = [
  TradeOrderTypeTrade.MarginLimit,
  TradeOrderTypeTrade.MarginStopLimit,
  TradeOrderTypeTrade.MarginStopMarket,
  'stopLoss',
  'takeProfit',
  'position',
  'pnl',
];

/** The lines of the user's trading that can be shown and hidden. */
export function useAvailableChartLines(): TradeChartLine[] {
  const { futures, margin } = useAppFeatures();
  // Both features must be hidden to drop the collateral lines; either one alone brings in all of
  // them.
  const isSpotOnly = featureIsHidden(futures) && featureIsHidden(margin);
  return [...SPOT, ...(isSpotOnly ? [] : COLLATERAL), 'history'];
}
