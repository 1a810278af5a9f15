import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { balanceMainQuery } from './balanceMainQuery';
import { balanceSpotQuery } from './balanceSpotQuery';
import { balanceTotalQuery } from './balanceTotalQuery';

/** Reads the balances again. The collateral has nothing to read: all of it comes from the socket. */
export async function balancesReload(): Promise<void> {
  await Promise.all(
    [balanceMainQuery(), balanceSpotQuery(), balanceTotalQuery()].map(queryInvalidate),
  );
}
