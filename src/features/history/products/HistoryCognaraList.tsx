/*
 * Lists the strategies that the assistant has run, filtered by time period, market, status, date
 * and search text. All filters but the search sit in one state object, from which each render
 * builds the query. On the way there the date and the time period are turned into bounds in
 * milliseconds. The badge that tells a strategy's state is exported, so that the details screen
 * shows the same wording and colour.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { CognaraStrategyCell } from '#/features/cognara/components/lists/CognaraStrategiesContent';
import {
  type CognaraStrategy,
  type CognaraStrategyFilter,
  cognaraStrategyListQuery,
} from '#/features/cognara/core/api/cognaraStrategies';
import {
  cognaraStateIsKnown,
  cognaraStrategyIsLive,
} from '#/features/cognara/core/cognaraStrategy';
import {
  BadgeDefault,
  BadgeSimple,
  BadgeSuccess,
  ResultSimple,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { DateRange } from '#/shared/time/dateRange';
import { HistoryFilterChoice } from '../components/HistoryFilterChoice';
import { HistoryListFrame } from '../components/HistoryListFrame';
import {
  HistoryFilterDateTrade,
  HistoryFilterMarket,
  HistoryFilterTimePeriod,
} from '../components/historyFilters';
import { useHistoryFilterCapture } from '../core/historyFilterContext';
import type { HistoryListProps } from '../core/historyListProps';
import { HistoryReportTimePeriod, historyTradeDateIntoFilters } from '../core/historyPeriod';
import { LiteCaptureHistoryFilter } from '../utils/liteHistoryCapture';
import { historyCognaraPages } from './core/historyCognaraPages';

/**
 * Leaves out the missing value, because the filter expresses "all statuses" by an undefined status
 * and not by a value of its own.
 */
type CognaraStatus = NonNullable<CognaraStrategyFilter['status']>;

/**
 * Gives the label for a single status as well as the one for no choice, so the filter takes all of
 * its texts from here.
 */
function historyCognaraStatusText(status: CognaraStatus | undefined): string {
  return status ? t(`cognara.strategyHistory.status.${status}`) : t('filter.row.all.status');
}

type HistoryFilterCognaraStatusProps = {
  status?: CognaraStatus;
  onStatusSelect: (status?: CognaraStatus) => void;
};

function HistoryFilterCognaraStatus(props: HistoryFilterCognaraStatusProps) {
  return (
    <HistoryFilterChoice
      allLabel={historyCognaraStatusText(undefined)}
      labelOf={(status) => historyCognaraStatusText(status)}
      onSelect={props.onStatusSelect}
      testID="HistoryFilterCognaraStatus"
      title={t('filters.rows.status')}
      value={props.status}
      values={['active', 'stopped'] as const}
    />
  );
}

/**
 * Only the time period is required. For the other filters undefined means no restriction.
 */
type Filters = {
  date?: DateRange;
  market?: string;
  status?: CognaraStatus;
  timePeriod: HistoryReportTimePeriod;
};

type HistoryCognaraListFilterProps = Filters & {
  onDateSelect: (date?: DateRange) => void;
  onMarketSelect: (market?: string) => void;
  onStatusSelect: (status?: CognaraStatus) => void;
};

/**
 * Each selection goes through `capture` with the tag of its filter before it reaches the list's
 * state. The time period is only read here, to go with the date; it is changed by a separate
 * control.
 */
function HistoryCognaraListFilter(props: HistoryCognaraListFilterProps) {
  const capture = useHistoryFilterCapture();
  return (
    <>
      <HistoryFilterMarket
        filter="futures"
        market={props.market}
        onMarketSelect={capture(LiteCaptureHistoryFilter.Market, props.onMarketSelect)}
      />
      <HistoryFilterCognaraStatus
        onStatusSelect={capture(LiteCaptureHistoryFilter.CognaraStatus, props.onStatusSelect)}
        status={props.status}
      />
      <HistoryFilterDateTrade
        date={props.date}
        onDateSelect={capture(LiteCaptureHistoryFilter.Date, props.onDateSelect)}
        timePeriod={props.timePeriod}
      />
    </>
  );
}

export function HistoryCognaraStateBadge({ strategy }: { strategy: CognaraStrategy }) {
  const isLive = cognaraStrategyIsLive(strategy);
  // The state matters only while a strategy is live, so a stopped one always counts as known. A
  // live strategy in a known state gets the success badge with the active text. A live one in an
  // unknown state gets the default badge with the unknown text, and a stopped one the default
  // badge with the stopped text.
  const isKnown = !isLive || cognaraStateIsKnown(strategy.state);
  const known = t(`cognara.strategyHistory.${isLive ? 'active' : 'stopped'}`);
  return (
    <BadgeSimple
      Badge={isLive && isKnown ? BadgeSuccess : BadgeDefault}
      testID="HistoryCognaraState"
      text={isKnown ? known : t('global.unknown')}
    />
  );
}

function HistoryCognaraEmpty() {
  return (
    <View style={styles.empty}>
      <ResultSimple title={t('cognara.strategyHistory.empty')} />
    </View>
  );
}

/** Bounds that the assistant takes: milliseconds, both of them included. */
function searchOf({ date, timePeriod, ...filters }: Filters): CognaraStrategyFilter {
  // These bounds are in seconds. A `to` of 10 becomes 10999, because the last second counts in
  // full up to its final millisecond; with 10000 alone, anything later in that second would be
  // lost. An undefined bound stays undefined. The date and the time period are taken out of
  // `filters`, so the query receives only the bounds made from them.
  const { from, to } = historyTradeDateIntoFilters(date, timePeriod);
  return {
    ...filters,
    from: from && from * 1000,
    to: to && to * 1000 + 999,
  };
}

/** All strategies that the assistant has ever run. */
export function HistoryCognaraList({ search }: HistoryListProps) {
  const navigation = useNavigation();
  const [filters, setFilters] = useState<Filters>({ timePeriod: HistoryReportTimePeriod.Recent });
  // Merges the changed part over the current filters. A key given as undefined overwrites the old
  // value, which is how a filter is cleared.
  const change = (part: Partial<Filters>) => setFilters({ ...filters, ...part });
  // Choosing a time period also clears the date, so a range picked under one period is not carried
  // over into another.
  return (
    <HistoryListFrame
      empty={<HistoryCognaraEmpty />}
      filters={
        <>
          <HistoryFilterTimePeriod
            onTimePeriodSelect={(timePeriod) => change({ date: undefined, timePeriod })}
            timePeriod={filters.timePeriod}
          />
          <HistoryCognaraListFilter
            {...filters}
            onDateSelect={(date) => change({ date })}
            onMarketSelect={(market) => change({ market })}
            onStatusSelect={(status) => change({ status })}
          />
        </>
      }
      query={historyCognaraPages(
        cognaraStrategyListQuery({ ...searchOf(filters), search: search || undefined }),
      )}
      renderItem={(strategy) => (
        <View style={{ paddingBottom: SPACE.s }}>
          <CognaraStrategyCell
            onPress={() => navigation.navigate('HistoryCognaraDetails', { id: strategy.id })}
            strategy={strategy}
          />
        </View>
      )}
    />
  );
}

const styles = Styles.create({ empty: { paddingVertical: SPACE.xxxl } });
