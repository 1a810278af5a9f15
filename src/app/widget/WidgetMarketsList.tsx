/*
 * Draws the searchable list of markets with a checkbox on each row. Four queries supply the
 * markets, the favourites, the trading figures and the currency rates; widgetMarketEntries filters
 * and sorts them into one flat array that mixes section titles with markets. The selection is only
 * read here, from widgetStore. A press goes up through onMarketPress, and its result comes back as
 * a changed store and so as a new checkbox value.
 */
import { View } from 'react-native';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import { tradeFavoriteListQuery } from '#/features/markets/core/favorite/tradeFavoriteListQuery';
import { marketDynamicListQuery } from '#/features/markets/core/market/api/marketDynamicListQuery';
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketCacheGetValues } from '#/features/markets/core/market/marketCache';
import { marketPairNameText } from '#/features/markets/core/market/marketNames';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import {
  BaseFlashList,
  CurrencyIcon,
  ResultNotFound,
  ResultSimple,
  Row,
  Styles,
  Text,
  useStore,
} from '#/shared/designSystem';
import { Checkbox } from '#/shared/designSystem/components/control/Checkbox';
import { t } from '#/shared/localization/t';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { type WidgetMarketEntry, widgetMarketEntries } from './widgetMarketEntries';
import { widgetStore } from './widgetStore';

type WidgetMarketItemProps = {
  market: MarketMeta;
  isSelected: boolean;
  onPress: (market: string) => void;
};

function WidgetMarketItem({ market: meta, isSelected, onPress }: WidgetMarketItemProps) {
  const { market, stockImage, stockName } = meta;
  // The row and its checkbox share this handler, and the checkbox's new value is ignored. The
  // parent decides whether a press adds or removes, so a press that it turns down leaves
  // isSelected as it was.
  const select = () => onPress(market);
  return (
    <Row accessible={false} onPress={select} testID={`Market/${market}`}>
      <CurrencyIcon recyclingKey={market} size={36} url={stockImage} />
      <Row.TextBlock>
        <MarketPairName color="textHead" font="InterMedium" market={meta} />
        <Text color="textHint" variant="body-s">
          {stockName}
        </Text>
      </Row.TextBlock>
      <Checkbox
        accessibilityLabel={marketPairNameText(meta)}
        onValueChange={select}
        value={isSelected}
      />
    </Row>
  );
}

function WidgetMarketHeader({ title }: { title: string }) {
  return (
    <View style={styles.header}>
      <Text.Heading variant="body-l">{title}</Text.Heading>
    </View>
  );
}

type WidgetMarketsListProps = { search: string; onMarketPress: (market: string) => void };

/** The markets that the widget can show. */
export function WidgetMarketsList({ search, onMarketPress }: WidgetMarketsListProps) {
  const features = useAppFeatures();
  const { data: cache } = useQuery(marketListQuery());
  // The list doesn't wait for the favourites. Until they are there, each market stands under
  // "all".
  const { data: favorites = [] } = useQuery(tradeFavoriteListQuery());
  // Once: rows that change places under the finger would be pressed by mistake.
  const { data: dynamics, isPending } = useQuery(marketDynamicListQuery(), {
    refetchInterval: false,
  });
  // The rates turn volumes in different currencies into comparable ones, so the order of the rows
  // depends on them as much as on the volumes.
  const { data: rates, isPending: areRatesPending } = useQuery(currencyRatesQuery());
  const selected = useStore(widgetStore, (state) => state.markets);
  // Drawing before both have come would show an order that changes a moment later, under the
  // user's finger.
  if (isPending || areRatesPending) return null;

  // An entry has either a section or a market, and the presence of the section key tells which.
  // getItemType and keyExtractor below use the same test, so a new kind of entry must be added in
  // all three places. Separate item types keep the list from recycling a title's view for a market
  // row.
  const renderItem = ({ item }: { item: WidgetMarketEntry }) =>
    'section' in item ? (
      <WidgetMarketHeader title={t(`screen.widget.markets.section.${item.section}`)} />
    ) : (
      <WidgetMarketItem
        isSelected={selected.includes(item.market.market)}
        market={item.market}
        onPress={onMarketPress}
      />
    );

  return (
    <BaseFlashList
      ListEmptyComponent={
        <ResultSimple
          Result={ResultNotFound}
          style={{ marginTop: 24 }}
          title={t('markets.empty')}
        />
      }
      contentContainerStyle={{ paddingTop: 8 }}
      data={widgetMarketEntries({
        dynamics,
        favorites: favorites.map(({ market }) => market),
        features,
        markets: marketCacheGetValues(cache),
        rates,
        search,
      })}
      getItemType={(item) => ('section' in item ? 'section' : 'market')}
      keyExtractor={(item) => ('section' in item ? item.section : item.market.market)}
      renderItem={renderItem}
    />
  );
}

const styles = Styles.create({
  header: { alignItems: 'flex-end', flexDirection: 'row', flexGrow: 1, paddingVertical: 8 },
});
