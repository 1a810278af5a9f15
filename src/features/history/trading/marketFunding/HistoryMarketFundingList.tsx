/*
 * Lists a market's fundings under a header with their chart and a filter by days. A cell shows the
 * time and the rate and, when they can be told, the funding period and the yearly rate. The period
 * is worked out from the neighbouring rows, so the order matters: the newest comes first and the
 * older neighbour has the next index. Where the neighbours don't tell it, the market's configured
 * period is used, which is requested only for a list of one.
 */
import type { ReactElement } from 'react';
import { View, type ViewProps } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { fundingInfoQuery } from '#/features/trade/core/funding/fundingInfoQuery';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BaseFlashList,
  type BaseFlashListProps,
  colorFromChange,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { dateFromMilliseconds } from '#/shared/time/date';
import { dateFormat } from '#/shared/time/dateFormat';
import type { DateRange } from '#/shared/time/dateRange';
import { type Duration, durationFromHours } from '#/shared/time/duration';
import { durationFormatExplicit } from '#/shared/time/durationFormat';
import { HistoryFilterContainer } from '../../components/HistoryFilter';
import { HistoryFilterDateTrade } from '../../components/historyFilters';
import { HistoryReportTimePeriod } from '../../core/historyPeriod';
import { HistoryMarketFundingChart } from './HistoryMarketFundingChart';
import {
  historyFundingAnnualizedRate,
  historyFundingPeriod,
  historyFundingTime,
  type MarketFunding,
} from './marketFunding';

type CellProps = Pick<ViewProps, 'style'> & {
  funding: MarketFunding;
  /**
   * Undefined when neither the neighbours nor the market's settings tell it; the cell then leaves
   * out the line with the period.
   */
  fundingPeriod: Duration | undefined;
  market: MarketMeta;
};

function HistoryMarketFundingCell({ funding, fundingPeriod, market, style }: CellProps) {
  // Hides the module's own styles, which serve the header. The cell needs the themed sheet for the
  // colour of its border.
  const styles = useStyles(sheet);
  const time = historyFundingTime(funding);
  // The line for the year is left out when this gives no value.
  const yearly = historyFundingAnnualizedRate(funding.fundingRate, fundingPeriod);
  return (
    <View style={[styles.cell, style]} testID={`${market.market}/${time}`}>
      <View style={styles.start}>
        <Text color="textHead">{dateFormat(dateFromMilliseconds(time))}</Text>
        {fundingPeriod !== undefined && (
          <Text variant="body-s">
            {t('history.marketFunding.period', {
              period: durationFormatExplicit(fundingPeriod, t),
            })}
          </Text>
        )}
      </View>
      <View style={styles.end}>
        <Text color={colorFromChange(Number(funding.fundingRate))} font="InterNumbers">
          {formatRatioAsPercent(funding.fundingRate, { prec: 6 })}
        </Text>
        {yearly && (
          <Text variant="body-s">
            {t('history.marketFunding.yearly', { rate: formatRatioAsPercent(yearly) })}
          </Text>
        )}
      </View>
    </View>
  );
}

type HeaderProps = {
  date?: DateRange;
  /**
   * The same rows as in the list, in the same order, which the chart relies on.
   */
  fundings: readonly MarketFunding[];
  market: MarketMeta;
  onDateSelect: (date?: DateRange) => void;
};

/**
 * The chart is shown from the first funding on, but the filter stays even without any, as
 * otherwise a range of days with no fundings couldn't be changed back.
 */
export function HistoryMarketFundingListHeader(props: HeaderProps) {
  const { date, fundings, market, onDateSelect } = props;
  return (
    <View style={styles.header}>
      {fundings.length > 0 && (
        <HistoryMarketFundingChart data={fundings} market={market} style={styles.chart} />
      )}
      <HistoryFilterContainer>
        <HistoryFilterDateTrade
          date={date}
          onDateSelect={onDateSelect}
          timePeriod={HistoryReportTimePeriod.Recent}
        />
      </HistoryFilterContainer>
    </View>
  );
}

/**
 * The list sets data and renderItem itself, from the fundings, so callers can't pass them.
 */
type ListProps = Omit<BaseFlashListProps<MarketFunding>, 'data' | 'renderItem'> & {
  fundings: MarketFunding[];
  hasNextPage: boolean;
  market: MarketMeta;
};

/**
 * What remains of the props is spread last, so a caller can replace the defaults set here, such as
 * the threshold for reaching the end.
 */
export function HistoryMarketFundingList(props: ListProps): ReactElement {
  const { fundings, hasNextPage, market, ...list } = props;
  // A single funding has no neighbour that would tell its period.
  const { data: info } = useQuery(fundingInfoQuery({ market: market.market }), {
    enabled: fundings.length === 1,
  });
  // Converted from hours, and undefined until the settings have arrived.
  const configured = info && durationFromHours(info.fundingPeriod);
  return (
    <BaseFlashList
      data={fundings}
      keyExtractor={(funding) => String(historyFundingTime(funding))}
      onEndReachedThreshold={0.5}
      toSides
      renderItem={({ index, item }) => {
        // Beyond either end the neighbour is undefined: of three rows, index 0 has no newer one
        // and index 2 no older one.
        const [newer, older] = [fundings[index - 1], fundings[index + 1]];
        // The last one waits for the funding before it, which is on the next page.
        if (!older && hasNextPage) return null;
        // The period found from the neighbours goes first; the configured one steps in only where
        // they give null or undefined.
        return (
          <HistoryMarketFundingCell
            funding={item}
            fundingPeriod={historyFundingPeriod(item, older, newer) ?? configured}
            market={market}
          />
        );
      }}
      withRefresh
      {...list}
    />
  );
}

const styles = Styles.create({
  header: { gap: SPACE.m, paddingBottom: SPACE.s },
  chart: { height: 280 },
});

/**
 * Depends on the theme, so it is resolved by useStyles inside the cell, unlike the fixed styles
 * above.
 */
const sheet = Styles.create(({ theme }) => ({
  cell: {
    borderBottomColor: theme.color.border,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: SPACE.m,
    justifyContent: 'space-between',
    paddingVertical: SPACE.m,
  },
  start: { flexShrink: 1, gap: SPACE.xs },
  end: { alignItems: 'flex-end', flexShrink: 1, gap: SPACE.xs },
}));
