/*
 * Charts the recent yearly rate of one currency's flexible plan inside a card. `EarnAPRChart`
 * queries the points, and once there are some, `chartOption` turns them into chart settings for
 * the current size and theme. Without points the card holds a text or a way to retry, in the same
 * space.
 */
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  Card,
  Chart,
  type ChartDims,
  type ChartOption,
  chartTooltipMake,
  colorWithOpacity,
  LoadAbsent,
  Styles,
  Text,
  type Theme,
  useTheme,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { secondsToMilliseconds } from '#/shared/time/date';
import { dateFormatWithMask } from '#/shared/time/dateFormat';
import { type EarnFlexAprPoint, earnFlexAPRChartQuery } from '../../core/api/earnFlexPlans';
import { earnRateToPercent } from '../../core/earnCurrencies';

/**
 * Goes into both the query and the title, which keeps the promised period equal to the one
 * fetched.
 */
const DAYS = 30;
/**
 * Shared by the chart and its placeholder, so the card keeps its height when the points arrive.
 */
const HEIGHT = 160;

const dayFormat = (time: number) => dateFormatWithMask(new Date(time), { mask: 'D MMM' });

/**
 * Expects the points oldest first, as the dot that marks the current rate is put on the last one.
 * The value axis needn't start at zero (`scale`), since small moves of a rate would otherwise look
 * flat. The 44 units on the right make room for the percent labels.
 */
function chartOption(points: EarnFlexAprPoint[], dims: ChartDims, theme: Theme): ChartOption {
  const { color } = theme;
  const label = { color: color.textHint, fontSize: 10 };
  // The time axis counts in milliseconds while the points come in seconds, and the converted rate
  // must be a number to be plotted.
  const data = points.map(({ date, rate }): [number, number] => [
    secondsToMilliseconds(date),
    Number(earnRateToPercent(rate)),
  ]);
  return {
    animation: false,
    grid: { bottom: 20, left: 0, right: 44, top: 8 },
    tooltip: {
      ...chartTooltipMake({ dims, theme }),
      formatter: (hovered) => {
        // The chart may pass one hovered item or a list; wrapping and flattening handles both.
        // With nothing hovered the index becomes -1, which finds no point and gives an empty text.
        const point = data[[hovered].flat()[0]?.dataIndex ?? -1];
        return point ? `${dayFormat(point[0])}: ${formatPercent(point[1])}` : '';
      },
    },
    xAxis: {
      type: 'time',
      splitNumber: 3,
      axisLine: { show: false },
      axisTick: { show: false },
      axisLabel: { ...label, formatter: dayFormat, hideOverlap: true },
    },
    yAxis: {
      type: 'value',
      position: 'right',
      scale: true,
      splitNumber: 3,
      axisLabel: { ...label, formatter: (percent: number) => formatPercent(percent) },
      splitLine: { lineStyle: { color: color.bgLayer3, type: [2, 2] } },
    },
    series: {
      type: 'line',
      data,
      color: color.accentGreen,
      showSymbol: false,
      areaStyle: { color: colorWithOpacity(color.accentGreen, 0.08) },
      // Today's rate.
      markPoint: {
        data: data.slice(-1).map((coord) => ({ coord, name: '' })),
        label: { show: false },
        silent: true,
        symbol: 'circle',
        symbolSize: 8,
      },
    },
  };
}

/** How the rate of a flexible plan has moved lately. */
export function EarnAPRChart({ ticker }: { ticker: string }) {
  const theme = useTheme();
  // An empty list and missing data are told apart below: `[]` means there is no history to show,
  // while `undefined` means still loading or failed, which `LoadAbsent` handles with the error and
  // `refetch`.
  const { data: points, error, refetch } = useQuery(earnFlexAPRChartQuery({ days: DAYS, ticker }));
  const title = t('earn.open.chart.title', { days: DAYS });
  return (
    <Card>
      <Text variant="h5">{title}</Text>
      {points?.length ? (
        <Chart
          accessibilityLabel={title}
          option={(dims) => chartOption(points, dims, theme)}
          style={{ height: HEIGHT }}
          testID="EarnAPRChart"
        />
      ) : (
        <View style={styles.absent}>
          {points && <Text>{t('earn.open.chart.empty')}</Text>}
          {!points && <LoadAbsent query={{ error, refetch }} title={t('earn.open.chart.failed')} />}
        </View>
      )}
    </Card>
  );
}

const styles = Styles.create({
  absent: { alignItems: 'center', justifyContent: 'center', minHeight: HEIGHT },
});
