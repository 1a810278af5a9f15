/*
 * Charts how a preset has done over a chosen range, with the total change above the curve and
 * dates below it. The range is the one piece of local state and selects the query; the curve, the
 * change, the tooltip and the dates are all worked out from the points in its answer. One function
 * words the time for both the dates and the tooltip. With fewer than two points a message takes
 * the chart's place, and without data LoadAbsent does.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { BundlePerformanceRange } from '#/shared/api/core/enums/bundleEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  Card,
  Chart,
  type ChartDims,
  type ChartOption,
  chartTooltipMake,
  LoadAbsent,
  miningPoolChartAreaStyle,
  SPACE,
  Styles,
  TabsSimple,
  Text,
  type Theme,
  useTheme,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormatWithMask } from '#/shared/time/dateFormat';
import {
  type BundlePerformancePoint,
  bundlesPresetPerformanceQuery,
} from '../../core/api/bundlePresets';
import { bundlesCurveChange } from '../../core/bundlesRules';

const HEIGHT = 140;
/**
 * An upper limit: a series with fewer points than this gets fewer dates.
 */
const DATE_LABELS = 4;

type TimeText = (point: BundlePerformancePoint) => string;
/**
 * The wording of a time depends on the range, so the formatter travels with the points and
 * chartOption need not know the range.
 */
type Curve = { points: BundlePerformancePoint[]; timeText: TimeText };

function chartOption({ points, timeText }: Curve, dims: ChartDims, theme: Theme): ChartOption {
  // The change is counted from the first point up to and including the hovered one: index 2 takes
  // points 0, 1 and 2. At the last point it therefore equals the figure above the chart. An index
  // of -1 finds no point and gives an empty text.
  const tooltipText = (index: number) => {
    const change = bundlesCurveChange(points.slice(0, index + 1));
    const point = points[index];
    // Dropping empty parts leaves the change alone, with no trailing line break, when a point has
    // no timestamp.
    return point
      ? [formatPercent(change, { sign: true }), timeText(point)].filter(Boolean).join('\n')
      : '';
  };
  // `scale` frees the value axis from having to include zero, without which small moves would look
  // flat. The 2 at the top and bottom of the grid keeps the line from being cut at its extremes.
  return {
    animation: false,
    grid: { bottom: 2, left: 0, right: 0, top: 2 },
    tooltip: {
      ...chartTooltipMake({ dims, theme }),
      // ECharts hands over either one item or an array of them, depending on the tooltip's
      // trigger. Wrapping and flattening makes both an array, and -1 stands for nothing hovered.
      formatter: (hovered) => tooltipText([hovered].flat()[0]?.dataIndex ?? -1),
    },
    xAxis: { type: 'category', boundaryGap: false, show: false },
    yAxis: {
      type: 'value',
      scale: true,
      splitNumber: 3,
      axisLabel: { show: false },
      splitLine: { lineStyle: { color: theme.color.bgLayer3, type: [2, 2] } },
    },
    series: {
      type: 'line',
      data: points.map(({ rate }, index) => [index, Number(rate)]),
      color: theme.color.accentBlue,
      showSymbol: false,
      areaStyle: miningPoolChartAreaStyle('accentBlue', theme),
    },
  };
}

/** How a basket has done over a range. All that it shows comes from that range's own answer. */
export function BundlesPerformanceChart({ presetId }: { presetId: string }) {
  const theme = useTheme();
  const [range, setRange] = useState<BundlePerformanceRange>(BundlePerformanceRange.OneYear);
  const query = useQuery(bundlesPresetPerformanceQuery({ id: presetId, range }));
  // Falls back to an empty list so that the sums below can run without data. Whether empty means
  // no history or no answer yet is told apart in the markup by `query.data`.
  const points = query.data?.points ?? [];
  const change = bundlesCurveChange(points);
  // Within 24 hours the dates would be nearly all alike, so the time of day is shown instead.
  const mask = range === BundlePerformanceRange.TwentyFourHours ? 'HH:mm' : 'DD MMM YY';
  const timeText: TimeText = ({ timestamp }) =>
    timestamp ? dateFormatWithMask(dateFromSeconds(timestamp), { mask }) : '';
  // Spreads the dates evenly from the first point to the last: 31 points give places 0, 10, 20 and
  // 30. Two points give 0, 0, 1 and 1, which the Set below reduces to 0 and 1, so the keys stay
  // unique. An empty list gives places that do not exist, but dates are drawn only from two points
  // on, which is what makes `points[place]!` hold.
  const places = Array.from({ length: DATE_LABELS }, (_, index) =>
    Math.round((index * (points.length - 1)) / (DATE_LABELS - 1)),
  );
  const changeColor = Number(change) < 0 ? 'accentRed' : 'accentGreen';

  // With the range as its key, the chart is mounted anew on a change of tab and carries nothing
  // over from the former range.
  return (
    <Card>
      <View style={styles.line}>
        <Text variant="h5">{t('bundles.preset.performance')}</Text>
        <Text color={change ? changeColor : 'textHint'} style={styles.figure} variant="h3">
          {formatPercent(change, { sign: true })}
        </Text>
      </View>
      <View style={styles.plot}>
        {points.length > 1 && (
          <>
            <Chart
              accessibilityLabel={t('bundles.preset.performance')}
              key={range}
              option={(dims) => chartOption({ points, timeText }, dims, theme)}
              style={{ height: HEIGHT }}
            />
            <View style={[styles.line, styles.dates]}>
              {[...new Set(places)].map((place) => (
                <Text key={place} numberOfLines={1} style={styles.date} variant="body-xs">
                  {timeText(points[place]!)}
                </Text>
              ))}
            </View>
          </>
        )}
        {query.data && points.length < 2 && (
          <Text style={styles.centred}>{t('bundles.preset.noPerformance')}</Text>
        )}
        {!query.data && (
          <LoadAbsent query={query} title={t('autoInvest.planDetails.chart.failed')} />
        )}
      </View>
      <TabsSimple
        onValueChange={setRange}
        selectedValue={range}
        shouldStretchHorizontal
        size="s"
        tabTestID="BundlesRange"
        titleOf={(value) => t(`bundles.preset.range.${value}`)}
        values={Object.values(BundlePerformanceRange)}
      />
    </Card>
  );
}

/**
 * The 22 added to the plot's least height leaves room for the dates, so the card does not shrink
 * when a message or the loading view stands in for the chart.
 */
const styles = Styles.create({
  line: {
    alignItems: 'center',
    columnGap: SPACE.s,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
  },
  dates: { flexWrap: 'nowrap' },
  date: { flexShrink: 1 },
  figure: { fontWeight: '700' },
  plot: { gap: SPACE.s, justifyContent: 'center', minHeight: HEIGHT + 22 },
  centred: { alignSelf: 'center' },
});
