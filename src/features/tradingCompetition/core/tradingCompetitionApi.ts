/*
 * Builds the query and mutation configs through which the screens read competitions, their
 * standings and the start notification setting, all under one root path. Each config is keyed by
 * its own builder function and, where it has them, its parameters. The same builders then name
 * what has changed: joining and the manual reload both point at the `COMPETITION` list, while the
 * subscription mutation points at its own query alone.
 */
import { fillPath } from '#/shared/api/core/contract/fillPath';
import type { TradingCompetitionStatus } from '#/shared/api/core/enums/tradingCompetitionEnums';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead, httpReadPages } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { QUERY_FOLLOWED, QUERY_MINUTE } from '#/shared/api/core/query/queryDefaults';
import { queryInvalidateAll } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import type { TradingCompetitionRecord, TradingCompetitionStanding } from './tradingCompetition';

const ROOT = '/v2/competitions/projects';
const PAGE_SIZE = 20;

/**
 * The status is part of the key as well as of the request, so the pages of one status are never
 * mixed with those of another.
 */
export function tradingCompetitionListQuery(status: TradingCompetitionStatus) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(tradingCompetitionListQuery, { status }),
    ...httpReadPages<TradingCompetitionRecord>(
      ROOT,
      { limit: PAGE_SIZE, status },
      ['name', 'slug'],
      () => ({ status }),
    ),
    enabled: ({ features }) => featureIsEnabled(features.tradingCompetition),
    staleTime: 0,
  });
}

export function tradingCompetitionQuery(slug: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(tradingCompetitionQuery, { slug }),
    queryFn: (context) =>
      httpRead<TradingCompetitionRecord>(context, ROOT + fillPath('/:slug', { slug })),
    // The details screen reads the same flag and shows its unavailable state, so it doesn't wait
    // for data that this query won't ask for.
    enabled: ({ features }) => featureIsEnabled(features.tradingCompetition),
    refetchInterval: QUERY_MINUTE,
    staleTime: 0,
  });
}

export function tradingCompetitionStandingsQuery(slug: string) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(tradingCompetitionStandingsQuery, { slug }),
    ...httpReadPages<TradingCompetitionStanding>(
      ROOT + fillPath('/:slug/standings', { slug }),
      { limit: PAGE_SIZE },
      ['name'],
    ),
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
  // The builders are passed without arguments, so no slug or status narrows what is refreshed.
  // `map` also hands over the index as a second argument, which matters if `queryInvalidateAll`
  // ever takes one. The promise rejects with the first invalidation that rejects.
  return Promise.all(COMPETITION.map(queryInvalidateAll));
}

export function tradingCompetitionParticipateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradingCompetitionParticipateMutation),
    // The slug comes with the call and not with the config, so one mutation serves whichever
    // competition is joined.
    mutationFn: ({ slug }: { slug: string }) =>
      httpPost(ROOT + fillPath('/:slug/participate', { slug })),
    changes: COMPETITION,
    changesAwaited: true,
  });
}

type Subscription = { isSubscribed: boolean };

/** Whether the user is told when a competition starts. */
export function tradingCompetitionSubscriptionQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(tradingCompetitionSubscriptionQuery),
    queryFn: (context) => httpRead<Subscription>(context, `${ROOT}/subscription`),
  });
}

export function tradingCompetitionSubscribeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradingCompetitionSubscribeMutation),
    // Posts the wanted state itself, `{ isSubscribed: false }` to turn it off, and doesn't ask for
    // a toggle. Competition records don't carry this setting, so they needn't be refreshed.
    mutationFn: (body: Subscription) => httpPost(`${ROOT}/subscription`, body),
    changes: [tradingCompetitionSubscriptionQuery],
    changesAwaited: true,
  });
}
