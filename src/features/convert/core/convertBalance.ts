import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import type { ConvertTopUpSource } from './ConvertTopUpSource';

/** The balances that a conversion can credit. */
export type ConvertBalance = typeof BalanceType.Main | typeof BalanceType.Spot;

/** A top-up fills the balance that the product spends from. A link may name no product that exists. */
export function convertBalanceOf(source: ConvertTopUpSource): ConvertBalance {
  return BALANCE_PAYERS[source] ?? BalanceType.Main;
}
