import { httpRead } from '#/shared/api/core/http/httpRead';
import { recordsWhole } from '#/shared/api/core/http/recordsWhole';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { TradeFavorite } from './tradeFavoriteList';

export function tradeFavoriteListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(tradeFavoriteListQuery),
    queryFn: async (context) =>
      recordsWhole(await httpRead<TradeFavorite[]>(context, '/v2/trade/favorites'), ['market']),
  });
}
