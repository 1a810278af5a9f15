// The two charts of a balance: what it has earned, and what it was worth.
import Share2 from 'lucide-react-native/icons/share-2';
import type { ReactNode } from 'react';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BaseBone,
  BoneHeading,
  ButtonIcon,
  ButtonPlainSecondary,
  Card,
  colorFromChange,
  modalPresent,
  RADIUS,
  Styles,
  toastErrorShow,
} from '#/shared/designSystem';
import { formatMarket } from '#/shared/localization/formatMarket';
import { t } from '#/shared/localization/t';
import { type AnalyticsRange, analyticsRangeParams } from '../../core/analyticsPeriods';
import {
  type AnalyticsBalanceType,
  type AnalyticsEquityTrend,
  analyticsPnLChartQuery,
  analyticsTotalEquityTrendChartQuery,
} from '../../core/api/analyticsQueries';
import { analyticsCaptureShareButton } from '../../utils/analytics/analyticsCapture';
import { type AnalyticsSharePayload, analyticsShareDates } from '../../utils/analyticsShare';
import { throttleLeading } from '../../utils/throttleLeading';
import { AnalyticsInfoModal, AnalyticsLoad, AnalyticsSectionHeader } from '../analyticsSections';
import {
  ANALYTICS_CHART_HEIGHT,
  AnalyticsLineChart,
  analyticsChartPoint,
} from './AnalyticsLineChart';
import { AnalyticsPnLTableCell } from './AnalyticsPnLTableCell';
import { AnalyticsShareModal } from './AnalyticsShareModal';

/**
 * In milliseconds.
 */
const DOUBLE_TAP_TIME = 500;

type SectionProps = { tab: AnalyticsBalanceType; range: AnalyticsRange };

/**
 * Made once for the module, so that the throttle outlives renders and both cards share it. Built
 * inside the component, it would start afresh with each render and a double tap could open two
 * modals.
 */
const sharePresent = throttleLeading((payload: AnalyticsSharePayload) => {
  // The payload's type has finer names than the event: 'equityTrend' is reported as 'equity'.
  analyticsCaptureShareButton({
    tab: payload.tab,
    type: payload.type === 'pnl' ? 'pnl' : 'equity',
  });
  void modalPresent(AnalyticsShareModal, payload);
}, DOUBLE_TAP_TIME);

type PerformanceCardProps = SectionProps & {
  /**
   * Selects the card's texts and testID. It differs from `result.type`, which belongs to the
   * picture: the equity card has 'equity' here and 'equityTrend' there.
   */
  type: 'pnl' | 'equity';
  /** What a picture of the section says; nothing until the figures are there. */
  result?: Pick<AnalyticsSharePayload, 'amount' | 'percent' | 'ticker' | 'type'>;
  children: ReactNode;
};

/**
 * The frame of both sections: title, info button, share button, and the content as children. It
 * doesn't load anything itself, so the header stays in place while the content shows bones or a
 * failure.
 */
function PerformanceCard({ type, tab, range, result, children }: PerformanceCardProps) {
  const title = t(`analytics.section.${type}.title`);
  // The explanation depends on the tab as well, so each pair of section and tab needs its own
  // translation.
  const description = t(`analytics.section.${type}.${tab}`);
  const share = () => {
    // The dates are worked out at the press and not at render, so they fit the moment of sharing.
    // Without a result, be it loading or failed, the user gets a toast, and neither the event nor
    // the modal follows.
    if (result) sharePresent({ ...result, ...analyticsShareDates(range), tab });
    else toastErrorShow(t('analytics.toast.error'));
  };
  return (
    <Card testID={`AnalyticsSection/${type}`}>
      <AnalyticsSectionHeader
        onPress={() => modalPresent(AnalyticsInfoModal, { description, title, type })}
        title={title}
      >
        <ButtonIcon
          accessibilityLabel={t('modal.sharePosition.title')}
          Button={ButtonPlainSecondary}
          Icon={Share2}
          onPress={share}
          size="s"
          testID="Share"
        />
      </AnalyticsSectionHeader>
      {children}
    </Card>
  );
}

/**
 * Stands for the large figure and the chart below it, in the order in which they will appear.
 */
function PerformanceBones() {
  return (
    <>
      <BoneHeading style={styles.valueBone} type="h3" />
      <BaseBone style={styles.chartBone} />
    </>
  );
}

/**
 * `market` narrows the profit to one market. Without it the query covers the whole tab and the
 * picture carries no ticker.
 */
export function AnalyticsPnLSection({ market, ...props }: SectionProps & { market?: string }) {
  const query = useQuery(
    analyticsPnLChartQuery({ ...analyticsRangeParams(props.range), market, type: props.tab }),
  );
  const { data } = query;
  const ticker = market && formatMarket(market);
  // The picture's result comes from the same data as the content, so a shared figure matches the
  // one on screen. The curve's colour follows the sign of the period's total, not of single
  // points: a total of '-3.2' colours the whole curve as a loss.
  return (
    <PerformanceCard
      {...props}
      result={data && { amount: data.pnl, percent: data.percent, ticker, type: 'pnl' }}
      type="pnl"
    >
      <AnalyticsLoad bones={<PerformanceBones />} query={query}>
        {({ percent, pnl, points }) => (
          <>
            <AnalyticsPnLTableCell isLarge percentValue={percent} value={pnl} />
            <AnalyticsLineChart
              accessibilityLabel={t('analytics.section.pnl.title')}
              color={colorFromChange(Number(pnl))}
              isSigned
              points={points.map((point) => analyticsChartPoint(point.timestamp, point.pnl))}
            />
          </>
        )}
      </AnalyticsLoad>
    </PerformanceCard>
  );
}

/**
 * Without `isSigned` the area is filled from the bottom of the plot, and the axis may start above
 * zero.
 */
function AnalyticsEquityTrendChart({ points }: Pick<AnalyticsEquityTrend, 'points'>) {
  return (
    <AnalyticsLineChart
      accessibilityLabel={t('analytics.section.equity.title')}
      color="accentBlue"
      points={points.map(({ balance, timestamp }) => analyticsChartPoint(timestamp, balance))}
    />
  );
}

/**
 * Works like the profit section, but the figure is the `amount` of the answer and the points carry
 * balances. No ticker goes into the result, as there is no market to choose.
 */
export function AnalyticsEquityTrendSection(props: SectionProps) {
  const query = useQuery(
    analyticsTotalEquityTrendChartQuery({ ...analyticsRangeParams(props.range), type: props.tab }),
  );
  const { data } = query;
  return (
    <PerformanceCard
      {...props}
      result={data && { amount: data.amount, percent: data.percent, type: 'equityTrend' }}
      type="equity"
    >
      <AnalyticsLoad bones={<PerformanceBones />} query={query}>
        {({ amount, percent, points }) => (
          <>
            <AnalyticsPnLTableCell isLarge percentValue={percent} value={amount} />
            <AnalyticsEquityTrendChart points={points} />
          </>
        )}
      </AnalyticsLoad>
    </PerformanceCard>
  );
}

/**
 * The chart's bone takes its height from the real chart, so the two can't drift apart.
 */
const styles = Styles.create({
  valueBone: { width: 180 },
  chartBone: { borderRadius: RADIUS.s, height: ANALYTICS_CHART_HEIGHT },
});
