import { useEffect, useEffectEvent } from 'react';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { TradeChartOrderSurface } from '../../core/chartOrder/TradeChartOrder';
import {
  tradeChartOrderChartClear,
  tradeChartOrderGet,
} from '../../core/chartOrder/tradeChartOrderStore';
import { tradeCaptureChartOrderClose } from '../../utils/analytics/tradeCapture';
import {
  TradeCaptureChartOrderCloseMethod,
  TradeCaptureViewMode,
} from '../../utils/analytics/tradeCaptureSources';

/** Drops the order that was begun on the chart when the user leaves it, except for the large one. */
export function useChartScreenLeave(market: string): void {
  const navigation = useNavigation();
  const leave = useEffectEvent(() => {
    const { index, routes } = navigation.getState();
    if (routes[index]?.name === 'ExpandChart') return;
    if (tradeChartOrderGet(TradeChartOrderSurface.Chart, market)) {
      tradeCaptureChartOrderClose({
        method: TradeCaptureChartOrderCloseMethod.ScreenSwitch,
        viewMode: TradeCaptureViewMode.Vertical,
      });
    }
    tradeChartOrderChartClear();
  });
  useEffect(() => {
    const unsubscribe = navigation.addListener('blur', () => leave());
    return () => {
      unsubscribe();
      // A screen that is closed may hear of it no more.
      leave();
    };
  }, [navigation]);
}
