import { BalanceType } from '#/shared/other/core/constants/appConstants';
import { ConvertTopUpSource } from './ConvertTopUpSource';

/** The balances that a conversion can credit. */
export type ConvertBalance = typeof BalanceType.Main | typeof BalanceType.Spot;

const SPOT_SOURCES = new Set<ConvertTopUpSource>([
  ConvertTopUpSource.Terminal,
  ConvertTopUpSource.TradeChartOrder,
  ConvertTopUpSource.TradingBot,
]);

/** A top-up fills the balance that the product spends from. */
export function convertBalanceOf(source: ConvertTopUpSource): ConvertBalance {
  return SPOT_SOURCES.has(source) ? BalanceType.Spot : BalanceType.Main;
}
