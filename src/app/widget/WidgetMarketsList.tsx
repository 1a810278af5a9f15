import { tradeFavoriteListQuery } from '#/features/markets/core/favorite/tradeFavoriteListQuery';
import { marketDynamicListQuery } from '#/features/trade/core/market/api/marketDynamicListQuery';
import { marketListQuery } from '#/features/trade/core/market/api/marketListQuery';
import { marketCacheGetValues } from '#/features/trade/core/market/marketCache';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import { BaseFlashList, ResultNotFound, ResultSimple, useStore } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { WidgetMarketHeader } from './WidgetMarketHeader';
import { WidgetMarketItem } from './WidgetMarketItem';
import { type WidgetMarketEntry, widgetMarketEntries } from './widgetMarketEntries';
import { widgetStore } from './widgetStore';

type WidgetMarketsListProps = { search: string; onMarketPress: (market: string) => void };

/** The markets that the widget can show. */
export function WidgetMarketsList({ search, onMarketPress }: WidgetMarketsListProps) {
  const { t } = useTranslation();
  const features = useAppFeatures();
  const { data: cache } = useQuery(marketListQuery());
  const { data: favorites = [] } = useQuery(tradeFavoriteListQuery());
  // Once: rows that change places under the finger would be pressed by mistake.
  const { data: dynamics, isPending } = useQuery(marketDynamicListQuery(), {
    refetchInterval: false,
  });
  const { data: rates, isPending: areRatesPending } = useQuery(currencyRatesQuery());
  const selected = useStore(widgetStore, (state) => state.markets);
  if (isPending || areRatesPending) return null;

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
