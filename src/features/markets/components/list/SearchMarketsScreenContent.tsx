import { marketListQuery } from '#/features/trade/core/market/api/marketListQuery';
import type { MarketMeta } from '#/features/trade/core/market/MarketMeta';
import { marketMetaMatchesSearch } from '#/features/trade/core/market/marketMetaMatchesSearch';
import { marketIntoFeature } from '#/features/trade/core/market/marketTradeMode';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Screen, Text, useSearch } from '#/shared/designSystem';
import { FieldFormInputSearch } from '#/shared/designSystem/components/formSchema/FieldFormInputSearch';
import { useTranslation } from '#/shared/localization/useTranslation';
import { SortDirection } from '#/shared/other/core/sortDirection';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { tradeFavoriteListQuery } from '../../core/favorite/tradeFavoriteListQuery';
import { MarketListSortKey } from '../../core/list/MarketListSort';
import { marketListSorted } from '../../core/list/marketListSorted';
import { useMarketSortFigures } from '../../core/list/useMarketFigures';
import { MarketListFailed } from './MarketListFailed';
import { MarketListNothing } from './MarketListNothing';
import { MarketListPage } from './MarketListPage';

const SEARCH_WAIT = 150;
const BUSIEST_FIRST = { direction: SortDirection.GreatestFirst, key: MarketListSortKey.Volume };

/** Finds markets of all kinds by name, the busiest first. */
export function SearchMarketsScreenContent({
  onSelect,
}: {
  onSelect: (market: MarketMeta) => void;
}) {
  const { t } = useTranslation();
  const features = useAppFeatures();
  const { form, value: search } = useSearch(SEARCH_WAIT);
  const { data: cache, isError, refetch } = useQuery(marketListQuery());
  const { data: figures } = useMarketSortFigures();
  const { data: favorites } = useQuery(tradeFavoriteListQuery());

  const offered = marketListSorted(cache, figures, BUSIEST_FIRST).filter(
    (market) => !featureIsHidden(marketIntoFeature(market, features)),
  );
  const markets = offered.filter((market) => marketMetaMatchesSearch(market, search));
  return (
    <>
      <Text accessibilityRole="header" style={{ marginBottom: 12 }} variant="h2">
        {t('markets.search.title')}
      </Text>
      <FieldFormInputSearch
        autoCorrect={false}
        autoFocus
        control={form.control}
        name="search"
        placeholder={t('markets.search.placeholder')}
        style={{ marginBottom: 8 }}
      />
      {isError && !cache ? (
        <MarketListFailed onRetry={refetch} />
      ) : (
        <Screen.RemoveInsets noBottom noHorizontal style={{ flex: 1 }}>
          <MarketListPage
            empty={<MarketListNothing />}
            favoriteNames={favorites && new Set(favorites.map(({ market }) => market))}
            markets={cache && markets}
            onPress={onSelect}
            testID="Markets/list/search"
            topKey={search}
          />
        </Screen.RemoveInsets>
      )}
    </>
  );
}
