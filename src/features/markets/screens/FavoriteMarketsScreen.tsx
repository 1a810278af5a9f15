/*
 * Lets a logged-in user reorder and remove favourite markets. The screen waits for the login and
 * the loaded favourites, then hands them to EditList, where useFavoriteEditList holds the rows
 * with their order and check marks. Each row's checkbox, its button and the end of a drag call
 * back into that hook, and the changed rows come back from it. Market records are looked up in the
 * shared list just for display.
 */
import ArrowUpToLine from 'lucide-react-native/icons/arrow-up-to-line';
import { View } from 'react-native';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonDelete,
  ButtonIcon,
  ButtonPlainSecondary,
  ButtonSimple,
  Screen,
  ScreenStateAbsent,
  ScreenStateNotAuthorized,
  SortableRows,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { MarketCheckbox } from '../components/favorite/MarketCheckbox';
import { MarketIconCompact } from '../components/market/MarketIconCompact';
import { MarketPairName } from '../components/market/MarketPairName';
import {
  CheckboxState,
  type MarketSelection,
  marketSelectionChecked,
} from '../core/favorite/MarketSelection';
import type { TradeFavorite } from '../core/favorite/tradeFavoriteList';
import { tradeFavoriteListQuery } from '../core/favorite/tradeFavoriteListQuery';
import { useFavoriteEditList } from '../core/favorite/useFavoriteEditList';
import { marketListQuery } from '../core/market/api/marketListQuery';
import type { MarketMeta } from '../core/market/MarketMeta';
import { marketCacheGetMeta } from '../core/market/marketCache';
import { marketMetaTryGuess } from '../core/market/marketMetaGuess';
import { marketPairNameText } from '../core/market/marketNames';

/**
 * Used by the row style and by SortableRows alike: if the two differed, rows would no longer be as
 * tall as the sortable list is told.
 */
const ROW_HEIGHT = 56;

type RowProps = {
  market: MarketMeta;
  state: CheckboxState;
  onToggle: () => void;
  /**
   * Left out for the first row, which then has no button to move it to the top.
   */
  onMoveTop?: () => void;
};

/**
 * Holds no state: the check mark comes in through `state`, and presses go out through the
 * callbacks.
 */
function Row({ market, state, onToggle, onMoveTop }: RowProps) {
  return (
    <View style={styles.row} testID={`Favorite-${market.market}`}>
      <MarketCheckbox label={marketPairNameText(market)} onPress={onToggle} state={state} />
      <MarketIconCompact market={market} />
      <MarketPairName
        color="textHead"
        containerStyle={styles.name}
        font="InterMedium"
        market={market}
        numberOfLines={1}
        variant="body-l"
      />
      {onMoveTop && (
        <ButtonIcon
          Button={ButtonPlainSecondary}
          Icon={ArrowUpToLine}
          accessibilityLabel={t('favorites.edit.moveTop', { market: marketPairNameText(market) })}
          onPress={onMoveTop}
          size="s"
          testID="MoveTop"
        />
      )}
    </View>
  );
}

/**
 * Separate from the screen so that useFavoriteEditList starts with loaded favourites; the screen
 * returns early without them, and a hook can't follow an early return.
 */
function EditList({ favorites }: { favorites: TradeFavorite[] }) {
  const { card } = useStyles(sheet);
  const navigation = useNavigation();
  const { data: cache } = useQuery(marketListQuery());
  const edit = useFavoriteEditList(favorites);
  // Decides whether the remove button is there and supplies the number in its text.
  const { length: count } = marketSelectionChecked(edit.rows);

  const remove = async () => {
    // A falsy result closes the screen, a truthy one keeps it open.
    if (!(await edit.onPressRemoveChecked())) navigation.goBack();
  };
  const rowRender = ({ market: name, state }: MarketSelection) => {
    // The shared list may not be loaded yet or may lack a favourite. The name then has to do:
    // "BTC_USDT" gives a record with both tickers but no images, while a text such as "BTC" can't
    // be split and is shown as it is.
    const market = marketCacheGetMeta(cache, name) ?? marketMetaTryGuess(name);
    // The checkbox callback takes the state to be set, not a toggle, so the opposite of the
    // present one is passed.
    const isChecked = state === CheckboxState.Checked;
    return market ? (
      <Row
        market={market}
        onMoveTop={edit.rows[0]?.market === name ? undefined : () => edit.onPressMoveTop(name)}
        onToggle={() =>
          edit.onPressCheckbox(name, isChecked ? CheckboxState.Unchecked : CheckboxState.Checked)
        }
        state={state}
      />
    ) : (
      <Text>{name}</Text>
    );
  };

  return (
    <>
      <Screen.Content>
        <View style={[styles.row, styles.head]}>
          <MarketCheckbox
            label={t('favorites.edit.all')}
            onPress={edit.onPressMainCheckbox}
            state={edit.mainState}
          />
          <Text>{t('favorites.edit.all')}</Text>
        </View>
        <View style={card}>
          <SortableRows
            itemKey={({ market }) => market}
            items={edit.rows}
            onDragEnd={edit.dragEnd}
            renderRow={rowRender}
            rowHeight={ROW_HEIGHT}
          />
        </View>
      </Screen.Content>
      <Screen.ButtonContainer>
        {count > 0 && (
          <ButtonSimple
            Button={ButtonDelete}
            onPress={remove}
            testID="Remove"
            text={t('favorites.edit.remove', { count })}
          />
        )}
      </Screen.ButtonContainer>
    </>
  );
}

/** The user's favourite markets, to be put in order and removed. */
export function FavoriteMarketsScreen() {
  const isLoggedIn = useIsLoggedIn();
  const { data: favorites, isError, refetch } = useQuery(tradeFavoriteListQuery());
  // Comes before the check for data, so that a logged-out user is asked to log in instead of
  // seeing the state for absent favourites.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // True while loading as well as after a failure, which is why `isError` and `refetch` are passed
  // on. An empty list is not absent and opens the editor without rows.
  if (!favorites) {
    return <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('markets.failed.title')} />;
  }
  return (
    <Screen testID="FavoriteMarkets">
      <EditList favorites={favorites} />
    </Screen>
  );
}

const styles = Styles.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 12, height: ROW_HEIGHT },
  head: { paddingLeft: 12 },
  name: { flex: 1 },
});

/**
 * Depends on the theme, so it is read through useStyles inside the component, unlike the fixed
 * styles above.
 */
const sheet = Styles.create(({ theme }) => ({
  card: { backgroundColor: theme.color.bgLayer1, borderRadius: 16 },
}));
