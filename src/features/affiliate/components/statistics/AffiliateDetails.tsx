/*
 * Draws the affiliate figures of a chosen period: totals with a chart, the conversion funnel and,
 * for a single campaign, the funnel by day. The outer component holds the period and turns it into
 * one set of query parameters, which the cards share. Each card runs its own queries from them and
 * shows a loading or failure placeholder until its data is there, so one card can fail while the
 * others stay readable. The measure selected in the statistics card is local to it and does not
 * affect the conversion cards.
 */
import Users from 'lucide-react-native/icons/users';
import { useState } from 'react';
import { View } from 'react-native';
import { HistoryFilter } from '#/features/history/components/HistoryFilter';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  Card,
  Chart,
  LoadAbsent,
  SPACE,
  TabRadio,
  TabsSimple,
  Text,
  useTheme,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { objectValues } from '#/shared/other/core/objectValues';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { dateRangeFormat } from '#/shared/time/dateRange';
import { dateRangeAsk } from '#/shared/time/dateRangeAsk';
import { statisticsChartData } from '../../core/affiliateChartData';
import { statisticsChartOption } from '../../core/affiliateChartOptions';
import { AffiliateStatisticsChartType as ChartType } from '../../core/affiliateEnums';
import {
  type AffiliatePeriod,
  getDefaultAffiliateMonthPeriodParams,
  periodFromDays,
  periodIntoDays,
  periodIntoFilters,
} from '../../core/affiliatePeriod';
import {
  type AffiliateStatisticsParams,
  type AffiliateStatisticsPoint,
  affiliateConversionHistoryQuery,
  affiliateConversionQuery,
  affiliateStatisticsHistoryQuery,
  affiliateStatisticsQuery,
} from '../../core/api/affiliateStatistics';
import { useWorthFormat } from '../../utils/affiliateFormat';
import {
  affiliateCaptureCampaignStatisticsProfit,
  affiliateCaptureCampaignStatisticsTraders,
  affiliateCaptureCampaignStatisticsVolume,
  affiliateCaptureOverviewStatisticsProfit,
  affiliateCaptureOverviewStatisticsTraders,
  affiliateCaptureOverviewStatisticsVolume,
} from '../../utils/analytics/affiliateCapture';
import { AffiliateProgramInfoRow } from '../AffiliateProgramInfoRow';
import { Line } from '../Line';
import {
  AffiliateConversionChart,
  CHART_HEIGHT,
  ConversionBars,
  ConversionItems,
} from './conversion';

/**
 * 366 days in milliseconds, so a full leap year still fits in one range.
 */
const PERIOD_LENGTH_MAX = 366 * 24 * 3_600_000;

/**
 * Analytics calls, looked up first by scope and then by measure. A new chart type needs an entry
 * under both scopes, because the filter offers a tab for each value of the enum and calls what it
 * finds here.
 */
const CAPTURES = {
  campaign: {
    [ChartType.Profit]: affiliateCaptureCampaignStatisticsProfit,
    [ChartType.Traders]: affiliateCaptureCampaignStatisticsTraders,
    [ChartType.Volume]: affiliateCaptureCampaignStatisticsVolume,
  },
  overview: {
    [ChartType.Profit]: affiliateCaptureOverviewStatisticsProfit,
    [ChartType.Traders]: affiliateCaptureOverviewStatisticsTraders,
    [ChartType.Volume]: affiliateCaptureOverviewStatisticsVolume,
  },
};

type FilterProps = { isCampaign: boolean; onSelect: (type: ChartType) => void; type: ChartType };

function AffiliateStatisticsFilter({ isCampaign, onSelect, type }: FilterProps) {
  // The measure is switched before the event is captured, so an exception in the capture cannot
  // keep the new selection from being requested.
  const handleSelectFilter = (next: ChartType) => {
    onSelect(next);
    CAPTURES[isCampaign ? 'campaign' : 'overview'][next]();
  };
  return (
    <TabsSimple
      onValueChange={handleSelectFilter}
      selectedValue={type}
      shouldStretchHorizontal
      Tab={TabRadio}
      tabTestID="Measure"
      titleOf={(each) => t(`affiliate.statistics.measure.${each}`)}
      values={objectValues(ChartType)}
    />
  );
}

function AffiliateStatisticsChart({
  points,
  type,
}: {
  points: AffiliateStatisticsPoint[];
  type: ChartType;
}) {
  const theme = useTheme();
  const { isBalanceHidden } = useBalanceHidden();
  // Traders are a count while the other measures are amounts, the same split that picks the
  // formatter of the total. `dims` is missing here because it is known only when the chart calls
  // `option`.
  const drawing = { isBalanceHidden, isCount: type === ChartType.Traders, theme };
  return (
    <Chart
      accessibilityLabel={t(`affiliate.statistics.measure.${type}`)}
      option={(dims) =>
        statisticsChartOption(statisticsChartData(points, type, dims), { ...drawing, dims })
      }
      style={{ height: CHART_HEIGHT }}
      testID="StatisticsChart"
    />
  );
}

/**
 * `type` drives the selected tab, the total and the chart together. It is not part of the query
 * parameters: one answer carries the values of all the measures, and changing tabs just reads
 * another field of it.
 */
function StatisticsCard({ params }: { params: AffiliateStatisticsParams }) {
  const worthFormat = useWorthFormat();
  const [type, setType] = useState<ChartType>(ChartType.Profit);
  const totals = useQuery(affiliateStatisticsQuery(params));
  const history = useQuery(affiliateStatisticsHistoryQuery(params));
  // Joins two queries into the one that the placeholder expects. The card needs both answers, so
  // either one missing shows the placeholder; if both failed, the error of the totals is the one
  // passed on.
  const both = {
    error: totals.error ?? history.error,
    // Both are asked again together, even if just one of them failed, and the promise settles as
    // fulfilled once both have finished.
    refetch: () => Promise.all([totals.refetch(), history.refetch()]),
  };
  return (
    <Card>
      <AffiliateStatisticsFilter
        isCampaign={params.campaignId !== undefined}
        onSelect={setType}
        type={type}
      />
      {totals.data && history.data ? (
        <>
          <View>
            <Text variant="body-s">{t(`affiliate.statistics.total.${type}`)}</Text>
            <Text testID="StatisticsTotal" variant="h2">
              {type === ChartType.Traders
                ? formatNumber(totals.data[type])
                : worthFormat(totals.data[type])}
            </Text>
          </View>
          <AffiliateStatisticsChart points={history.data} type={type} />
        </>
      ) : (
        <LoadAbsent
          height={CHART_HEIGHT + 62}
          query={both}
          title={t('affiliate.failed.statistics')}
        />
      )}
    </Card>
  );
}

/**
 * `Required` makes the campaign mandatory, so this card cannot be rendered for the figures of all
 * campaigns. The legend stands outside the condition and stays visible while the chart is loading
 * or has failed.
 */
function ConversionHistoryCard({ params }: { params: Required<AffiliateStatisticsParams> }) {
  const history = useQuery(affiliateConversionHistoryQuery(params));
  return (
    <Card>
      <Text variant="h4">{t('affiliate.statistics.conversionByDay')}</Text>
      {history.data ? (
        <AffiliateConversionChart points={history.data} />
      ) : (
        <LoadAbsent
          height={CHART_HEIGHT}
          query={history}
          title={t('affiliate.failed.statistics')}
        />
      )}
      <ConversionItems isLines />
    </Card>
  );
}

/**
 * The link to the invited users passes the campaign on, so that screen receives the same scope as
 * this card; for all campaigns the parameter is undefined.
 */
function ConversionCard({ params }: { params: AffiliateStatisticsParams }) {
  const navigation = useNavigation();
  const totals = useQuery(affiliateConversionQuery(params));
  return (
    <Card>
      <Text variant="h4">{t('affiliate.statistics.conversion')}</Text>
      {totals.data ? (
        <ConversionBars totals={totals.data} />
      ) : (
        <LoadAbsent height={120} query={totals} title={t('affiliate.failed.statistics')} />
      )}
      <ConversionItems />
      <AffiliateProgramInfoRow
        Icon={Users}
        onPress={() =>
          navigation.navigate('AffiliateInvitedUsers', { campaignId: params.campaignId })
        }
        testID="InvitedUsers"
        title={t('affiliate.invitedUsers.title')}
      />
    </Card>
  );
}

/** The figures of a period, for one campaign or for all. `syncedAt` is in seconds. */
export function AffiliateDetails({
  campaignId,
  syncedAt,
}: {
  /**
   * Undefined means all campaigns. The test is against undefined and not for truthiness, so an
   * empty string would count as a campaign.
   */
  campaignId?: string;
  syncedAt?: number;
}) {
  // Stays undefined until the user picks a range. The default is not stored, but worked out on
  // each render until then.
  const [chosen, setPeriod] = useState<AffiliatePeriod>();
  const period = chosen ?? getDefaultAffiliateMonthPeriodParams();
  // The same period in the form that the date range helpers use: it labels the button and is the
  // starting value of the range picker.
  const days = periodIntoDays(period);
  // The campaign is spread in last, so it wins over a field of that name in the filters. Below,
  // the daily card gets it once more because the check for undefined narrows the variable but not
  // the field inside `params`.
  const params = { ...periodIntoFilters(period), campaignId };

  // Opens the picker on the current range and stores the answer converted back into a period. If
  // the picker's promise rejects, the state is not touched and the old period stays.
  const periodChoose = async () => {
    const payload = { durationMax: PERIOD_LENGTH_MAX, value: days };
    setPeriod(periodFromDays(await dateRangeAsk(payload)));
  };

  return (
    <View style={{ gap: SPACE.m }} testID="AffiliateDetails">
      <Line isSpread style={{ flexWrap: 'wrap' }}>
        <Text variant="h3">{t('affiliate.statistics.title')}</Text>
        <HistoryFilter
          isActive={false}
          label={dateRangeFormat(days)}
          onPress={periodChoose}
          testID="Period"
          title={t('affiliate.statistics.period')}
        />
      </Line>
      <StatisticsCard params={params} />
      <ConversionCard params={params} />
      {campaignId !== undefined && <ConversionHistoryCard params={{ ...params, campaignId }} />}
      {syncedAt != null && (
        <Text color="textHint" style={{ textAlign: 'center' }} variant="body-s">
          {t('affiliate.statistics.syncedAt', { time: dateFormatSeconds(syncedAt) })}
        </Text>
      )}
    </View>
  );
}
