/*
 * Fills the screen with the chart of the route's market. The market info query is cut down to its
 * meta on the way out, and that meta feeds the title, the chart and the mode, which is worked out
 * from the route's `mode` together with the market. Without a market the missing state stands in,
 * with the query's error and its retry.
 */
import {
  type MarketInfo,
  marketInfoQuery,
} from '#/features/markets/core/market/api/marketInfoQuery';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketPairNameText } from '#/features/markets/core/market/marketNames';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Screen, ScreenName } from '#/shared/designSystem';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { ExpandChartScreenContent } from '../../components/chartExpanded/ExpandChartScreenContent';
import { ChartMarketMissing } from '../../components/chartScreen/ChartMarketMissing';
import { tradeChartRouteMode } from '../../core/route/tradeChartRouteMode';

/** What the chart needs of the market. The figures would make it another one every other second. */
function marketMetaOf({ dynamic: _, price: __, volume: ___, ...market }: MarketInfo): MarketMeta {
  return market;
}

/** A market's chart on the whole screen. */
export function ExpandChartScreen() {
  const { name, params } = useRoute<'ExpandChart'>();
  const {
    data: market,
    error,
    refetch,
  } = useQuery(marketInfoQuery({ market: params.market }), {
    select: marketMetaOf,
  });
  // Checks the data and not the error, so a chart that has its market stays up when a later fetch
  // fails.
  if (!market) return <ChartMarketMissing error={error} onRetry={refetch} testID={name} />;
  return (
    <Screen testID={name}>
      <ScreenName>{marketPairNameText(market)}</ScreenName>
      <Screen.RemoveInsets noBottom noHorizontal noTop style={{ flex: 1 }}>
        <ExpandChartScreenContent market={market} mode={tradeChartRouteMode(params.mode, market)} />
      </Screen.RemoveInsets>
    </Screen>
  );
}
