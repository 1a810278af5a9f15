import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { balanceMainQuery } from './balanceMainQuery';
import { balanceSpotQuery } from './balanceSpotQuery';
import { balanceTotalQuery } from './balanceTotalQuery';

/** For when money may have moved unseen. The collateral has no snapshot: its stream tells all. */
export async function balancesReload(): Promise<void> {
  await Promise.all(
    [balanceMainQuery(), balanceSpotQuery(), balanceTotalQuery()].map(queryInvalidate),
  );
}
