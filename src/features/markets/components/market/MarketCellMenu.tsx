/*
 * Draws the row of icon buttons that MarketCell shows in a popover over a held market. The
 * favourite button is there for all markets, while the alert and move-to-top buttons depend on the
 * payload. A press closes the menu first and then runs its action.
 */
import ArrowUpToLine from 'lucide-react-native/icons/arrow-up-to-line';
import BellPlus from 'lucide-react-native/icons/bell-plus';
import Star from 'lucide-react-native/icons/star';
import { View } from 'react-native';
import {
  type Color,
  Icon,
  type IconDrawing,
  Pressable,
  Styles,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { tradeFavoriteMoveToTop } from '../../core/favorite/tradeFavoriteMoveToTop';
import { useUpdateFavorite } from '../../core/favorite/useUpdateFavorite';
import type { MarketListRow } from '../../core/list/marketListRows';
import { TradeCaptureFavoriteSource } from '../../utils/marketsCapture';

type MarketCellMenuButtonProps = {
  Icon: IconDrawing;
  color?: Color;
  colorFill?: Color;
  onPress: () => void;
  accessibilityLabel?: string;
  testID?: string;
};

/**
 * The `Icon` prop is renamed because the design system's Icon, which draws it, has the same name.
 * The label, the test ID and the press handler pass through to the pressable.
 */
function MarketCellMenuButton({
  Icon: Drawing,
  color,
  colorFill,
  ...props
}: MarketCellMenuButtonProps) {
  return (
    <Pressable {...props} style={styles.button}>
      <Icon Icon={Drawing} color={color} colorFill={colorFill} />
    </Pressable>
  );
}

/**
 * What the opener supplies. `onClose` is kept apart in MarketCellMenuProps, since MarketCell
 * doesn't pass it to popoverPresent.
 */
export type MarketCellMenuPayload = {
  market: MarketListRow;
  /**
   * Without this handler there is no alert button.
   */
  onSelectAlert?: (market: MarketListRow) => void;
  showMoveToTop?: boolean;
};

type MarketCellMenuProps = MarketCellMenuPayload & { onClose: () => void };

/** What can be done with a market without opening it. */
export function MarketCellMenu({
  market,
  onClose,
  onSelectAlert,
  showMoveToTop,
}: MarketCellMenuProps) {
  // Hides the module's `styles` inside this component: `menu` comes from the themed sheet, while
  // MarketCellMenuButton above takes `button` from the module's.
  const styles = useStyles(sheet);
  // isFavorite decides the star's label, colour and fill together, so the button shows what a
  // press would undo or do.
  const { handleFavoritePress, isFavorite } = useUpdateFavorite(market.market, {
    source: TradeCaptureFavoriteSource.MarketsScreen,
  });
  // Returns a handler instead of acting at once. Closing comes first, so an action that leads to
  // another screen starts after the menu has been told to go. Promises of the actions are dropped
  // with `void`, so nothing here waits for them or handles their failure.
  const thenClose = (action: () => void) => () => {
    onClose();
    action();
  };
  return (
    <View style={styles.menu}>
      <MarketCellMenuButton
        Icon={Star}
        accessibilityLabel={t(isFavorite ? 'markets.menu.unfavorite' : 'markets.menu.favorite')}
        color={isFavorite ? 'accentOrange' : 'iconPrimaryInvert'}
        colorFill={isFavorite ? 'accentOrange' : undefined}
        onPress={thenClose(() => void handleFavoritePress())}
        testID="MarketMenu/favorite"
      />
      {onSelectAlert && (
        <MarketCellMenuButton
          Icon={BellPlus}
          accessibilityLabel={t('markets.menu.alert')}
          color="iconPrimaryInvert"
          onPress={thenClose(() => onSelectAlert(market))}
          testID="MarketMenu/alert"
        />
      )}
      {showMoveToTop && (
        <MarketCellMenuButton
          Icon={ArrowUpToLine}
          accessibilityLabel={t('markets.menu.moveToTop')}
          color="iconPrimaryInvert"
          onPress={thenClose(() => void tradeFavoriteMoveToTop(market.market))}
          testID="MarketMenu/moveToTop"
        />
      )}
    </View>
  );
}

/**
 * The background is the colour that MarketCell gives the popover's arrow; change both together, or
 * the arrow stands out from the menu.
 */
const sheet = Styles.create(({ theme }) => ({
  menu: {
    backgroundColor: theme.color.accentBlackInvert,
    borderRadius: 12,
    flexDirection: 'row',
    paddingHorizontal: 4,
  },
}));

/**
 * With all three buttons the menu is 3 × 56 + 2 × 4 = 176 wide.
 */
const styles = Styles.create({
  button: { alignItems: 'center', height: 48, justifyContent: 'center', width: 56 },
});
