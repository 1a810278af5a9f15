/*
 * Describes the read of the user's favourites; the update mutation and the star hook use the same
 * config to reach the one cached list.
 */
import { httpReadRecords } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { TradeFavorite } from './tradeFavoriteList';

export function tradeFavoriteListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(tradeFavoriteListQuery),
    queryFn: (context) =>
      httpReadRecords<TradeFavorite>(context, '/v2/trade/favorites', ['market']),
  });
}
