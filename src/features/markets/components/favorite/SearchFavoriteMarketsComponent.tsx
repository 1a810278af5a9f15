/*
 * Lets the user search the markets that aren't favourites yet, tick some and add them. The outer
 * component waits for both the market list and the favourites, then works out the names on offer;
 * until then a skeleton stands in. The inner one owns the search field and the ticks, shows the
 * names that match, and hands over to onAdded through the selection hook.
 */
import { useQuery } from '#/shared/api/core/query/useQuery';
import { ButtonSimple, FieldFormInputSearch, ModalScreen, useSearch } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { marketSelectionChecked } from '../../core/favorite/MarketSelection';
import { tradeFavoriteListQuery } from '../../core/favorite/tradeFavoriteListQuery';
import { useFavoriteSelection } from '../../core/favorite/useFavoriteSelection';
import { marketListQuery } from '../../core/market/api/marketListQuery';
import {
  type MarketCache,
  marketCacheGetMeta,
  marketCacheGetValues,
} from '../../core/market/marketCache';
import { marketMetaMatchesSearch } from '../../core/market/marketMetaMatchesSearch';
import { marketIntoFeature } from '../../core/market/marketTradeMode';
import { MarketsSkeleton } from '../list/MarketsSkeleton';
import { FavoriteSelectList } from './FavoriteSelectList';

type Props = { onAdded: () => void };

/**
 * Mounted only once the names are known, so the search and selection hooks start with the loaded
 * offer and never with a missing one.
 */
function Offer({ cache, names, onAdded }: Props & { cache: MarketCache; names: string[] }) {
  const { form, value: search } = useSearch(SEARCH_WAIT);
  const { handlePressFavorites, handleSelectMarket, selection } = useFavoriteSelection(
    names,
    onAdded,
  );
  // Counts the ticks in the whole selection and not just in the matching rows. Ticking two markets
  // and then searching for a third still shows 2 on the button.
  const { length: count } = marketSelectionChecked(selection);
  // The search narrows only the rows that are drawn; the selection hook keeps working on the full
  // list of names. A name with no entry in the cache is left out.
  const matching = names.filter((name) => {
    const market = marketCacheGetMeta(cache, name);
    return market && marketMetaMatchesSearch(market, search);
  });
  return (
    <>
      <FieldFormInputSearch
        control={form.control}
        name="search"
        placeholder={t('markets.search.placeholder')}
      />
      <ModalScreen.RemoveInsets noHorizontal style={{ flex: 1, marginTop: 8 }}>
        <FavoriteSelectList
          List={ModalScreen.List}
          onSelect={handleSelectMarket}
          rows={matching}
          selected={selection}
        />
      </ModalScreen.RemoveInsets>
      <ModalScreen.ButtonContainer>
        <ButtonSimple
          onPress={handlePressFavorites}
          testID="Favorites/add"
          text={
            count > 0 ? t('favorites.search.button.add', { count }) : t('markets.menu.favorite')
          }
        />
      </ModalScreen.ButtonContainer>
    </>
  );
}

/**
 * Can stand below its use because Offer reads it while rendering, after the module has been
 * evaluated.
 */
const SEARCH_WAIT = 150;

/** Finds markets that aren't favourites yet, and adds those that the user picks. */
export function SearchFavoriteMarketsComponent({ onAdded }: Props) {
  const features = useAppFeatures();
  const { data: cache } = useQuery(marketListQuery());
  const { data: favorites } = useQuery(tradeFavoriteListQuery());
  // Stays undefined until both queries have data, which is what chooses the skeleton below. An
  // empty array is truthy, so when every market is already a favourite the search is still shown,
  // with no rows. Hidden features are dropped first, while the full market data is at hand; after
  // that only names are needed.
  const names =
    cache &&
    favorites &&
    marketCacheGetValues(cache)
      .filter((market) => !featureIsHidden(marketIntoFeature(market, features)))
      .map(({ market }) => market)
      .filter((name) => !favorites.some(({ market }) => market === name));
  return (
    <>
      <ModalScreen.Title>{t('favorites.search.title')}</ModalScreen.Title>
      {names ? <Offer cache={cache} names={names} onAdded={onAdded} /> : <MarketsSkeleton />}
    </>
  );
}
