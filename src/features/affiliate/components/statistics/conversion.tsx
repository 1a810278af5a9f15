/*
 * Draws the conversion funnel in two forms, as bars for a whole period and as a line chart by day,
 * plus the legend that goes with either. Bars, legend and tooltip walk the entries of the same
 * colour map, so that map decides which metrics appear, in which order and in which colour. The
 * daily chart follows the hovered position in state and lays its own tooltip over the chart, kept
 * within bounds by the measured width.
 */
import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  Chart,
  ChartTooltipCell,
  ChartTooltipOverlay,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useChartHover,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { objectEntries } from '#/shared/other/core/objectEntries';
import { dayFormat } from '#/shared/time/dateFormat';
import { conversionChartData } from '../../core/affiliateChartData';
import { conversionChartOption, getConversionColors } from '../../core/affiliateChartOptions';
import type {
  AffiliateConversion,
  AffiliateConversionPoint,
} from '../../core/api/affiliateStatistics';
import { Line } from '../Line';

/**
 * Exported so that placeholders can reserve the height of the chart and the card does not jump
 * when data arrives.
 */
export const CHART_HEIGHT = 190;
const BAR_HEIGHT = 96;
const TOOLTIP_WIDTH = 130;
/**
 * Twelve hours in seconds, the unit of the points' timestamps.
 */
const HALF_DAY = 43_200;

/** What the colours of the bars, or of the lines, stand for. */
export function ConversionItems({
  isLines,
  style,
}: {
  isLines?: boolean;
  style?: StyleProp<ViewStyle>;
}) {
  const styles = useStyles(sheet);
  // The keys double as translation key endings, so a metric added to the colour map also needs a
  // text under `bars`.
  const colors = objectEntries(getConversionColors(useTheme()));
  return (
    <View style={[styles.legend, style]}>
      {colors.map(([metric, backgroundColor]) => (
        <Line gap={6} key={metric}>
          <View style={[isLines ? styles.line : styles.square, { backgroundColor }]} />
          <Text variant="body-s">{t(`affiliate.conversionChart.bars.${metric}`)}</Text>
        </Line>
      ))}
    </View>
  );
}

/** The funnel of a whole period. */
export function ConversionBars({ totals }: { totals: AffiliateConversion }) {
  const styles = useStyles(sheet);
  const colors = objectEntries(getConversionColors(useTheme()));
  // The largest metric fills the full bar height and the rest scale to it: with a largest of 200,
  // a metric of 50 is 50 / 200 * 96 = 24 high. The floor of 1 prevents 0 / 0 when all are zero;
  // the bars then have height 0 and `minHeight` keeps them visible as 2.
  const most = Math.max(1, ...colors.map(([metric]) => totals[metric]));
  return (
    <View style={styles.bars}>
      {colors.map(([metric, backgroundColor]) => (
        <View
          accessibilityLabel={`${t(`affiliate.conversionChart.bars.${metric}`)}: ${totals[metric]}`}
          key={metric}
          role="img"
          style={styles.column}
          testID={`Conversion/${metric}`}
        >
          <Text style={styles.count} variant="h5">
            {formatNumber(totals[metric])}
          </Text>
          <View
            style={[styles.bar, { backgroundColor, height: (totals[metric] / most) * BAR_HEIGHT }]}
          />
        </View>
      ))}
    </View>
  );
}

type ConversionTooltipProps = { point: AffiliateConversionPoint; x: number; y: number };

/**
 * The day is formatted from noon and not from the start of the point, so an hour's shift of the
 * clocks cannot move it to a neighbouring date. The chart data does the same for its axis.
 */
function ConversionTooltip({ point, x, y }: ConversionTooltipProps) {
  const styles = useStyles(sheet);
  const colors = objectEntries(getConversionColors(useTheme()));
  return (
    <View style={[styles.tooltip, { left: x, top: y }]} testID="ConversionTooltip">
      <Text color="textHead" variant="body-xs">
        {dayFormat(point.timestamp + HALF_DAY)}
      </Text>
      {colors.map(([metric, color]) => (
        <ChartTooltipCell
          key={metric}
          text={formatNumber(point[metric])}
          textColor={color}
          title={t(`affiliate.conversionChart.bars.${metric}`)}
        />
      ))}
    </View>
  );
}

/** The funnel, day by day. */
export function AffiliateConversionChart({ points }: { points: AffiliateConversionPoint[] }) {
  const theme = useTheme();
  const { isBalanceHidden } = useBalanceHidden();
  const { hover, onMake } = useChartHover();
  // Zero until the first layout. It is needed to hold the tooltip inside the right edge: at a
  // width of 360 its left side stops at 360 - 130 = 230.
  const [width, setWidth] = useState(0);
  // The horizontal chart value is a position among the points and may be fractional, hence the
  // rounding. An index outside the array gives undefined and hides the tooltip, which also covers
  // the zero line drawn when there are no points.
  const point = hover && points[Math.round(hover.value[0])];
  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <Chart
        accessibilityLabel={t('affiliate.statistics.conversion')}
        onMake={onMake}
        option={(dims) =>
          conversionChartOption(conversionChartData(points, dims), { dims, isBalanceHidden, theme })
        }
        style={{ height: CHART_HEIGHT }}
        testID="ConversionChart"
      />
      {hover && point && (
        <ChartTooltipOverlay>
          <ConversionTooltip
            point={point}
            x={Math.min(hover.x, width - TOOLTIP_WIDTH)}
            y={Math.min(hover.y, CHART_HEIGHT / 3)}
          />
        </ChartTooltipOverlay>
      )}
    </View>
  );
}

/**
 * The row of bars is 96 + 24 = 120 high, leaving room for the counts above the tallest bar, and
 * `flex-end` stands the bars on a common baseline. The tooltip's width must stay the constant used
 * in its clamping.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  legend: { columnGap: SPACE.l, flexDirection: 'row', flexWrap: 'wrap', rowGap: SPACE.xs },
  line: { borderRadius: 1, height: 2, width: 12 },
  square: { borderRadius: 3, height: 10, width: 10 },
  bars: { alignItems: 'flex-end', flexDirection: 'row', gap: SPACE.s, height: BAR_HEIGHT + 24 },
  column: { flex: 1, gap: SPACE.xs },
  count: { textAlign: 'center' },
  bar: { borderRadius: RADIUS.xs, minHeight: 2 },
  tooltip: {
    backgroundColor: color.bgLayer2,
    borderColor: color.border,
    borderRadius: RADIUS.s,
    borderWidth: 1,
    gap: SPACE.xxs,
    padding: SPACE.s,
    position: 'absolute',
    width: TOOLTIP_WIDTH,
  },
}));
