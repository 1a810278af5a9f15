// The token's market: its figures and its price over a day.

import { View, type ViewProps } from 'react-native';
import { marketInfoQuery } from '#/features/markets/core/market/api/marketInfoQuery';
import { MARKET_KXT_STABLE } from '#/features/markets/core/market/marketConstants';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  BadgeChange,
  BoneText,
  Chart,
  type ChartOption,
  colorWithOpacity,
  LoadAbsent,
  RADIUS,
  Skeleton,
  SPACE,
  Styles,
  Text,
  type Theme,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatNumber } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { dateFormatWithMask } from '#/shared/time/dateFormat';
import { type KxtPricePoint, kxtPricesQuery } from '../../core/api/kxtPrices';

/**
 * Shared by the curve and the waiting box, so the layout keeps its height when the chart replaces
 * it.
 */
const CHART_HEIGHT = 220;

/**
 * The header and the chart both ask through this hook, so they read the same market and their
 * figures agree.
 */
const useKxtMarket = () => useQuery(marketInfoQuery({ market: MARKET_KXT_STABLE }));
/**
 * Undefined is accepted because the header still draws its price when the market failed to load.
 */
const priceFormat = (price: string | undefined) => formatMoney(price, CURRENCY_STABLE);
/**
 * Used by the header's pill and the chart's badge, so one change reads alike in both.
 */
const changeFormat = (change: string) => formatPercent(change, { exact: true, sign: true });

function MarketSection({ volume }: { volume: string | undefined }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.market}>
      <Text color="textHead">{t('kxt.boost.screenName')}</Text>
      <Text variant="body-xs">
        {t('screen.token.landing.volume', { value: formatNumber(volume, { prec: 2 }) })}
      </Text>
    </View>
  );
}

function PriceSection({ price }: { price: string | undefined }) {
  const styles = useStyles(sheet);
  return (
    <Text adjustsFontSizeToFit color="textHead" numberOfLines={1} style={styles.price}>
      {priceFormat(price)}
    </Text>
  );
}

/**
 * No change counts as rising: '0' isn't below 0 and takes the buy colour, '-0.5' takes the sell
 * colour. The number serves this test alone; the text is formatted from the string.
 */
function ChangeSection({ change }: { change: string }) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.change, styles.pill, Number(change) < 0 ? styles.falling : styles.rising]}>
      <Text color="accentWhite" font="InterMedium" variant="body-s">
        {changeFormat(change)}
      </Text>
    </View>
  );
}

/**
 * Borrows the column styles of the loaded header, so the columns hold their places when the
 * figures arrive.
 */
function SkeletonComponent(props: ViewProps) {
  const styles = useStyles(sheet);
  return (
    <Skeleton {...props}>
      <View style={styles.market}>
        <BoneText style={{ width: 80 }} />
        <BoneText size="xs" style={{ width: 110 }} />
      </View>
      <BoneText style={styles.price} />
      <View style={styles.change}>
        <BoneText />
        <BoneText size="xs" />
      </View>
    </Skeleton>
  );
}

/**
 * Style is taken out of the props so that the caller's can be laid over the header's, both while
 * waiting and after.
 */
export function KxtAssetComponent({ style, ...props }: ViewProps) {
  const styles = useStyles(sheet);
  // After a failed load the market is undefined but no longer pending: the row is drawn with its
  // name, and the change pill is left out because it needs a value.
  const { data: market, isPending } = useKxtMarket();
  if (isPending) return <SkeletonComponent {...props} style={[styles.header, style]} />;
  return (
    <View {...props} style={[styles.header, style]}>
      <MarketSection volume={market?.volume} />
      <PriceSection price={market?.price} />
      {market && <ChangeSection change={market.dynamic} />}
    </View>
  );
}

/**
 * Works from its arguments alone. The top margin of 44 leaves room for the figures laid over the
 * chart, and the right one of 40 for the price labels. With `scale` the price axis needn't include
 * 0, so a small move within a day doesn't flatten into a straight line.
 */
function chartOption(points: KxtPricePoint[], { color }: Theme): ChartOption {
  const label = { color: color.textHint, fontSize: 10 };
  return {
    animation: false,
    grid: { bottom: 20, left: 0, right: 40, top: 44 },
    xAxis: {
      type: 'time',
      splitNumber: 4,
      axisLine: { show: false },
      axisTick: { show: false },
      axisLabel: {
        ...label,
        // A time axis hands over milliseconds, which Date takes as they are.
        formatter: (time: number) => dateFormatWithMask(new Date(time), { mask: 'HH:mm' }),
        hideOverlap: true,
      },
    },
    yAxis: {
      type: 'value',
      position: 'right',
      scale: true,
      splitNumber: 3,
      axisLabel: label,
      splitLine: { lineStyle: { color: color.bgLayer3, type: [2, 2] } },
    },
    series: {
      type: 'line',
      data: points,
      silent: true,
      symbol: 'none',
      lineStyle: { color: color.accentBlue, width: 2 },
      areaStyle: { color: colorWithOpacity(color.accentBlue, 0.08) },
    },
  };
}

/** Apart from the figures, which change every second and must not redraw the curve. */
function PriceCurve({ points }: { points: KxtPricePoint[] }) {
  // Read here because chartOption is a plain function and can't call hooks; a change of theme
  // renders the curve again with the new colours.
  const theme = useTheme();
  return (
    <Chart
      accessibilityLabel={t('screen.token.landing.chart.label')}
      option={() => chartOption(points, theme)}
      style={{ height: CHART_HEIGHT }}
    />
  );
}

/**
 * Needs two loads in turn, since the market's answer holds the name the prices are asked by.
 */
export function KxtChart() {
  const styles = useStyles(sheet);
  const market = useKxtMarket();
  // The name is undefined until the market arrives, yet the hook must be called on each render, so
  // the query has to take that.
  const prices = useQuery(kxtPricesQuery(market.data?.tradeMarketName));

  if (!market.data || !prices.data) {
    // The market comes first: without it the prices can't be asked for by name, so their state
    // would say nothing about what is holding up the chart.
    const awaited = market.data ? prices : market;
    return (
      <View style={styles.waiting}>
        <LoadAbsent query={awaited} title={t('screen.token.landing.chart.failed')} />
      </View>
    );
  }
  const { dynamic, price } = market.data;
  return (
    <View testID="KxtChart">
      <PriceCurve points={prices.data} />
      <View style={styles.figures}>
        <Text variant="h3">{priceFormat(price)}</Text>
        <View>
          <BadgeChange change={Number(dynamic)} changeFormatted={changeFormat(dynamic)} />
        </View>
      </View>
    </View>
  );
}

/**
 * `figures` is absolute and drawn after the curve, so it lies over the chart's top margin and
 * takes no height of its own. The fixed width of `change` is shared by the pill and its skeleton.
 */
const sheet = Styles.create(({ theme }) => ({
  header: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  market: { flex: 3 },
  price: { flex: 2, textAlign: 'right' },
  change: { width: 68 },
  pill: { alignItems: 'center', borderRadius: RADIUS.s, paddingVertical: 6 },
  rising: { backgroundColor: theme.color.buttonBuy },
  falling: { backgroundColor: theme.color.buttonSell },
  waiting: { alignItems: 'center', justifyContent: 'center', minHeight: CHART_HEIGHT },
  figures: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, position: 'absolute' },
}));
