/*
 * Fills the favourites page with one of two things: a guest gets a prompt that leads to the login
 * screen, and a logged-in user gets suggested markets to tick. The ticks live in the selection
 * passed in by the caller, so this code only shows them and forwards presses to its handlers. From
 * there the user either adds the ticked markets or opens a modal to search among others.
 */
import { View } from 'react-native';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  ButtonSecondary,
  ButtonSimple,
  modalLazy,
  modalPresent,
  ResultSimple,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { TRADE_FAVORITES_SUGGESTED } from '../../core/favorite/tradeFavoriteList';
import type { FavoriteSelection } from '../../core/favorite/useFavoriteSelection';
import { marketMetaGuess } from '../../core/market/marketMetaGuess';
import { marketIntoFeature } from '../../core/market/marketTradeMode';
import type { MarketListComponent } from '../list/MarketList';
import { FavoriteSelectList } from './FavoriteSelectList';

/**
 * The dynamic import keeps the modal's module out of this one's static imports. The then step
 * picks the named export that modalLazy is to render.
 */
const SearchFavoriteMarketsModal = modalLazy(() =>
  import('./SearchFavoriteMarketsModal').then((m) => m.SearchFavoriteMarketsModal),
);

type MarketFavoriteEmptyListProps = {
  List?: MarketListComponent;
  /** Of the suggested markets. Its owner outlives this list, which goes before they are saved. */
  suggestions: FavoriteSelection;
};

/**
 * Split from the exported component so that its hooks run only for logged-in users.
 */
function Suggestions({ List, suggestions }: MarketFavoriteEmptyListProps) {
  const styles = useStyles(sheet);
  const features = useAppFeatures();
  // These handlers and the ticks belong to the caller. Unmounting this component therefore doesn't
  // lose what was ticked.
  const { handlePressFavorites, handleSelectMarket, selection } = suggestions;
  // Names are turned into market data by marketMetaGuess, which needs no loaded market list, so
  // the suggestions can be drawn at once. A name whose feature is hidden in the current app
  // features gets no row.
  const suggested = TRADE_FAVORITES_SUGGESTED.filter(
    (name) => !featureIsHidden(marketIntoFeature(marketMetaGuess(name), features)),
  );
  return (
    <View style={styles.page}>
      <View style={styles.head}>
        <Text variant="h4">{t('favorites.empty.title')}</Text>
        <Text>{t('favorites.empty.text')}</Text>
      </View>
      <FavoriteSelectList
        List={List}
        onSelect={handleSelectMarket}
        rows={suggested}
        selected={selection}
      />
      <View style={styles.buttons}>
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={() => modalPresent(SearchFavoriteMarketsModal)}
          size="m"
          style={styles.button}
          testID="Favorites/other"
          text={t('favorites.empty.button.other')}
        />
        <ButtonSimple
          onPress={handlePressFavorites}
          size="m"
          style={styles.button}
          testID="Favorites/add"
          text={t('markets.menu.favorite')}
        />
      </View>
    </View>
  );
}

/** Stands for the favourites while there are none. */
export function MarketFavoriteEmptyList(props: MarketFavoriteEmptyListProps) {
  // Must stay above the early return for logged-in users: logging in changes the branch taken, and
  // React needs the same hooks in the same order on each render.
  const navigation = useNavigation();
  if (useIsLoggedIn()) return <Suggestions {...props} />;
  return (
    <ResultSimple
      style={{ marginTop: 48 }}
      text={t('favorites.guest.text')}
      title={t('favorites.guest.title')}
    >
      <ButtonSimple
        onPress={() => navigation.navigate('Login')}
        size="m"
        testID="Favorites/login"
        text={t('global.action.login')}
      />
    </ResultSimple>
  );
}

/**
 * Both buttons share the width equally through flex 1, and the page's own flex 1 gives the list a
 * bounded height to scroll in.
 */
const sheet = Styles.create(({ insets }) => ({
  page: { flex: 1 },
  head: { gap: 4, padding: 16, paddingLeft: insets.left, paddingRight: insets.right },
  buttons: {
    flexDirection: 'row',
    gap: 12,
    // The coin of the tab bar stands out of it.
    paddingBottom: 40,
    paddingLeft: insets.left,
    paddingRight: insets.right,
    paddingTop: 12,
  },
  button: { flex: 1 },
}));
