import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import type { MarketDynamic, MarketDynamicMap } from '../marketDynamic';
import { marketDynamicFreshUpdate } from './marketDynamicFreshQuery';

export const MARKET_POLL_INTERVAL = 1500;

/** Asks for the figures of some markets or of all, and adds them to the freshest ones. */
export async function marketDynamicFetch(
  context: { signal: AbortSignal },
  searchParams?: { match: string },
): Promise<MarketDynamicMap> {
  const records = await httpExecute<MarketDynamic[]>(
    { method: 'GET', url: { path: '/v2/trade/markets/dynamic', searchParams } },
    { scope: apiScopeFromQuery(context) },
  );
  marketDynamicFreshUpdate(records);
  return Object.fromEntries(records.map((record) => [record.market, record]));
}
