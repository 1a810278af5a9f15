import type { ReactElement } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { HistoryRouteParams } from '#/shared/appMode/historyNavigate';
import type { TradePositionSide } from '../../core/position/TradePositionSide';

/** What the lists of all categories take. */
export type TradeOrderListProps = {
  /** Only this market's orders. */
  market?: MarketMeta | null;
  positionSide?: TradePositionSide;
  /** Only orders of margin and futures trading, or only the others. */
  isOnCollateral?: boolean;
  /** A press on a market's name opens the trade screen on it. */
  allowsMarketChange?: boolean;
  /** Fewer figures for each order. */
  mini?: boolean;
  /** Where the past of these orders is found. */
  history?: HistoryRouteParams;
  /** Said when there is nothing to list. */
  Empty?: ReactElement;
  contentContainerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
};
