/*
 * The header of the chart screen: the market's name opens a list to choose another one, and a star
 * marks the market as a favorite. The choice isn't applied here but handed to the owner, which
 * passes the new market and mode back as props. The star looks after itself, with its own hooks
 * for the login and the favorite, and needs only the market.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import Star from 'lucide-react-native/icons/star';
import { View } from 'react-native';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import { useUpdateFavorite } from '#/features/markets/core/favorite/useUpdateFavorite';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { TradeCaptureFavoriteSource } from '#/features/markets/utils/marketsCapture';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { Icon, modalPresent, Pressable, Styles, TOUCH_AREA_MIN } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { TradeMarketSelectModalLazy } from '../header/TradeMarketSelectModalLazy';

type ChartScreenHeaderProps = {
  market: MarketMeta;
  mode: TradeMode;
  /**
   * Gets market and mode together, as a choice in the list can change both.
   */
  onSelect: (choice: { market: string; mode: TradeMode }) => void;
};

/** The market's name, which leads to the others, and its star. */
export function ChartScreenHeader({ market, mode, onSelect }: ChartScreenHeaderProps) {
  const select = () => {
    // The modal's promise resolves with the choice, which goes to the owner as it is. `void` marks
    // that nobody waits for it.
    void modalPresent(TradeMarketSelectModalLazy, { mode }).then(onSelect);
  };
  return (
    <NavigationHeader right={<FavoriteButton market={market} />}>
      <View accessibilityRole="header" style={styles.title}>
        <Pressable
          accessibilityHint={t('chart.screen.market')}
          isControl
          onPress={select}
          style={styles.name}
          testID="Chart/market"
        >
          <MarketPairName color="textHead" market={market} numberOfLines={1} variant="h4" />
          <Icon Icon={ChevronDown} color="iconSecondary" size={16} />
        </Pressable>
      </View>
    </NavigationHeader>
  );
}

function FavoriteButton({ market }: Pick<ChartScreenHeaderProps, 'market'>) {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  // Tied to the market's name, so the star follows when the owner passes another market. The
  // source tells analytics where the press was made.
  const { handleFavoritePress, isFavorite } = useUpdateFavorite(market.market, {
    source: TradeCaptureFavoriteSource.ChartScreen,
  });
  // The label names what a press will do, not the present state: a favorite reads as the action
  // that removes it. The color and the fill show the state.
  return (
    <Pressable
      accessibilityLabel={t(isFavorite ? 'markets.menu.unfavorite' : 'markets.menu.favorite')}
      isControl
      onPress={() => {
        // Without a login nothing is changed, and the press leads to the login screen instead.
        if (isLoggedIn) void handleFavoritePress();
        else navigation.navigate('Login');
      }}
      style={styles.star}
      testID="Chart/favorite"
    >
      <Icon
        Icon={Star}
        color={isFavorite ? 'accentOrange' : 'iconPrimary'}
        colorFill={isFavorite ? 'accentOrange' : undefined}
      />
    </Pressable>
  );
}

/**
 * Name and star keep the least touch height, though the icons are smaller. The title may shrink,
 * so a long name is cut to its one line and leaves the star its room.
 */
const styles = Styles.create({
  title: { flexShrink: 1 },
  name: { alignItems: 'center', flexDirection: 'row', gap: 4, minHeight: TOUCH_AREA_MIN },
  // Its picture ends where the screen's content does.
  star: {
    alignItems: 'flex-end',
    height: TOUCH_AREA_MIN,
    justifyContent: 'center',
    width: TOUCH_AREA_MIN,
  },
});
