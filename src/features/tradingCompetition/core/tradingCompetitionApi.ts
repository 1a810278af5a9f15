import { fillPath } from '#/shared/api/core/contract/fillPath';
import { type HttpContract, httpContractExecute } from '#/shared/api/core/contract/httpContract';
import type { TradingCompetitionStatus } from '#/shared/api/core/enums/tradingCompetitionEnums';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import type { HttpOptions } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { PAGED, type Page } from '#/shared/api/core/query/page';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { QUERY_FOLLOWED, QUERY_MINUTE } from '#/shared/api/core/query/queryDefaults';
import { queryInvalidateAll } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import type { TradingCompetitionRecord, TradingCompetitionStanding } from './tradingCompetition';

const PAGE_SIZE = 20;

function call<Data>(contract: Omit<HttpContract, 'service'>, options?: HttpOptions) {
  return httpContractExecute<Data>({ ...contract, service: 'tradingCompetition' }, options);
}

export function tradingCompetitionListQuery(status: TradingCompetitionStatus) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(tradingCompetitionListQuery, { status }),
    queryFn: (context) =>
      call<Page<TradingCompetitionRecord>>(
        {
          method: 'GET',
          path: '',
          params: { limit: PAGE_SIZE, offset: context.pageParam, status },
        },
        { scope: apiScopeFromQuery(context), isPage: true },
      ),
    ...PAGED,
    enabled: ({ features }) => featureIsEnabled(features.tradingCompetition),
    staleTime: 0,
  });
}

export function tradingCompetitionQuery(slug: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(tradingCompetitionQuery, { slug }),
    queryFn: async (context) => {
      const data = await call<TradingCompetitionRecord>(
        { method: 'GET', path: fillPath('/:slug', { slug }) },
        { scope: apiScopeFromQuery(context) },
      );
      return data;
    },
    enabled: ({ features }) => featureIsEnabled(features.tradingCompetition),
    refetchInterval: QUERY_MINUTE,
    staleTime: 0,
  });
}

export function tradingCompetitionStandingsQuery(slug: string) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(tradingCompetitionStandingsQuery, { slug }),
    queryFn: (context) =>
      call<Page<TradingCompetitionStanding>>(
        {
          method: 'GET',
          path: fillPath('/:slug/standings', { slug }),
          params: { limit: PAGE_SIZE, offset: context.pageParam },
        },
        { scope: apiScopeFromQuery(context), isPage: true },
      ),
    ...PAGED,
    enabled: true,
    refetchInterval: QUERY_FOLLOWED,
    staleTime: 0,
  });
}

/** A competition with its standings, and the lists that may hold it. */
const COMPETITION = [
  tradingCompetitionQuery,
  tradingCompetitionStandingsQuery,
  tradingCompetitionListQuery,
];

export function tradingCompetitionReload(): Promise<unknown> {
  return Promise.all(COMPETITION.map(queryInvalidateAll));
}

export function tradingCompetitionParticipateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradingCompetitionParticipateMutation),
    mutationFn: ({ slug }: { slug: string }) =>
      call({ method: 'POST', path: fillPath('/:slug/participate', { slug }) }),
    changes: COMPETITION,
    changesAwaited: true,
  });
}

type Subscription = { isSubscribed: boolean };

/** Whether the user is told when a competition starts. */
export function tradingCompetitionSubscriptionQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(tradingCompetitionSubscriptionQuery),
    queryFn: async (context) => {
      const data = await call<Subscription>(
        { method: 'GET', path: '/subscription' },
        { scope: apiScopeFromQuery(context) },
      );
      return data;
    },
  });
}

export function tradingCompetitionSubscribeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradingCompetitionSubscribeMutation),
    mutationFn: (body: Subscription) => call({ method: 'POST', path: '/subscription', body }),
    changes: [tradingCompetitionSubscriptionQuery],
    changesAwaited: true,
  });
}
