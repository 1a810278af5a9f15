import { TradeChartOrderSurface } from './TradeChartOrder';
import { tradeChartOrderStoreActions } from './tradeChartOrderStore';

/** The trade tab stays where it is at a switch of accounts; the order prepared there doesn't. */
export function tradeNotifySessionEnd(): void {
  Object.values(TradeChartOrderSurface).forEach(tradeChartOrderStoreActions().clear);
}
