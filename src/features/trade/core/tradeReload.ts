import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { balancesReload } from '#/shared/currency/balance/balancesReload';
import { tradeLeverageGetQuery } from './collateral/tradeLeverage';
import { tradeOrderConditionalListQuery } from './conditionalOrder/tradeOrderConditionalListQuery';
import { tradeOrderListQuery } from './openOrder/tradeOrderListQuery';
import { tradePositionListQuery } from './position/tradePositionListQuery';
import { tradePositionModeQuery } from './position/tradePositionModeQuery';

/**
 * Reads again all that an order can change, since what lost its answer may have lost its events too,
 * and what decides how it must look: another phone may have changed that.
 */
export async function tradeReload(): Promise<void> {
  await Promise.all([
    queryInvalidate(tradeOrderListQuery()),
    queryInvalidate(tradeOrderConditionalListQuery()),
    queryInvalidate(tradePositionListQuery()),
    queryInvalidate(tradePositionModeQuery()),
    queryInvalidate(tradeLeverageGetQuery()),
    balancesReload(),
  ]);
}
