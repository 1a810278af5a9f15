// The prices at which a plan has bought lately, against today's and the plan's average.

import Circle from 'lucide-react-native/icons/circle';
import Minus from 'lucide-react-native/icons/minus';
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  Card,
  Chart,
  type ChartDims,
  type ChartOption,
  chartTooltipMake,
  Icon,
  LoadAbsent,
  miningPoolChartAreaStyle,
  miningPoolChartMarkLineLabel,
  SPACE,
  Styles,
  Text,
  type Theme,
  useTheme,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatNumber } from '#/shared/localization/formatNumber';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormatSeconds, dateFormatWithMask } from '#/shared/time/dateFormat';
import { DURATION_DAY, durationFromSeconds } from '#/shared/time/duration';
import {
  type AutoInvestPlan,
  type AutoInvestPnlChart,
  type AutoInvestPnlKline,
  autoInvestPnlChartQuery,
} from '../../core/api/autoInvestPlans';
import { chartLabelPlaces, chartScaleMake, LABEL_HEIGHT } from '../../core/autoInvestChartScale';
import { investPnlFormat, investPricePrecision } from '../../utils/autoInvestFormat';

/**
 * Shared by the chart and the placeholder for absent data, so the drawing area keeps its height
 * when the data arrives.
 */
const HEIGHT = 260;
/**
 * Pixels kept free around the plot. With a canvas 260 high, 260 - 12 - 24 = 224 remain for the
 * prices. `right` is a minimum, which `chartOption` widens for long prices.
 */
const GRID = { top: 12, right: 62, bottom: 24, left: 12 };
/** What a price's label takes for each character, and besides them. */
const DIGIT_WIDTH = 6.2;
const LABEL_PADDING = 12;

type Drawn = { data: AutoInvestPnlChart; dims: ChartDims; giveCurrency: string; theme: Theme };

/**
 * Gives the price, the result at that point and the time, one per line. A missing kline, or a
 * percent that is zero or not a number, gives an empty text instead.
 */
function tooltipText(kline: AutoInvestPnlKline | undefined, currency: string, prec: number) {
  if (!kline || !Number(kline.percent)) return '';
  return [
    formatMoney(kline.rate, currency, { prec }),
    t('autoInvest.plans.pnlAtPoint', {
      amount: investPnlFormat(kline.pnl),
      percent: formatRatioAsPercent(kline.percent, { sign: true }),
    }),
    dateFormatSeconds(kline.timestamp),
  ].join('\n');
}

/**
 * Builds the option for one canvas size. The steps depend on each other: the scale comes from the
 * prices, the precision from the scale's top, and the right margin from the text which that
 * precision yields.
 */
function chartOption({ data, dims, giveCurrency, theme }: Drawn): ChartOption {
  const { color } = theme;
  const { klines } = data;
  const rates = klines.map(({ rate }) => Number(rate));
  // A rate that is zero or not a number fails the test, so it gets no line and can't stretch the
  // scale.
  const references = [
    { rate: Number(data.currentRate), color: color.accentBlue },
    { rate: Number(data.averageRate), color: color.accentOrange },
  ].filter(({ rate }) => rate > 0);

  // The references count towards the range beside the purchases, so their lines fit even when
  // today's price has left the purchases far behind. `placeOf` gives pixels from the plot's top,
  // which is why the height passed in must leave out the same margins as the grid.
  const { min, max, placeOf } = chartScaleMake(
    [...rates, ...references.map(({ rate }) => rate)],
    dims.height - GRID.top - GRID.bottom,
  );
  // One place per reference, in the same order: the mark lines below look theirs up by index.
  const labelPlaces = chartLabelPlaces(references.map(({ rate }) => placeOf(rate)));
  const prec = investPricePrecision(max);
  const priceText = (price: number) => formatNumber(price, { prec, exact: true });
  // The text of `max` stands for the widest price. With 8 characters it needs 8 × 6.2 + 12 = 61.6,
  // so the minimum of 62 holds; with 10 it needs 74 and the plot gets narrower.
  const right = Math.max(GRID.right, priceText(max).length * DIGIT_WIDTH + LABEL_PADDING);
  // True for an axis price less than one label height away from a reference's label. The axis then
  // prints nothing there, as the two texts would overlap.
  const isCovered = (price: number) =>
    labelPlaces.some((place) => Math.abs(place - placeOf(price)) < LABEL_HEIGHT);

  // Expects the klines oldest first, as a negative span would pass for a short one. Purchases 23
  // hours apart are labelled with times, even across midnight, and those two days apart with
  // dates. A single purchase has a span of 0, so the length is tested too and it shows its date.
  const span = (klines.at(-1)?.timestamp ?? 0) - (klines[0]?.timestamp ?? 0);
  const isWithinDays = klines.length > 1 && durationFromSeconds(span) < DURATION_DAY;
  const mask = isWithinDays ? 'HH:mm' : 'D MMM';
  const label = { color: color.textHead, fontSize: 10 };
  const axisLine = { show: true, lineStyle: { color: color.border } };

  // The axis gets the very `min` and `max` of the scale, so that its prices and the pixels of
  // `placeOf` agree. The mark lines rely on this, being placed in pixels, whereas the purchase
  // points are placed by index and rate.
  return {
    animation: false,
    grid: { ...GRID, right },
    tooltip: {
      ...chartTooltipMake({ dims, theme }),
      confine: true,
      // `hovered` may be one item or an array, hence `flat`. Without an item the index is -1,
      // which finds no kline and leaves the text empty.
      formatter: (hovered) =>
        tooltipText(klines[[hovered].flat()[0]?.dataIndex ?? -1], giveCurrency, prec),
    },
    xAxis: {
      type: 'category',
      data: klines.map(({ timestamp }) => dateFormatWithMask(dateFromSeconds(timestamp), { mask })),
      boundaryGap: false,
      axisLabel: { ...label, align: 'left' },
      axisLine: { ...axisLine, onZero: false },
      axisTick: { show: false },
    },
    yAxis: {
      type: 'value',
      position: 'right',
      min,
      max,
      axisLabel: {
        ...label,
        formatter: (price: number) => (isCovered(price) ? '' : priceText(price)),
        margin: 6,
        showMaxLabel: false,
        showMinLabel: false,
      },
      axisLine,
      splitLine: { show: false },
    },
    series: {
      type: 'line',
      data: rates,
      color: color.accentGreen,
      smooth: true,
      smoothMonotone: 'x',
      symbol: 'none',
      areaStyle: miningPoolChartAreaStyle('accentGreen', theme),
      markPoint: {
        data: rates.map((rate, index) => ({ coord: [index, rate], name: '' })),
        itemStyle: { borderColor: color.candleBuy, borderWidth: 2, color: color.bgLayer1 },
        label: { show: false },
        silent: true,
        symbol: 'circle',
        symbolSize: 8,
      },
      markLine: {
        silent: true,
        symbol: 'none',
        // Drawn from the price axis leftwards, so that a label at the start stands on the axis.
        data: references.map(({ rate, color: lineColor }, index) => {
          // The line stays at its true price and just the label moves. For a rate at place 100
          // whose label was given place 108, the offset is 8.
          const y = GRID.top + placeOf(rate);
          return [
            {
              x: dims.width - right,
              y,
              lineStyle: { color: lineColor },
              label: {
                ...miningPoolChartMarkLineLabel(rate, lineColor, theme),
                distance: 0,
                formatter: priceText(rate),
                offset: [0, labelPlaces[index]! - placeOf(rate)],
                position: 'start',
              },
            },
            { x: GRID.left, y },
          ];
        }),
      },
    },
  };
}

/**
 * Each `name` ends a translation key, so its spelling matters. The colours repeat those of the
 * points and reference lines in `chartOption` and have to change together with them.
 */
const LEGEND = [
  { name: 'transactions', color: 'candleBuy', drawing: Circle },
  { name: 'currentPrice', color: 'accentBlue', drawing: Minus },
  { name: 'TotalAvgPrice', color: 'accentOrange', drawing: Minus },
] as const;

function AutoInvestPerformanceChartLegend() {
  return (
    <View style={styles.legend}>
      {LEGEND.map(({ color, drawing, name }) => (
        <View key={name} style={styles.entry}>
          <Icon color={color} Icon={drawing} size={12} />
          <Text color="textHead" variant="body-xs">
            {t(`autoInvest.planDetails.${name}`)}
          </Text>
        </View>
      ))}
    </View>
  );
}

/**
 * Without data the placeholder takes over the query's loading and failure. Loaded data without
 * klines gives a text, and the option is built only for at least one kline. Data already held
 * stays drawn even if a later request fails.
 */
export function AutoInvestChart({ plan }: { plan: AutoInvestPlan }) {
  const theme = useTheme();
  const query = useQuery(autoInvestPnlChartQuery(plan));
  const { data } = query;
  const giveCurrency = plan.investPlans[0]?.giveCurrency ?? '';
  const title = t('autoInvest.planDetails.chart.title');
  return (
    <Card>
      <Text variant="h5">{title}</Text>
      {!data && (
        <LoadAbsent
          height={HEIGHT}
          query={query}
          title={t('autoInvest.planDetails.chart.failed')}
        />
      )}
      {data?.klines.length === 0 && (
        <Text style={styles.empty}>{t('autoInvest.planDetails.chart.empty')}</Text>
      )}
      {!!data?.klines.length && (
        <>
          <Chart
            accessibilityLabel={title}
            option={(dims) => chartOption({ data, dims, giveCurrency, theme })}
            style={styles.chart}
            testID="AutoInvestChart"
          />
          <AutoInvestPerformanceChartLegend />
        </>
      )}
    </Card>
  );
}

const styles = Styles.create({
  chart: { height: HEIGHT, marginHorizontal: -SPACE.s },
  empty: { paddingVertical: SPACE.xl, textAlign: 'center' },
  legend: { columnGap: SPACE.l, flexDirection: 'row', flexWrap: 'wrap', rowGap: SPACE.xs },
  entry: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
});
