/*
 * Loads a market and its funding history, page by page, and shows them for the days that the user
 * picks. The market comes first: without it the whole screen is a loading or a failed state. After
 * that the list is on screen, and the history's own loading, failure or emptiness appears inside
 * it, so the filter stays within reach. Picking days changes the query's parameters, which leads
 * to another history.
 */
import { useState } from 'react';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { historyRowsOnce } from '#/shared/api/core/query/historyPaging';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  LoadFailed,
  PageFooter,
  pageNextAsk,
  ResultSimple,
  Screen,
  ScreenStateFailed,
  ScreenStateLoading,
  SPACE,
  Styles,
  useRemoveInsets,
} from '#/shared/designSystem';
import { formatMarket } from '#/shared/localization/formatMarket';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateToMilliseconds } from '#/shared/time/date';
import type { DateRange } from '#/shared/time/dateRange';
import { HistoryMainSkeleton } from '../../components/HistoryMainSkeleton';
import {
  HistoryMarketFundingList,
  HistoryMarketFundingListHeader,
} from './HistoryMarketFundingList';
import { historyFundingTime, marketFundingHistoryQuery } from './marketFunding';

/** What holders of a futures position have paid each other. */
export function HistoryMarketFundingScreen() {
  const { name, params } = useRoute<'HistoryMarketFunding'>();
  // Undefined until days are picked; the query then gets neither a start nor an end.
  const [date, setDate] = useState<DateRange>();
  const { data: market, isPending, refetch } = useMarketMeta(params.market);
  // Rows are told apart by their time, so a funding that two pages both contain is listed once.
  // The list uses the same time as its key, and duplicates would clash there. With a staleTime of
  // 0, cached pages count as stale at once.
  const history = useQueryInfinite(
    marketFundingHistoryQuery({
      from: date && dateToMilliseconds(date.from),
      market: params.market,
      to: date && dateToMilliseconds(date.to),
    }),
    {
      select: (paged) =>
        historyRowsOnce(pagesFlat(paged), (funding) => String(historyFundingTime(funding))),
      staleTime: 0,
    },
  );
  const toSides = useRemoveInsets({ noHorizontal: true });
  // Stays above the early returns, as hooks have to run in the same order on each render. The
  // title uses the parameter, so it doesn't wait for the market.
  useNavigationOptions(useNavigation(), {
    headerTitle: t('history.marketFunding.title', { market: formatMarket(params.market) }),
  });

  // The data is checked before the state of the query, so a market that is already known stays on
  // screen.
  if (!market) {
    if (isPending) return <ScreenStateLoading />;
    return <ScreenStateFailed onRetry={refetch} title={t('history.failed')} />;
  }
  // Empty while loading as well, which makes the list show its empty component and the header
  // leave out the chart.
  const fundings = history.data ?? [];
  // Seen only while the list has no rows. The error is checked before the missing data, since a
  // failed first load has no data either and would otherwise show the skeleton for good.
  const state = () => {
    if (history.isError) {
      return <LoadFailed onRetry={history.refetch} title={t('history.failed')} />;
    }
    if (!history.data) return <HistoryMainSkeleton style={toSides} />;
    return (
      <ResultSimple
        text={t('history.emptyState.title')}
        title={t('history.emptyState.description')}
      />
    );
  };
  return (
    <Screen testID={name}>
      <HistoryMarketFundingList
        contentContainerStyle={styles.content}
        fundings={fundings}
        hasNextPage={history.hasNextPage}
        ListEmptyComponent={state()}
        ListFooterComponent={<PageFooter list={history} />}
        ListHeaderComponent={
          <HistoryMarketFundingListHeader
            date={date}
            fundings={fundings}
            market={market}
            onDateSelect={setDate}
          />
        }
        market={market}
        onEndReached={() => pageNextAsk(history)}
      />
    </Screen>
  );
}

const styles = Styles.create({ content: { paddingBottom: SPACE.l } });
