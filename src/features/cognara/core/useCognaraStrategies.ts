import { useEffect, useRef } from 'react';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { CognaraTab } from '#/shared/navigation/routeValues/CognaraTab';
import type { DateRange } from '#/shared/time/dateRange';
import { cognaraCapitalViewsRefresh } from './api/cognaraCapital';
import type { CognaraOffsetPage } from './api/cognaraRequest';
import {
  type CognaraStrategy,
  type CognaraStrategyFilter,
  cognaraPortfolioQuery,
  cognaraStrategyDetailQuery,
  cognaraStrategyListQuery,
} from './api/cognaraStrategies';
import { COGNARA_POLL_INTERVAL } from './cognaraConstants';
import { cognaraStrategyIsChanging, cognaraStrategyIsLive } from './cognaraStrategy';

/** While a strategy is activating or stopping. */
const CHANGE_POLL_INTERVAL = 1500;

/** For a position's PnL beside its live price, and for a sheet that a position would end. */
const WATCH_POLL_INTERVAL = 5000;

const pollInterval = (strategies: CognaraStrategy[]) =>
  strategies.some(cognaraStrategyIsChanging) ? CHANGE_POLL_INTERVAL : COGNARA_POLL_INTERVAL;

/** A stop returns the money and frees the slot only as it ends: the other views learn it here. */
function useRefreshAfterChange(strategies: CognaraStrategy[]): void {
  const isChanging = strategies.some(cognaraStrategyIsChanging);
  const wasChanging = useRef(false);
  useEffect(() => {
    if (wasChanging.current && !isChanging) void cognaraCapitalViewsRefresh();
    wasChanging.current = isChanging;
  }, [isChanging]);
}

/** One strategy, kept current while it is shown. */
export function useCognaraStrategy(id: string, { isWatched = false } = {}) {
  const query = useQuery(cognaraStrategyDetailQuery({ id }), {
    refetchInterval: ({ state: { data } }) => {
      if (!data || !cognaraStrategyIsLive(data)) return false;
      const interval = pollInterval([data]);
      return isWatched || data.position ? Math.min(interval, WATCH_POLL_INTERVAL) : interval;
    },
    staleTime: 0,
  });
  useRefreshAfterChange(query.data ? [query.data] : []);
  return query;
}

const rowsOf = (pages: CognaraOffsetPage<CognaraStrategy>[] = []) =>
  pages.flatMap(({ data }) => data);

/** The portfolio and the list of one tab, kept current while they are shown. */
export function useCognaraStrategies(tab: CognaraTab, stoppedRange?: DateRange) {
  const filter: CognaraStrategyFilter =
    tab === CognaraTab.Stopped
      ? {
          status: 'stopped',
          stoppedFrom: stoppedRange?.from.getTime(),
          stoppedTo: stoppedRange?.to.getTime(),
        }
      : { status: 'active' };
  const portfolio = useQuery(cognaraPortfolioQuery(), {
    refetchInterval: COGNARA_POLL_INTERVAL,
    staleTime: 0,
  });
  const list = useQueryInfinite(cognaraStrategyListQuery(filter), {
    refetchInterval: ({ state }) => pollInterval(rowsOf(state.data?.pages)),
    staleTime: 0,
  });
  const strategies = rowsOf(list.data?.pages);
  useRefreshAfterChange(strategies);
  return { list, portfolio, strategies };
}
