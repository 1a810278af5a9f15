import { tradeChartOrderChartClear } from '../../core/chartOrder/tradeChartOrderStore';
import { tradeCaptureChartOrderClose } from '../../utils/analytics/tradeCapture';
import type {
  TradeCaptureChartOrderCloseMethod,
  TradeCaptureViewMode,
} from '../../utils/analytics/tradeCaptureSources';

/** The user gives up the order that was begun on the chart. */
export function tradeChartOrderClose(
  method: TradeCaptureChartOrderCloseMethod,
  viewMode: TradeCaptureViewMode,
): void {
  tradeCaptureChartOrderClose({ method, viewMode });
  tradeChartOrderChartClear();
}
