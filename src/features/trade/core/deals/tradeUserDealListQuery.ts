import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { httpReadList } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { Side } from '../Side';

export type TradeUserDeal = {
  side: Side;
  price: string;
  amount: string;
  total: string;
  createdAt: number;
};

/** The most that the exchange gives at once. */
const LIMIT = 100;

/** The user's latest deals on a market in all its modes, the newest first. */
export function tradeUserDealListQuery(market: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(tradeUserDealListQuery, market),
    queryFn: async (context) =>
      recordsWhole(
        await httpReadList<TradeUserDeal>(context, '/v2/history/deals', { limit: LIMIT, market }),
        ['amount', 'createdAt', 'price', 'side'],
      ),
    refetchInterval: false,
  });
}
