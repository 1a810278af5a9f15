import { BalanceType } from '#/shared/other/core/constants/appConstants';
import { ConvertTopUpSource } from './ConvertTopUpSource';

/** The balances that a conversion can credit. */
export type ConvertBalance = typeof BalanceType.Main | typeof BalanceType.Spot;

/** What each product is paid from. */
const BALANCES: Record<ConvertTopUpSource, ConvertBalance> = {
  [ConvertTopUpSource.AutoInvest]: BalanceType.Main,
  [ConvertTopUpSource.Bundles]: BalanceType.Main,
  [ConvertTopUpSource.Cognara]: BalanceType.Main,
  [ConvertTopUpSource.Convert]: BalanceType.Main,
  [ConvertTopUpSource.EarnFix]: BalanceType.Main,
  [ConvertTopUpSource.EarnFlex]: BalanceType.Main,
  [ConvertTopUpSource.KxCheck]: BalanceType.Main,
  [ConvertTopUpSource.Terminal]: BalanceType.Spot,
  [ConvertTopUpSource.TradeChartOrder]: BalanceType.Spot,
  [ConvertTopUpSource.TradingBot]: BalanceType.Main,
};

/** A top-up fills the balance that the product spends from. A link may name no product that exists. */
export function convertBalanceOf(source: ConvertTopUpSource): ConvertBalance {
  return BALANCES[source] ?? BalanceType.Main;
}
