/*
 * Shows how a strategy would have performed in its backtest: profit, an equity curve, drawdown and
 * win rate. The panel has three faces, chosen by its props: a retry when `onRetry` is given,
 * placeholders while `estimate` is undefined, and the figures after that. The curve passes through
 * `CognaraEquityChart`, which cleans the points before `chartOption` turns them into a chart. The
 * highest and lowest values are drawn as text over the chart, so the layout constants are shared
 * between the chart's grid and the styles.
 */
import { View } from 'react-native';
import { reducedMotion } from '#/platform/reducedMotion';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  AlertSimple,
  Chart,
  type ChartDims,
  type ChartOption,
  chartTooltipMake,
  colorWithOpacity,
  LoadFailed,
  Styles,
  Text,
  type Theme,
  useTheme,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { dateFormatWithMask } from '#/shared/time/dateFormat';
import type { CognaraCurvePoint } from '../../core/api/cognaraCards';
import type { CognaraEstimateView } from '../../core/cognaraLaunch';
import { cognaraMoneyFormat, cognaraPnlColor } from '../../utils/cognaraFormat';
import {
  CognaraBones,
  CognaraFigure,
  CognaraFigures,
  CognaraInfoLabel,
  CognaraPanel,
} from '../CognaraPanel';

const CHART_HEIGHT = 120;
/**
 * Height kept free under the plot for the day labels. The text column with the bounds ends at the
 * same height, so the lowest value stands at the foot of the plot.
 */
const TIME_BAND = 18;
/**
 * Room to the left of the plot, where the bounds are laid over the chart; the value axis hides its
 * own labels.
 */
const BOUNDS_WIDTH = 52;

const dayFormat = (time: number) => dateFormatWithMask(new Date(time), { mask: 'D MMM' });

type Point = [time: number, value: number];

/**
 * Needs at least one point, in order of time, as it reads the first and the last without a check.
 * `CognaraEquityChart` returns early when there are none.
 */
function chartOption(points: Point[], dims: ChartDims, theme: Theme): ChartOption {
  const { color } = theme;
  // Compares the end with the start: 1000 to 980 is red, 1000 to 1040 green, and no change is
  // green too.
  const tone = points.at(-1)![1] < points[0]![1] ? color.accentRed : color.accentGreen;
  // The value axis runs from the lowest to the highest value and not from zero, so a curve between
  // 1000 and 1040 uses the full height. The area is filled from the foot of that axis.
  return {
    animation: !reducedMotion(),
    animationDuration: 520,
    animationDurationUpdate: 320,
    grid: { bottom: TIME_BAND, left: BOUNDS_WIDTH, right: 0, top: 4 },
    tooltip: {
      ...chartTooltipMake({ dims, theme }),
      formatter: (hovered) => {
        // `hovered` may be one item or an array, and flattening covers both. With nothing hovered
        // the index is -1, which finds no point and gives an empty tooltip. The index fits
        // `points` because the series draws that same array.
        const point = points[[hovered].flat()[0]?.dataIndex ?? -1];
        return point
          ? `${dayFormat(point[0])}: ${cognaraMoneyFormat(point[1], CURRENCY_STABLE)}`
          : '';
      },
    },
    xAxis: {
      type: 'time',
      splitNumber: 3,
      axisLine: { show: false },
      axisTick: { show: false },
      axisLabel: { color: color.textHint, fontSize: 10, formatter: dayFormat, hideOverlap: true },
    },
    yAxis: {
      type: 'value',
      min: 'dataMin',
      max: 'dataMax',
      splitNumber: 2,
      axisLabel: { show: false },
      splitLine: { lineStyle: { color: color.border, type: [2, 2] } },
    },
    series: {
      type: 'line',
      data: points,
      color: tone,
      showSymbol: false,
      areaStyle: { color: colorWithOpacity(tone, 0.08), origin: 'start' },
    },
  };
}

/** Without a curve it is loading. */
function CognaraEquityChart({ curve }: { curve: CognaraCurvePoint[] | undefined }) {
  const theme = useTheme();
  if (!curve) return <CognaraBones count={1} height={CHART_HEIGHT} />;
  // A missing or unreadable date becomes NaN, as does a value that isn't a number, and such a
  // point is dropped whole. The others keep their order, on which the line's colour depends.
  const points = curve
    .map(({ date, value }): Point => [date ? new Date(date).getTime() : Number.NaN, Number(value)])
    .filter((point) => point.every(Number.isFinite));
  // Must come before the bounds are worked out: `Math.max` of nothing is -Infinity.
  if (points.length === 0) {
    return (
      <View style={[styles.chart, styles.absent]}>
        <Text color="textHint">{t('cognara.preview.noCurve')}</Text>
      </View>
    );
  }
  const values = points.map(([, value]) => value);
  return (
    <View>
      <Chart
        accessibilityLabel={t('cognara.preview.backtest.title')}
        option={(dims) => chartOption(points, dims, theme)}
        style={styles.chart}
        testID="CognaraEquityChart"
      />
      <View style={styles.bounds}>
        <Text color="textHint" variant="body-xs">
          {formatNumber(Math.max(...values), { prec: 0 })}
        </Text>
        <Text color="textHint" variant="body-xs">
          {formatNumber(Math.min(...values), { prec: 0 })}
        </Text>
      </View>
    </View>
  );
}

export function CognaraLiquidationAlert() {
  return (
    <AlertSimple
      testID="CognaraLiquidationRisk"
      text={t('cognara.preview.liquidation.text')}
      title={t('cognara.preview.liquidation.title')}
    />
  );
}

type CognaraEstimatePanelProps = {
  /** None while it loads. */
  estimate: CognaraEstimateView | undefined;
  /** Given when it has failed to. */
  onRetry: (() => unknown) | undefined;
};

/** What the chosen budget and leverage would have come to. */
export function CognaraEstimatePanel({ estimate, onRetry }: CognaraEstimatePanelProps) {
  // Checked first, so a given `onRetry` hides an estimate even if there is one.
  if (onRetry) {
    return (
      <CognaraPanel testID="CognaraEstimateFailed">
        <LoadFailed onRetry={onRetry} size="s" title={t('cognara.preview.backtest.failed')} />
      </CognaraPanel>
    );
  }
  // Taken from the percentage and used for the absolute amount too, so both figures have the same
  // colour.
  const color = cognaraPnlColor(estimate?.pnl.value);
  return (
    <CognaraPanel testID="CognaraEstimate">
      <View style={styles.head}>
        <CognaraInfoLabel
          info={t('cognara.preview.backtest.info')}
          testID="CognaraEstimateInfo"
          title={t('cognara.preview.backtest.title')}
          variant="h4"
        />
        {estimate?.absolutePnl && (
          <Text color={color} testID="CognaraEstimatePnl" variant="accent-s">
            {cognaraMoneyFormat(estimate.absolutePnl, CURRENCY_STABLE, true)}
          </Text>
        )}
      </View>
      <CognaraEquityChart curve={estimate?.curve} />
      <CognaraFigures>
        <CognaraFigure
          color={color}
          title={estimate?.pnl.title ?? t('cognara.strategy.pnl')}
          value={formatPercent(estimate?.pnl.value, { sign: true })}
        />
        <CognaraFigure
          title={t('cognara.preview.drawdown')}
          value={formatPercent(estimate?.maxDrawdownPct)}
        />
        <CognaraFigure
          title={t('cognara.preview.winRate')}
          value={formatPercent(estimate?.winRatePct)}
        />
      </CognaraFigures>
    </CognaraPanel>
  );
}

/**
 * `bounds` covers the upper 102 of the chart's 120, with the highest value at its top and the
 * lowest at its foot. It ignores pointers, so that hovering still reaches the chart below.
 */
const styles = Styles.create({
  head: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  chart: { height: CHART_HEIGHT },
  absent: { alignItems: 'center', justifyContent: 'center' },
  bounds: {
    bottom: TIME_BAND,
    justifyContent: 'space-between',
    left: 0,
    pointerEvents: 'none',
    position: 'absolute',
    top: 0,
  },
});
