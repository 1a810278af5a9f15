/*
 * Shows the volume traded in a period, as one total in the header and as a table for each kind of
 * trading below it. A single query feeds both: the header gets the sum and the pending state,
 * while the loader turns the same answer into sections. Changing the period changes the query's
 * parameters, and so asks for other figures. Which sections appear depends on the answer and on
 * the feature flags together.
 */
import ChartCandlestick from 'lucide-react-native/icons/chart-candlestick';
import { useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  BaseBone,
  BoneHeading,
  Card,
  HTable,
  IconFramed,
  RADIUS,
  Skeleton,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { analyticsVolumeSummaryTotal, analyticsVolumeTotal } from '../../core/analyticsFigures';
import {
  type AnalyticsPeriodChoice,
  AnalyticsTimePeriod,
  analyticsRangeParams,
  analyticsTimePeriodToDateRange,
} from '../../core/analyticsPeriods';
import {
  type AnalyticsVolumeSummary,
  type AnalyticsVolumesSummed,
  analyticsVolumeTotalQuery,
} from '../../core/api/analyticsQueries';
import { AnalyticsTabBody, AnalyticsTopSection } from '../AnalyticsTabBody';
import { AnalyticsTimePeriodFilter } from '../AnalyticsTimePeriodFilter';
import { AnalyticsLoad } from '../analyticsSections';
import { useAnalyticsMoneyFormat } from '../performance/AnalyticsPnLTableCell';

/**
 * The order here is the order of the sections. The names also serve as keys into the volumes, the
 * feature flags and the translations, so a new one needs an entry in each; the loading state draws
 * one bone per name.
 */
const MODES = ['spot', 'margin', 'futures'] as const;

/**
 * `volumeTotal` is undefined while loading, and also when the answer tells no volume at all;
 * `isLoading` keeps the two apart.
 */
type HeaderProps = ViewProps & { volumeTotal?: string; isLoading: boolean };

function AnalyticsVolumeHeader({ volumeTotal, isLoading, style, onLayout }: HeaderProps) {
  const moneyFormat = useAnalyticsMoneyFormat();
  return (
    <AnalyticsTopSection onLayout={onLayout} style={[styles.header, style]}>
      <IconFramed color="accentBlue" Icon={ChartCandlestick} size={32} />
      <View style={styles.total}>
        <Text.Heading variant="body">{t('analytics.dashboard.volume.total')}</Text.Heading>
        {isLoading ? (
          <Skeleton>
            <BoneHeading style={styles.totalBone} type="h2" />
          </Skeleton>
        ) : (
          <Text testID="AnalyticsVolumeTotal" variant="h2">
            {moneyFormat(volumeTotal, { currencyIsShown: true })}
          </Text>
        )}
      </View>
    </AnalyticsTopSection>
  );
}

function AnalyticsVolumeTable({ summary }: { summary: AnalyticsVolumeSummary }) {
  const moneyFormat = useAnalyticsMoneyFormat();
  // Gives the sum the same shape as its parts, so that one loop can fill all three columns: maker
  // '1' and taker '2' become total '3', maker '1', taker '2'.
  const figures = { total: analyticsVolumeSummaryTotal(summary), ...summary };
  return (
    <Card>
      <HTable columns={3}>
        {(['total', 'maker', 'taker'] as const).map((name) => (
          <HTable.Cell key={name}>
            <HTable.Label>{`${t(`analytics.volume.${name}`)}, ${CURRENCY_STABLE}`}</HTable.Label>
            <HTable.Value>{moneyFormat(figures[name])}</HTable.Value>
          </HTable.Cell>
        ))}
      </HTable>
    </Card>
  );
}

type SectionProps = { summary: AnalyticsVolumeSummary; title: string };

function AnalyticsVolumeSection({ summary, title }: SectionProps) {
  return (
    <View style={styles.section}>
      <Text.Heading variant="h4">{title}</Text.Heading>
      <AnalyticsVolumeTable summary={summary} />
    </View>
  );
}

/** How much the user has traded in a period. */
export function AnalyticsVolumeTab() {
  const features = useAppFeatures();
  const [period, setPeriod] = useState<AnalyticsPeriodChoice>({
    timePeriod: AnalyticsTimePeriod.Month,
  });
  const range = analyticsTimePeriodToDateRange(period);
  // The range goes in as seconds. Since standard periods start at midnight UTC, renders on the
  // same day pass equal parameters.
  const query = useQuery(analyticsVolumeTotalQuery(analyticsRangeParams(range)));
  const { data, isPending } = query;
  // Stays undefined until there is an answer, so the sum is never taken of missing data.
  const volumeTotal = data && analyticsVolumeTotal(data);

  // A kind of trading that isn't offered stays for as long as it has a part in the total.
  const isShown = (mode: (typeof MODES)[number], summary: AnalyticsVolumeSummary) =>
    mode === 'spot' ||
    !featureIsHidden(features[mode]) ||
    analyticsVolumeSummaryTotal(summary) !== '0';
  const sectionsOf = (volumes: AnalyticsVolumesSummed) => {
    // The volume is tested first because a kind may be missing or null, and `isShown` would fail
    // to add it up. A hidden margin with '0' and '0' is dropped, but with '1' and '2' it stays, as
    // the header's total contains that 3.
    const kinds = MODES.filter((mode) => volumes[mode] && isShown(mode, volumes[mode]));
    // Some answers hold nothing but a sum. Then `kinds` is empty, and a single section named
    // 'total' takes its place.
    return kinds.length > 0 ? kinds : (['total'] as const);
  };

  // The header shows its own skeleton from `isPending`, while the sections leave loading to
  // `AnalyticsLoad`, which gets the whole query.
  return (
    <AnalyticsTabBody
      header={(props) => (
        <AnalyticsVolumeHeader {...props} isLoading={isPending} volumeTotal={volumeTotal} />
      )}
      shouldHideActions
      testID="AnalyticsVolumeTab"
    >
      <AnalyticsTimePeriodFilter onChange={setPeriod} value={period} />
      <AnalyticsLoad
        bones={MODES.map((mode) => <BaseBone key={mode} style={styles.sectionBone} />)}
        query={query}
      >
        {(volumes) =>
          sectionsOf(volumes).map((name) => {
            // Can still be missing after the fall back to 'total': for an empty answer there is no
            // total either, and nothing is drawn.
            const summary = volumes[name];
            return (
              summary && (
                <AnalyticsVolumeSection
                  key={name}
                  summary={summary}
                  title={t(`analytics.volume.${name}`)}
                />
              )
            );
          })
        }
      </AnalyticsLoad>
      <Text color="textHint" variant="body-s">
        {t('analytics.volume.hint')}
      </Text>
    </AnalyticsTabBody>
  );
}

const styles = Styles.create({
  header: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  total: { flex: 1 },
  totalBone: { width: 180 },
  section: { gap: SPACE.s },
  sectionBone: { borderRadius: RADIUS.l, height: 106 },
});
