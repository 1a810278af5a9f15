import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { balancesReload } from '#/shared/currency/balance/balancesReload';
import { tradeOrderConditionalListQuery } from './conditionalOrder/tradeOrderConditionalListQuery';
import { tradeOrderListQuery } from './openOrder/tradeOrderListQuery';
import { tradePositionListQuery } from './position/tradePositionListQuery';

/** Reads again all that an order can change: what lost its answer may have lost its events too. */
export async function tradeReload(): Promise<void> {
  await Promise.all([
    queryInvalidate(tradeOrderListQuery()),
    queryInvalidate(tradeOrderConditionalListQuery()),
    queryInvalidate(tradePositionListQuery()),
    balancesReload(),
  ]);
}
