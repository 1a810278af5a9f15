import X from 'lucide-react-native/icons/x';
import { ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';
import { tradeFavoriteListQuery } from '#/features/markets/core/favorite/tradeFavoriteListQuery';
import {
  MarketListTab,
  tradeModeIntoMarketListTab,
} from '#/features/markets/core/list/MarketListTab';
import { useMarketFiguresFresh } from '#/features/markets/core/list/useMarketData';
import { MarketListPoll, useMarketListLive } from '#/features/markets/core/list/useMarketListLive';
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketCacheGetMeta } from '#/features/markets/core/market/marketCache';
import { marketIntoTradeMode } from '#/features/markets/core/market/marketTradeMode';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import {
  tradeCaptureFavoritePairClick,
  tradeCaptureFavoritePairsClose,
} from '#/features/markets/utils/marketsCapture';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Icon, Pressable, Styles, TOUCH_AREA_MIN, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { tradeStoreActions } from '../../core/store/tradeStore';
import { FavoritesCycleItem } from './FavoritesCycleItem';

export type FavoritesStripProps = {
  onSelectMarket: (market: string, tab: MarketListTab) => void;
  style?: StyleProp<ViewStyle>;
};

/** The favourite markets and their changes, to be pressed. */
export function FavoritesStrip({ onSelectMarket, style }: FavoritesStripProps) {
  const styles = useStyles(sheet);
  const { data: favorites = [] } = useQuery(tradeFavoriteListQuery());
  const { data: markets } = useQuery(marketListQuery());
  const listed = favorites.flatMap(({ market }) => marketCacheGetMeta(markets, market) ?? []);
  const { rows } = useMarketListLive({
    fresh: useMarketFiguresFresh(),
    markets: listed,
    poll: MarketListPoll.All,
  });

  const handleMarketSelect = (name: string) => () => {
    tradeCaptureFavoritePairClick({ pair: name });
    onSelectMarket(name, listTab(marketCacheGetMeta(markets, name)));
  };
  const close = () => {
    tradeCaptureFavoritePairsClose();
    tradeStoreActions().setFavoritesCycleVisible(false);
  };
  // The place is kept, so that nothing moves under the finger.
  if (!rows) return <View style={[styles.strip, style]} />;
  return (
    <View style={[styles.strip, style]} testID="FavoritesCycle">
      <ScrollView
        contentContainerStyle={styles.chips}
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.clip}
      >
        {rows.map((row, index) => (
          <FavoritesCycleItem
            dynamic={row.dynamic}
            favorite={{ market: row.market, priority: index }}
            handleMarketSelect={handleMarketSelect}
            isLast={index === rows.length - 1}
            key={row.market}
            market={row}
          />
        ))}
      </ScrollView>
      <View style={styles.divider} />
      <Pressable
        accessibilityLabel={t('trade.header.favorites.close')}
        isControl
        onPress={close}
        testID="FavoritesCycle/close"
      >
        <Icon Icon={X} color="iconSecondary" size={20} />
      </Pressable>
    </View>
  );
}

function listTab(market: MarketMeta | undefined): MarketListTab {
  return market
    ? tradeModeIntoMarketListTab(marketIntoTradeMode(market, TradeMode.Spot))
    : MarketListTab.Spot;
}

const FADE = 40;

const sheet = Styles.create(({ theme }) => ({
  strip: { alignItems: 'center', flexDirection: 'row', gap: 12, height: 36 },
  // Taller than the strip: the view would cut off what a finger may hit.
  chips: { alignItems: 'center', height: TOUCH_AREA_MIN, paddingRight: FADE },
  clip: {
    flex: 1,
    maskImage: `linear-gradient(to left, transparent, black ${FADE}px)`,
  },
  divider: { backgroundColor: theme.color.border, height: 24, width: 1 },
}));
