import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { httpReadList } from '#/shared/api/core/http/httpRead';
import type { MarketDynamic, MarketDynamicMap } from '../marketDynamic';
import { marketDynamicFreshUpdate } from './marketDynamicFreshQuery';

export const MARKET_POLL_INTERVAL = 1500;

/** Asks for the figures of some markets or of all, and adds them to the freshest ones. */
export async function marketDynamicFetch(
  context: { signal: AbortSignal },
  searchParams?: { match: string },
): Promise<MarketDynamicMap> {
  const records = recordsWhole(
    await httpReadList<MarketDynamic>(context, '/v2/trade/markets/dynamic', searchParams),
    ['market', 'price'],
  );
  marketDynamicFreshUpdate(records);
  return Object.fromEntries(records.map((record) => [record.market, record]));
}
