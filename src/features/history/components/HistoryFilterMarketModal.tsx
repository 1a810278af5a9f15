/*
 * Lets the user pick one market, or all of them, from a searchable list. The markets come from the
 * market list query and pass two tests, the kind of market the caller asked for and the search
 * text, before they become rows. One `row` function draws both the markets and the entry for all,
 * and pressing a row resolves the modal with what it stands for. Closing the modal rejects it
 * instead.
 */
import Check from 'lucide-react-native/icons/check';
import { MarketIcon } from '#/features/markets/components/market/MarketIcon';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketCacheGetValues } from '#/features/markets/core/market/marketCache';
import { marketMetaMatchesSearch } from '#/features/markets/core/market/marketMetaMatchesSearch';
import { marketIntoFeature } from '#/features/markets/core/market/marketTradeMode';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  FieldFormInputSearch,
  Icon,
  LoadAbsent,
  type ModalProps,
  ModalScreen,
  Pressable,
  RADIUS,
  ResultNotFound,
  ResultSimple,
  SPACE,
  Styles,
  Text,
  useSearch,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';

/** "collateral" are the markets on which positions are held: margin and futures. */
export type HistoryFilterMarketKind = 'futures' | 'futuresVisible' | 'spot' | 'collateral';

/**
 * Kinds may overlap: a market with `isMargin` set and `isFutures` unset passes for both "spot" and
 * "collateral".
 */
function historyFilterMarketIsListed(
  market: MarketMeta,
  filter: HistoryFilterMarketKind | undefined,
  features: FeatureMap,
): boolean {
  switch (filter) {
    case 'futures':
      return market.isFutures;
    case 'futuresVisible':
      // Futures need a second test here, because whether a market's feature is hidden depends on
      // the app's features and not on the market alone.
      return market.isFutures && !featureIsHidden(marketIntoFeature(market, features));
    case 'spot':
      return !market.isFutures;
    case 'collateral':
      return market.isFutures || market.isMargin;
    // Without a filter every market is listed. A new kind that gets no case of its own would land
    // here too.
    default:
      return true;
  }
}

type Payload = {
  filter?: HistoryFilterMarketKind;
  /**
   * Only the id is compared, so callers don't need the whole market record.
   */
  selectedItem?: Pick<MarketMeta, 'market'>;
  /** Leaves out the row for all markets. */
  required?: boolean;
};

/** Resolves with the chosen market, or with nothing for all markets. */
export function HistoryFilterMarketModal({
  onReject,
  onResolve,
  payload: { filter, required, selectedItem },
}: ModalProps<Payload, MarketMeta | undefined>) {
  const styles = useStyles(sheet);
  const features = useAppFeatures();
  const { form, value: search } = useSearch();
  const { data, error, refetch } = useQuery(marketListQuery());
  // This also runs before the query has data, but the result is rendered only once `data` is
  // there.
  const markets = marketCacheGetValues(data).filter(
    (market) =>
      historyFilterMarketIsListed(market, filter, features) &&
      marketMetaMatchesSearch(market, search),
  );

  // With nothing selected both sides are undefined, so `isSelected()` is true for the row of all
  // markets; with a market selected, only the row with the same id matches.
  const isSelected = (market?: MarketMeta) => market?.market === selectedItem?.market;
  // Called without a market, it draws the row for all markets, which resolves with undefined.
  const row = (market?: MarketMeta) => (
    <Pressable
      accessibilityRole="radio"
      aria-checked={isSelected(market)}
      onPress={() => onResolve(market)}
      style={styles.row}
      testID={`HistoryFilterMarket/${market?.market ?? 'all'}`}
    >
      {market && <MarketIcon market={market} size={24} />}
      {market ? (
        <MarketPairName color="textHead" containerStyle={styles.name} market={market} />
      ) : (
        <Text color="textHead" style={styles.name}>
          {t('historyFilterMarket.all')}
        </Text>
      )}
      {isSelected(market) && <Icon color="link" Icon={Check} size={20} />}
    </Pressable>
  );

  // `data` is checked before `error`, so a list that is already there stays in view when a later
  // fetch fails. The row for all markets is left out during a search, as it is no match for the
  // text; that also lets the empty result show by itself.
  return (
    <ModalScreen onClose={onReject} testID="HistoryFilterMarketModal">
      <ModalScreen.ContentView style={styles.content}>
        <ModalScreen.Title>{t('historyFilterMarket.title')}</ModalScreen.Title>
        <FieldFormInputSearch
          control={form.control}
          name="search"
          placeholder={t('markets.search.placeholder')}
          testID="Market/select/searchInput"
        />
        {data ? (
          <ModalScreen.List
            data={markets}
            keyExtractor={({ market }) => market}
            ListEmptyComponent={
              <ResultSimple Result={ResultNotFound} title={t('historyFilterMarket.empty')} />
            }
            ListHeaderComponent={required || search ? null : row()}
            renderItem={({ item }) => row(item)}
            toBottom
          />
        ) : (
          <LoadAbsent query={{ error, refetch }} title={t('historyFilterMarket.failed')} />
        )}
      </ModalScreen.ContentView>
    </ModalScreen>
  );
}

/**
 * `gap` spaces the parts inside a row, while `marginBottom` separates the rows in the list.
 */
const sheet = Styles.create(({ theme }) => ({
  content: { gap: SPACE.m },
  row: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer2,
    borderRadius: RADIUS.s,
    flexDirection: 'row',
    gap: SPACE.m,
    height: 48,
    marginBottom: SPACE.s,
    paddingHorizontal: SPACE.m,
  },
  name: { flex: 1 },
}));
