/*
 * Draws the user's chosen markets in two forms: the first few as large cards, the rest as compact
 * rows inside one shared card. The list comes from `useHomeMarketChartsList`, and its market names
 * then drive a second query whose live figures are laid over each market before it is drawn. The
 * large cards and the rows take the same merged record, build their curve with `homeMarketCurve`
 * and open the chart screen on a press. They differ in the analytics event they report. Until the
 * list has arrived, a skeleton or a retry message takes its place.
 */
import { View } from 'react-native';
import { MarketCellPrice } from '#/features/markets/components/market/MarketCellPrice';
import { MarketIcon } from '#/features/markets/components/market/MarketIcon';
import { MarketIconCompact } from '#/features/markets/components/market/MarketIconCompact';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import { marketDynamicMatchListQuery } from '#/features/markets/core/market/api/marketDynamicMatchListQuery';
import { marketPriceFormat } from '#/features/markets/core/market/marketPriceFormat';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  AnimationSection,
  BadgeInfo,
  BadgeSimple,
  BaseBone,
  besideOrBelow,
  colorFromChange,
  LoadFailed,
  Pressable,
  RADIUS,
  Skeleton,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import {
  HOME_MARKET_BIG_HEIGHT,
  HOME_MARKET_BIG_ITEMS,
  HOME_MARKET_LIST_MAX_ITEMS,
  HOME_MARKET_ROW_HEIGHT,
} from '../core/homeConstants';
import {
  homeCaptureMarketBannerClick,
  homeCaptureMarketListClick,
} from '../utils/analytics/homeCapture';
import { HomeMarketChart } from './HomeMarketChart';
import {
  type HomeMarket,
  type HomeMarketChartsList,
  homeMarketCurve,
  useHomeMarketChartsList,
} from './homeMarketCharts';

const CHART_HEIGHT = 94;

/**
 * Reports the press before it navigates. The caller passes the capture function, so that large
 * cards count as banner clicks and rows as list clicks while both lead to the same chart.
 */
function useChartOpen({ market }: HomeMarket, capture: (properties: { market: string }) => void) {
  const navigation = useNavigation();
  return () => {
    capture({ market });
    navigation.navigate('Chart', { market });
  };
}

function HomeMarketBigSection({ isNew, market }: { isNew: boolean; market: HomeMarket }) {
  const styles = useStyles(sheet);
  const open = useChartOpen(market, homeCaptureMarketBannerClick);
  // The last graph point gives way to the current price: a graph of 1, 2, 3 with a price of 4
  // yields the data 1, 2, 4. The first point, here 1, also serves as the chart's `reference`,
  // which is undefined when no finite value is left.
  const chart = homeMarketCurve(market);
  const price = marketPriceFormat(market.price, market);
  return (
    <Pressable
      onPress={open}
      style={[styles.card, styles.big]}
      testID={`HomeMarket/${market.market}`}
    >
      <View style={styles.line}>
        <MarketIcon market={market} size={20} />
        <MarketPairName
          color="textHead"
          containerStyle={styles.name}
          market={market}
          numberOfLines={1}
        />
      </View>
      <Text font="InterNumbers" numberOfLines={1} variant="h4">
        {price}
      </Text>
      <View style={styles.line}>
        <Text color={colorFromChange(Number(market.dynamic))} font="InterNumbers" variant="body-s">
          {formatPercent(market.dynamic, { exact: true })}
        </Text>
        {isNew && <BadgeSimple Badge={BadgeInfo} size="s" text={t('home.marketNew')} />}
      </View>
      <HomeMarketChart {...chart} height={CHART_HEIGHT} reference={chart.data[0]} size="m" />
    </Pressable>
  );
}

function HomeMarketPreviewCell({ isNew, market }: { isNew: boolean; market: HomeMarket }) {
  const styles = useStyles(sheet);
  const open = useChartOpen(market, homeCaptureMarketListClick);
  const { line, name, value } = besideOrBelow();
  return (
    <Pressable onPress={open} style={[styles.row, line]} testID={`HomeMarket/${market.market}`}>
      <MarketIconCompact market={market} size={28} />
      <View style={[styles.rowName, name]}>
        <MarketPairName color="textHead" market={market} numberOfLines={1} />
        {isNew && <BadgeSimple Badge={BadgeInfo} size="s" text={t('home.marketNew')} />}
      </View>
      <View style={{ width: 56 }}>
        <HomeMarketChart {...homeMarketCurve(market)} height={32} />
      </View>
      <View style={[styles.rowPrice, value]}>
        <MarketCellPrice market={market} />
      </View>
    </Pressable>
  );
}

/**
 * Returns null for an empty list, so that no empty card is drawn. This happens when the user has
 * no more markets than `HOME_MARKET_BIG_ITEMS`, because the slice passed in is then empty.
 */
function HomeMarketSmallSection({ last, markets }: HomeMarketChartsList) {
  const styles = useStyles(sheet);
  if (markets.length === 0) return null;
  return (
    <AnimationSection style={styles.card}>
      {markets.map((market) => (
        <HomeMarketPreviewCell isNew={market.market === last} key={market.market} market={market} />
      ))}
    </AnimationSection>
  );
}

/** The markets that the user chose for the home screen. */
export function HomeMarkets() {
  const styles = useStyles(sheet);
  // This hook also writes: it removes names that the answer no longer holds from the stored
  // choice. While a changed choice loads, it keeps giving the previous list, so the skeleton does
  // not come back on each edit.
  const { data, isError, refetch } = useHomeMarketChartsList();
  // Sorted so that a mere change of order asks for the same set of names. `map` has already made a
  // new array, so the sort leaves the cached answer and the order on screen untouched.
  const names = data?.markets.map(({ market }) => market).sort() ?? [];
  const live = useQuery(marketDynamicMatchListQuery({ markets: names }), {
    enabled: names.length > 0,
  }).data;

  // An error counts only while there is nothing to show. When a later refetch fails, the list
  // already loaded stays on the screen.
  if (!data && isError)
    return <LoadFailed onRetry={refetch} size="s" title={t('markets.failed.title')} />;
  if (!data) {
    return (
      <Skeleton style={styles.sections}>
        <BaseBone style={[styles.card, { height: HOME_MARKET_BIG_HEIGHT }]} />
        <BaseBone
          style={[styles.card, { height: HOME_MARKET_LIST_MAX_ITEMS * HOME_MARKET_ROW_HEIGHT }]}
        />
      </Skeleton>
    );
  }
  // The live record is spread last, so its fields win over those of the list, and fields it lacks,
  // such as an absent `graph`, stay. Before live figures arrive, the spread of undefined adds
  // nothing and the list's own figures are shown.
  const markets = data.markets.map((market) => ({ ...market, ...live?.[market.market] }));
  return (
    <View style={styles.sections}>
      <View style={styles.cards}>
        {markets.slice(0, HOME_MARKET_BIG_ITEMS).map((market) => (
          <HomeMarketBigSection
            isNew={market.market === data.last}
            key={market.market}
            market={market}
          />
        ))}
      </View>
      <HomeMarketSmallSection last={data.last} markets={markets.slice(HOME_MARKET_BIG_ITEMS)} />
    </View>
  );
}

/**
 * The big card and the row take their minimum heights from the same constants as the skeleton, so
 * change them there and not here.
 */
const sheet = Styles.create(({ theme }) => ({
  sections: { gap: SPACE.s },
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.s },
  card: { backgroundColor: theme.color.bgLayer1, borderRadius: RADIUS.l },
  big: {
    flexBasis: 120,
    flexGrow: 1,
    justifyContent: 'space-between',
    minHeight: HOME_MARKET_BIG_HEIGHT,
    paddingBottom: SPACE.xs,
    paddingHorizontal: SPACE.m,
    paddingTop: SPACE.m,
  },
  line: { alignItems: 'center', flexDirection: 'row', gap: 6 },
  name: { flexShrink: 1 },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.s,
    minHeight: HOME_MARKET_ROW_HEIGHT,
    paddingHorizontal: SPACE.m,
  },
  rowName: { alignItems: 'flex-start', flex: 1 },
  rowPrice: { minWidth: 84 },
}));
