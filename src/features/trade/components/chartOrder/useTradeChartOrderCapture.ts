/*
 * Gathers what analytics get with a submitted order, and marks the order's price as typed by hand
 * once the user edits it.
 */
import {
  TradeChartOrderPriceSource,
  type TradeChartOrderSideSource,
  TradeChartOrderSurface,
} from '../../core/chartOrder/TradeChartOrder';
import {
  tradeChartOrderStore,
  tradeChartOrderStoreActions,
} from '../../core/chartOrder/tradeChartOrderStore';
import type { TradeCaptureViewMode } from '../../utils/analytics/tradeCaptureSources';

const { Chart } = TradeChartOrderSurface;

/** What analytics learn of an order from the chart. */
export function useTradeChartOrderCapture({
  isMarket,
  sideSource,
  viewMode,
}: {
  isMarket: boolean;
  sideSource: TradeChartOrderSideSource;
  viewMode: TradeCaptureViewMode;
}) {
  return {
    // Reads the store when it is called, not when it is rendered, so a price typed just before
    // counts. A market order has no price source.
    getSubmitParams: () => ({
      priceSource: isMarket
        ? undefined
        : tradeChartOrderStore.getState().orders[Chart]?.priceSource,
      sideSource,
      viewMode,
    }),
    /** The user types a price. */
    handlePriceType: () =>
      tradeChartOrderStoreActions().setPriceSource(Chart, TradeChartOrderPriceSource.Manual),
  };
}
