/*
 * Shows hashrate now and over time: figures, time frame tabs, a chart with its legend and, for a
 * list of accounts, a tooltip under the finger or pointer. The table owns the chosen time frame
 * and picks between the queries of one account and those of all accounts combined. Its section
 * draws the chart as soon as there is data and a placeholder before that. The chart prepares the
 * series once per render, and plot, tooltip and legend all read that result, so their order and
 * colours agree.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import { MiningPoolTimeFrame } from '#/shared/api/core/enums/miningPoolEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonPlainLink,
  ButtonSimple,
  Card,
  Chart,
  type ChartHover,
  ChartTooltipCell,
  ChartTooltipOverlay,
  HTable,
  hapticPlaySliderMove,
  LoadAbsent,
  RADIUS,
  SPACE,
  Styles,
  TabsSimple,
  Text,
  useChartHover,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { LIVE, type MiningPoolBy } from '../core/api/miningPoolRequest';
import {
  type MiningPoolHashrateSeries,
  miningPoolAllAccountsPerformanceQuery,
  miningPoolAllAccountsSummaryQuery,
  miningPoolPerformanceQuery,
  miningPoolWorkerSummaryQuery,
} from '../core/api/miningPoolWorkers';
import {
  type MiningPoolChartData,
  miningPoolChartData,
  miningPoolChartOption,
  miningPoolSeriesColor,
} from '../core/miningPoolChartOption';
import { miningPoolHashrateText, miningPoolHashrateUnitFormat } from '../core/miningPoolFigures';
import { miningPoolAccountDownload, miningPoolExport } from '../utils/miningPoolExport';
import { HashrateCells, PoolLine } from './MiningPoolDashboardSection';

const CHART_HEIGHT = 200;
/**
 * Serves both as the card's minimum width and in the limit on its left offset, so the two stay in
 * step.
 */
const CARD_WIDTH = 130;

function LegendItem({ color, text }: { color: string; text?: string }) {
  return (
    <PoolLine style={{ gap: 6 }}>
      <View style={{ backgroundColor: color, borderRadius: 1, height: 2, width: 14 }} />
      <Text variant="body-s">{text}</Text>
    </PoolLine>
  );
}

function MiningPoolChartHashrateTooltip({
  data,
  hover,
  width,
}: {
  data: MiningPoolChartData;
  hover: ChartHover;
  width: number;
}) {
  const styles = useStyles(sheet);
  // The hover position can lie between two points, so it is rounded to the nearest one: 3.6 reads
  // index 4. The same index is used for the time and for every series, which requires all
  // hashrates to be aligned with data.times.
  const index = Math.round(hover.value[0]);
  const time = data.times[index];
  // With no dependencies this plays once, when the tooltip appears, and not on each move. It
  // stands above the early return because hooks must run in the same order on every render.
  useEffect(() => hapticPlaySliderMove(), []);
  // An index outside the times has nothing to show. Leaving here also keeps the non-null assertion
  // on hashrates[index] from being reached with such an index.
  if (time === undefined) return null;
  // The card follows the hover but stops short of the right edge: in a chart 360 wide its left
  // offset is at most 230 less SPACE.xl.
  return (
    <ChartTooltipOverlay>
      <View style={[styles.card, { left: Math.min(hover.x, width - CARD_WIDTH - SPACE.xl) }]}>
        <Text color="textHead" variant="body-xs">
          {dateFormatSeconds(time)}
        </Text>
        {data.series.map(({ hashrates, miner }, at) => (
          <ChartTooltipCell
            key={miner ?? ''}
            text={miningPoolHashrateText(hashrates[index]!)}
            textColor={miningPoolSeriesColor(at)}
            title={miner ?? ''}
          />
        ))}
      </View>
    </ChartTooltipOverlay>
  );
}

type ChartProps = {
  /**
   * Null or absent leaves the limit out of the legend, and so does a list of series.
   */
  alertLimit?: string | null;
  /** One series, or one for each account. */
  data: MiningPoolHashrateSeries | MiningPoolHashrateSeries[];
  timeFrame: MiningPoolTimeFrame;
};

function MiningPoolPerformanceChart({ alertLimit, data, timeFrame }: ChartProps) {
  const theme = useTheme();
  const { hover, onMake } = useChartHover();
  // Zero until the first layout. Just the tooltip reads it, to keep its card inside the chart.
  const [width, setWidth] = useState(0);
  const isList = Array.isArray(data);
  // A single series is wrapped in an array so that everything below handles one shape. A list is
  // reversed into a copy, because the array belongs to the query's cache and must not be changed
  // in place. The resulting order decides which colour each miner gets in the legend and the
  // tooltip.
  const prepared = miningPoolChartData(isList ? data.toReversed() : [data], alertLimit);
  const legend = t('miningPool.worker.chartLegend.hashrate', {
    unit: miningPoolHashrateUnitFormat(prepared.unit),
  });
  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <Chart
        accessibilityLabel={legend}
        onMake={onMake}
        option={(dims) =>
          miningPoolChartOption(prepared, { alertLimit, dims, isList, theme, timeFrame })
        }
        style={{ height: CHART_HEIGHT }}
        testID="HashrateChart"
      />
      {isList && hover && (
        <MiningPoolChartHashrateTooltip data={prepared} hover={hover} width={width} />
      )}
      <PoolLine style={{ flexWrap: 'wrap', rowGap: 0 }}>
        {isList && <Text variant="body-s">{legend}</Text>}
        {prepared.series.map(({ miner }, index) => (
          <LegendItem
            color={miningPoolSeriesColor(index)}
            key={miner ?? ''}
            text={isList ? miner : legend}
          />
        ))}
        {!!alertLimit && !isList && (
          <LegendItem
            color={theme.color.accentOrange}
            text={t('miningPool.worker.chartLegend.alertLimit')}
          />
        )}
      </PoolLine>
    </View>
  );
}

type SectionProps = Omit<ChartProps, 'data'> & {
  /**
   * Names just the parts that are read here, so the single and the combined query both fit.
   */
  query: { data: ChartProps['data'] | undefined; error: Error | null; refetch: () => unknown };
};

export function MiningPoolPerformanceChartSection({ query, ...props }: SectionProps) {
  // Data is tested before any error, so a chart that is already loaded stays in view when a later
  // refetch fails.
  if (query.data) return <MiningPoolPerformanceChart {...props} data={query.data} />;
  return (
    <LoadAbsent height={CHART_HEIGHT + 18} query={query} title={t('miningPool.chartFailed')} />
  );
}

type FilterProps = {
  /** Without it there is nothing to export. */
  onDownload?: () => Promise<void>;
  onTimeFrameSelect: (timeFrame: MiningPoolTimeFrame) => void;
  timeFrame: MiningPoolTimeFrame;
};

export function MiningPoolPerformanceChartFilter({
  onDownload,
  onTimeFrameSelect,
  timeFrame,
}: FilterProps) {
  return (
    <PoolLine style={{ justifyContent: 'space-between' }}>
      <TabsSimple
        onValueChange={onTimeFrameSelect}
        selectedValue={timeFrame}
        size="s"
        tabTestID="TimeFrame"
        titleOf={(each) => t(`miningPool.worker.hashrateInterval.${each}`)}
        values={Object.values(MiningPoolTimeFrame)}
      />
      {onDownload && (
        <ButtonSimple
          autoLoading
          Button={ButtonPlainLink}
          onPress={onDownload}
          size="s"
          testID="DownloadCsv"
          text={t('miningPool.worker.downloadCsv')}
        />
      )}
    </PoolLine>
  );
}

/** The hashrate of an account, or of all together, now and over time. `children` are further cells. */
export function MiningPoolPerformanceTable({
  by,
  children,
  isCombined = false,
}: {
  by: MiningPoolBy;
  children?: ReactNode;
  isCombined?: boolean;
}) {
  const { accountName, linkId } = by;
  const [timeFrame, setTimeFrame] = useState<MiningPoolTimeFrame>(MiningPoolTimeFrame.FiveMinutes);
  // The combined summary needs no more than the link, if there is one; the other is asked for one
  // account.
  const summary = useQuery(
    isCombined
      ? miningPoolAllAccountsSummaryQuery({ linkId })
      : miningPoolWorkerSummaryQuery({ by }),
    LIVE,
  );
  // Hooks cannot be called conditionally, so this query and the combined one below are both set up
  // on each render, and `enabled` lets just one of them fetch.
  const own = useQuery(miningPoolPerformanceQuery({ ...by, timeFrame }), {
    ...LIVE,
    enabled: !isCombined,
  });
  const all = useQuery(miningPoolAllAccountsPerformanceQuery({ linkId, timeFrame }), {
    ...LIVE,
    enabled: isCombined,
  });
  // True once the summary of a single account has arrived without a hashrate. The loose
  // comparisons cover both null and undefined, so a summary that is still loading does not count.
  const isUntold = !isCombined && summary.data != null && summary.data.hashrate == null;
  // Stays on five minutes whichever tab is selected, since it stands in for the current figure and
  // not for the chart.
  const recent = miningPoolPerformanceQuery({ ...by, timeFrame: MiningPoolTimeFrame.FiveMinutes });
  // The last point supplies the missing figures: it is spread after the summary, so its fields
  // win. With no points `latest` is undefined, and spreading that adds nothing.
  const latest = useQuery(recent, { enabled: isUntold }).data?.performance.at(-1);
  const download = () =>
    miningPoolExport(() => miningPoolAccountDownload(isCombined ? undefined : accountName));
  // A view opened through a watcher link gets no download handler, so the filter leaves out the
  // export button.
  return (
    <Card>
      <HTable>
        <HashrateCells figures={isUntold ? { ...summary.data, ...latest } : summary.data} />
        {children}
      </HTable>
      <MiningPoolPerformanceChartFilter
        onDownload={linkId ? undefined : download}
        onTimeFrameSelect={setTimeFrame}
        timeFrame={timeFrame}
      />
      <MiningPoolPerformanceChartSection query={isCombined ? all : own} timeFrame={timeFrame} />
    </Card>
  );
}

const sheet = Styles.create(({ theme }) => ({
  card: {
    backgroundColor: theme.color.bgLayer2,
    borderRadius: RADIUS.s,
    minWidth: CARD_WIDTH,
    padding: SPACE.s,
    position: 'absolute',
    top: 0,
  },
}));
