/*
 * Supplies the asset list with live figures but in a steady order. The order is a query of its
 * own, worked out from the markets, their live figures and the currencies. The hook then joins
 * that stored order with the current data of the same three queries, so prices move while rows
 * keep their places.
 */
import { marketDynamicListQuery } from '#/features/markets/core/market/api/marketDynamicListQuery';
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { DURATION_MINUTE, DURATION_ZERO } from '#/shared/time/duration';
import { type LiteAsset, liteAssetListFromOrder, liteAssetOrderFromMarkets } from './liteAssets';

/** Figures come every moment, and a list whose rows keep changing places can't be read. */
function liteAssetOrderQuery() {
  // With no garbage collection time, the order is dropped once nothing uses it, so the next visit
  // sorts afresh. While in use it counts as fresh for a minute.
  return queryConfigMake({
    queryKey: queryKeyMake(liteAssetOrderQuery),
    queryFn: async (context) => {
      const scope = apiScopeFromQuery(context);
      // The three sources are asked for together and under the same scope. If one fails, the order
      // fails with it.
      const [markets, lives, currencies] = await Promise.all([
        queryDependsOn(marketListQuery(), { scope }),
        queryDependsOn(marketDynamicListQuery(), { scope }),
        queryDependsOn(currencyListQuery(), { scope }),
      ]);
      return liteAssetOrderFromMarkets(markets, lives, currencies);
    },
    enabled: true,
    gcTime: DURATION_ZERO,
    staleTime: DURATION_MINUTE,
  });
}

type LiteAssetList = {
  /** Absent until all that they are made of has loaded. */
  assets: LiteAsset[] | undefined;
  /**
   * True only while `assets` is absent; a failed refresh over loaded data isn't reported.
   */
  isError: boolean;
  refetch: () => unknown;
};

/**
 * Without a `limit`, undefined is passed on in its place.
 */
export function useLiteAssetList(limit?: number): LiteAssetList {
  const order = useQuery(liteAssetOrderQuery());
  const markets = useQuery(marketListQuery());
  const lives = useQuery(marketDynamicListQuery());
  const currencies = useQuery(currencyListQuery());

  // Renews the order along with its sources, so a refresh by this route may move rows. All four
  // requests start at once.
  const refetch = () =>
    Promise.all([markets, lives, currencies, order].map((source) => source.refetch()));
  // Only the presence of data counts, so a source whose latest refresh failed still serves what it
  // has.
  if (order.data && markets.data && lives.data && currencies.data) {
    const assets = liteAssetListFromOrder(
      order.data,
      markets.data,
      lives.data,
      currencies.data,
      limit,
    );
    return { assets, isError: false, refetch };
  }
  // One failed query is enough, since the list can't be made without all four.
  const isError = [order, markets, lives, currencies].some((source) => source.isError);
  return { assets: undefined, isError, refetch };
}
