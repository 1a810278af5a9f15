/*
 * Shows a search field above the markets that match what is typed. The text passes through
 * useSearch into a filter over the cached markets, which also drops those whose feature is hidden,
 * and what remains goes to the list page, where a press hands the market to onSelect. If loading
 * has failed, an offer to retry takes the list's place while the field stays.
 */
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  FieldFormInputSearch,
  Screen,
  Styles,
  Text,
  useSearch,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { tradeFavoriteListQuery } from '../../core/favorite/tradeFavoriteListQuery';
import { useMarketData } from '../../core/list/useMarketData';
import type { MarketMeta } from '../../core/market/MarketMeta';
import { marketCacheGetValues } from '../../core/market/marketCache';
import { marketMetaMatchesSearch } from '../../core/market/marketMetaMatchesSearch';
import { marketIntoFeature } from '../../core/market/marketTradeMode';
import { MarketListFailed } from './MarketListFailed';
import { MarketListNothing } from './MarketListNothing';
import { MarketListPage } from './MarketListPage';

const SEARCH_WAIT = 150;

/** Finds markets of all kinds by name. */
export function SearchMarketsScreenContent({
  onSelect,
}: {
  onSelect: (market: MarketMeta) => void;
}) {
  const styles = useStyles(sheet);
  const features = useAppFeatures();
  const { form, value: search } = useSearch(SEARCH_WAIT);
  const { cache, isFailed, retry } = useMarketData();
  // Undefined until the favourites have arrived. The list then gets undefined instead of an empty
  // set, so "not known yet" stays distinct from "none".
  const { data: favorites } = useQuery(tradeFavoriteListQuery());

  // Runs while the cache may still be missing, so the result can be empty before anything has
  // loaded. That is why the list below gets `cache && markets`: a missing cache is passed on as
  // such and doesn't look like a search without matches.
  const markets = marketCacheGetValues(cache).filter(
    (market) =>
      marketMetaMatchesSearch(market, search) &&
      !featureIsHidden(marketIntoFeature(market, features)),
  );
  return (
    <>
      <Text.Heading style={{ marginBottom: 12 }}>{t('markets.search.title')}</Text.Heading>
      <FieldFormInputSearch
        autoFocus
        control={form.control}
        name="search"
        placeholder={t('markets.search.placeholder')}
        style={{ marginBottom: 16 }}
      />
      {isFailed ? (
        <MarketListFailed onRetry={retry} />
      ) : (
        <Screen.RemoveInsets noBottom noHorizontal style={styles.list}>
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

const sheet = Styles.create(({ theme }) => ({
  list: {
    backgroundColor: theme.color.bgLayer1,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    flex: 1,
    overflow: 'hidden',
  },
}));
