/*
 * Keeps the rules of the widget's selection: toggling, the upper limit and the removal of markets
 * that the cache no longer has. Each accepted press is written to widgetStore at once, and both
 * this screen and the list read it back from there. The button saves nothing itself; it hands the
 * current names to the native module, each wrapped in an object.
 */
import { View } from 'react-native';
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import { WidgetModule } from '#/platform/widget';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonPrimary,
  ButtonSimple,
  hapticPlay,
  LoadFailed,
  Screen,
  ScreenStateLoading,
  useSearch,
  useStore,
} from '#/shared/designSystem';
import { FieldFormInputSearch } from '#/shared/designSystem/components/formSchema/FieldFormInputSearch';
import { t } from '#/shared/localization/t';
import type { StackRoute } from '#/shared/navigation/core/useRoute';
import { WidgetMarketsList } from './WidgetMarketsList';
import { widgetStore, widgetStoreActions } from './widgetStore';

/**
 * Checked only when a market is added, so a longer stored selection stays and can still be made
 * shorter.
 */
const MARKETS_MAX = 14;

/** Lets the user choose what the home-screen widget shows. */
export function WidgetMarketsScreen({ route }: { route: StackRoute }) {
  const { data: cache, isPending, refetch } = useQuery(marketListQuery());
  const { form, value: search } = useSearch(500);
  const stored = useStore(widgetStore, (state) => state.markets);
  if (isPending) return <ScreenStateLoading />;
  // The filter below looks names up in cache.data, so nothing can be chosen without it. The retry
  // runs the same query again.
  if (!cache) {
    return (
      <Screen testID={route.name}>
        <LoadFailed
          onRetry={refetch}
          style={{ marginTop: 48 }}
          title={t('screen.widget.markets.failed')}
        />
      </Screen>
    );
  }

  // A market that has closed could not be taken out of the selection any more.
  const selected = stored.filter((name) => name in cache.data);

  // Starts from the filtered names, so the next accepted press also clears closed markets from the
  // store.
  const select = (market: string) => {
    const { setWidgetMarkets } = widgetStoreActions();
    if (selected.includes(market)) {
      setWidgetMarkets(selected.filter((name) => name !== market));
    } else if (selected.length >= MARKETS_MAX) {
      // With 14 markets chosen, pressing another one changes nothing and only gives this feedback.
      hapticPlay('impactMedium');
    } else {
      // Added at the end, which keeps the names in the order of selection.
      setWidgetMarkets([...selected, market]);
    }
  };

  return (
    <Screen testID={route.name}>
      <FieldFormInputSearch
        control={form.control}
        name="search"
        placeholder={t('markets.search.placeholder')}
      />
      <View style={{ flex: 1 }}>
        <WidgetMarketsList onMarketPress={select} search={search} />
      </View>
      <Screen.ButtonContainer backgroundColor="bgLayer1">
        <ButtonSimple
          Button={ButtonPrimary}
          disabled={selected.length === 0}
          onPress={() =>
            WidgetModule.androidCreateWidget(selected.map((market) => ({ value: market })))
          }
          testID="Save"
          text={t('screen.widget.markets.create.button')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
