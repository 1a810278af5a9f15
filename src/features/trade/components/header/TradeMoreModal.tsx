/*
 * Offers a grid of actions for the current market, with a row above it that turns the market into
 * a favourite or back. Login, the kind of market, the app's features and the trade store decide
 * which actions appear. Pressing an action resolves the modal with its value, and carrying it out
 * is left to the caller. The favourite row works on its own and doesn't resolve the modal.
 */
import Bell from 'lucide-react-native/icons/bell';
import ChartPie from 'lucide-react-native/icons/chart-pie';
import Compass from 'lucide-react-native/icons/compass';
import Headset from 'lucide-react-native/icons/headset';
import Layers from 'lucide-react-native/icons/layers';
import ListOrdered from 'lucide-react-native/icons/list-ordered';
import Percent from 'lucide-react-native/icons/percent';
import RectangleEllipsis from 'lucide-react-native/icons/rectangle-ellipsis';
import Scale from 'lucide-react-native/icons/scale';
import Settings from 'lucide-react-native/icons/settings';
import Star from 'lucide-react-native/icons/star';
import { View } from 'react-native';
import { useUpdateFavorite } from '#/features/markets/core/favorite/useUpdateFavorite';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketPairNameText } from '#/features/markets/core/market/marketNames';
import { TradeCaptureFavoriteSource } from '#/features/markets/utils/marketsCapture';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  Icon,
  type IconDrawing,
  Modal,
  type ModalProps,
  Pressable,
  Styles,
  Text,
  useStore,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { tradeStore } from '../../core/store/tradeStore';
import { useViewSize } from '../orderBook/useViewSize';
import { ButtonItem } from './ButtonItem';
import { TradeMoreAction } from './tradeMore';

/**
 * The Record type demands an icon for each action, so a new action without one fails type
 * checking. The order here doesn't matter, as the buttons follow the order of TradeMoreAction.
 */
const ICONS: Record<TradeMoreAction, IconDrawing> = {
  [TradeMoreAction.Alerts]: Bell,
  [TradeMoreAction.Analytics]: ChartPie,
  [TradeMoreAction.Fees]: Percent,
  [TradeMoreAction.Brackets]: Layers,
  [TradeMoreAction.CollateralWeight]: Scale,
  [TradeMoreAction.Settings]: Settings,
  [TradeMoreAction.Support]: Headset,
  [TradeMoreAction.FavoritesShow]: RectangleEllipsis,
  [TradeMoreAction.FavoritesEdit]: ListOrdered,
  [TradeMoreAction.Guide]: Compass,
};

/** What else can be done from the trade screen. Resolves with the chosen action. */
export function TradeMoreModal({
  onReject,
  onResolve,
  payload: { market },
}: ModalProps<{ market: MarketMeta }, TradeMoreAction>) {
  const styles = useStyles(sheet);
  const isLoggedIn = useIsLoggedIn();
  // The width is known only after the first layout. The View that carries onLayout must therefore
  // be drawn even while it is empty, or the buttons, which need the width, would never appear.
  const { onLayout, size } = useViewSize();
  // True while the strip of favourites is on screen; the action that brings it back is then
  // pointless and left out.
  const isStripVisible = useStore(tradeStore, (state) => state.isFavoritesCycleVisible);
  const { futures, margin } = useAppFeatures();
  // Holds just the actions that have a condition. Collateral weight needs either futures or
  // margin, so it goes only when both are hidden.
  const isOffered: { [Action in TradeMoreAction]?: boolean } = {
    [TradeMoreAction.Alerts]: isLoggedIn,
    [TradeMoreAction.Analytics]: isLoggedIn,
    [TradeMoreAction.Brackets]: market.isFutures,
    [TradeMoreAction.CollateralWeight]: !featureIsHidden(futures) || !featureIsHidden(margin),
    [TradeMoreAction.FavoritesEdit]: isLoggedIn,
    [TradeMoreAction.FavoritesShow]: isLoggedIn && !isStripVisible,
  };
  // An action without an entry above counts as offered, and so would an entry of undefined; only
  // an explicit false removes one. For a logged-out user on a market that isn't a future, with
  // futures and margin both hidden, four of the ten remain: fees, guide, settings and support.
  const actions = Object.values(TradeMoreAction).filter((action) => isOffered[action] ?? true);
  return (
    <Modal accessibilityLabel={t('trade.header.more')} onClose={onReject} testID="TradeMoreModal">
      <Modal.Content>
        {isLoggedIn && <FavoriteRow market={market} />}
        <View onLayout={onLayout} style={styles.actions}>
          {size &&
            actions.map((type) => (
              <ButtonItem
                Icon={ICONS[type]}
                key={type}
                onPress={() => onResolve(type)}
                rowWidth={size.width}
                type={type}
              />
            ))}
        </View>
      </Modal.Content>
    </Modal>
  );
}

/**
 * Being a component of its own, it runs the favourite hook only when it is drawn, which is for
 * logged-in users.
 */
function FavoriteRow({ market }: { market: MarketMeta }) {
  const styles = useStyles(sheet);
  // The star's colour and the wording both follow isFavorite, so the row changes in place while
  // the modal stays open.
  const { handleFavoritePress, isFavorite } = useUpdateFavorite(market.market, {
    source: TradeCaptureFavoriteSource.TradeScreen,
  });
  return (
    <Pressable
      isControl
      onPress={() => void handleFavoritePress()}
      style={styles.favorite}
      testID="TradeMore/favorite"
    >
      <Icon
        Icon={Star}
        color={isFavorite ? 'accentOrange' : 'iconPrimary'}
        colorFill={isFavorite ? 'accentOrange' : undefined}
      />
      <Text color="textHead" variant="body-l">
        {t(isFavorite ? 'trade.more.unfavorite' : 'trade.more.favorite', {
          market: marketPairNameText(market),
        })}
      </Text>
    </Pressable>
  );
}

/**
 * The column gap is a share of the row, 8 points of a width of 320, and takes from the room that
 * the buttons have before they wrap.
 */
const sheet = Styles.create(({ theme }) => ({
  favorite: {
    alignItems: 'center',
    borderBottomColor: theme.color.border,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: 12,
    marginBottom: 20,
    paddingBottom: 16,
  },
  actions: { columnGap: '2.5%', flexDirection: 'row', flexWrap: 'wrap', rowGap: 16 },
}));
