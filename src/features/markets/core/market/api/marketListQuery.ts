/*
 * Loads the list of all markets with a conditional request and turns it into a cache that is also
 * persisted. Incomplete records are filled from their names where possible and dropped otherwise.
 */
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecuteConditional } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { captureUnreachable } from '#/shared/capture/core/captureRuntime';
import type { MarketMeta } from '../MarketMeta';
import { type MarketCache, marketCacheMake } from '../marketCache';
import { marketMetaStandIn } from '../marketMetaGuess';
import { marketNameIsFutures } from '../marketNames';

export function marketListQuery() {
  const queryKey = queryKeyMake(marketListQuery);
  return queryConfigMake({
    queryKey,
    queryFn: async (context): Promise<MarketCache> => {
      // The condition kept with the last list goes out again, so an unchanged list needn't be sent
      // twice.
      const cached = queryGet<MarketCache>({ queryKey });
      const answer = await httpExecuteConditional<MarketMeta[]>(
        { method: 'GET', url: { path: '/v2/trade/markets/static' } },
        { condition: cached?.condition, scope: apiScopeFromQuery(context) },
      );
      if (answer) {
        // One record with the flag is enough. If none has it, every market whose name isn't a
        // futures name counts as a margin market.
        const tellsMargin = answer.data.some(({ isMargin }) => isMargin != null);
        const known = recordsWhole(answer.data, ['market'], (record) => ({
          ...marketMetaStandIn(record),
          isMargin: !tellsMargin && !marketNameIsFutures(record.market),
        }));
        // Checked after filling: a name that yields no currencies drops the market here.
        const markets = recordsWhole(known, ['moneyTicker', 'stockTicker']);
        return { ...marketCacheMake(markets), condition: answer.condition };
      }
      // No answer means not modified, so the list at hand stays.
      return cached ?? captureUnreachable('Markets not modified without cache');
    },
    enabled: true,
    meta: { persist: true },
  });
}
