import { queryInvalidateAll } from '#/shared/api/core/query/queryInvalidate';
import { tradeCollateralInfoQuery } from './tradeCollateralInfoQuery';
import { tradeCollateralMaxAmountQuery } from './tradeCollateralMaxAmountQuery';

/** Has the figures of the margin account read again, after money moved into or out of it. */
export async function invalidateMargin(): Promise<void> {
  await Promise.all([
    queryInvalidateAll(tradeCollateralMaxAmountQuery),
    queryInvalidateAll(tradeCollateralInfoQuery),
  ]);
}
