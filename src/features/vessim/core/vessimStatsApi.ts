// The public statistics, which the exchange's web site serves.
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { type ApiScope, apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { QUERY_FOLLOWED } from '#/shared/api/core/query/queryDefaults';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type {
  Vessimdrop,
  VessimLeaderboardEntry,
  VessimStatsDetail,
  VessimStatsOverview,
} from './vessimRecords';

/**
 * All statistics requests go through here, with the web origin and a common path prefix. The scope
 * comes from the query's context.
 */
function statsGet<Body>(path: string, scope: ApiScope) {
  return httpExecute<Body>(
    { method: 'GET', url: { origin: 'web', path: `/internal/vessim-stats${path}` } },
    { scope },
  );
}

/**
 * Errors of other classes, and those whose data carries no status, give false, so a network
 * failure isn't mistaken for a missing Vessim.
 */
export function vessimStatsErrorIsNotFound(error: unknown): boolean {
  return error instanceof HttpError && 'status' in error.data && error.data.status === 404;
}

/**
 * The id is part of the key, so each Vessim is cached separately.
 */
export function vessimStatsVessimQuery({ vessimId }: { vessimId: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(vessimStatsVessimQuery, { vessimId }),
    queryFn: async (context): Promise<VessimStatsDetail> => {
      const detail = await statsGet<VessimStatsDetail>(
        fillPath('/vessim/:vessimId', { vessimId }),
        apiScopeFromQuery(context),
      );
      // Missing instants become null, which the cycle calculation filters out; undefined would
      // slip through there. The id falls back to the one asked for, so the result can also stand
      // as a leaderboard entry.
      return {
        ...detail,
        holdingSince: detail.holdingSince ?? null,
        lastClaimedAt: detail.lastClaimedAt ?? null,
        vessimId: detail.vessimId ?? vessimId,
      };
    },
    enabled: true,
    refetchInterval: QUERY_FOLLOWED,
  });
}

/**
 * Unlike the overview and the single Vessim, this query sets no refetch interval.
 */
export function vessimStatsVessimdropQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(vessimStatsVessimdropQuery),
    queryFn: (context) => statsGet<Vessimdrop>('/vessimdrop', apiScopeFromQuery(context)),
    enabled: true,
  });
}

export function vessimStatsOverviewQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(vessimStatsOverviewQuery),
    queryFn: (context) => statsGet<VessimStatsOverview>('/overview', apiScopeFromQuery(context)),
    enabled: true,
    refetchInterval: QUERY_FOLLOWED,
  });
}

export function vessimStatsLeaderboardQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(vessimStatsLeaderboardQuery),
    // The search below compares entries by vessimId, the field named here.
    queryFn: async (context) => {
      const scope = apiScopeFromQuery(context);
      const entries = await statsGet<VessimLeaderboardEntry[]>('/leaderboard', scope);
      return recordsWhole(entries, ['vessimId']);
    },
    enabled: true,
  });
}

/** The one Vessim of that id, or none. Only an id outside the leaderboard costs a request. */
export function vessimStatsLeaderboardSearchQuery({ vessimId }: { vessimId: string }) {
  // Looks in the leaderboard first and falls back to the single Vessim. Both are read through
  // their own queries with the same scope. A leaderboard failure lies outside the try block and
  // fails the search.
  return queryConfigMake({
    queryKey: queryKeyMake(vessimStatsLeaderboardSearchQuery, { vessimId }),
    queryFn: async (context): Promise<VessimLeaderboardEntry[]> => {
      const scope = apiScopeFromQuery(context);
      const entries = await queryDependsOn(vessimStatsLeaderboardQuery(), { scope });
      // Ids are compared as strings without normalising, so '07' wouldn't match '7'.
      const listed = entries.find((entry) => entry.vessimId === vessimId);
      if (listed) return [listed];
      try {
        // The await has to stay inside the try block; a bare returned promise would reject past
        // the catch.
        return [await queryDependsOn(vessimStatsVessimQuery({ vessimId }), { scope })];
      } catch (error) {
        // Not found is a valid search result and gives an empty list. Any other error is thrown
        // on, so a failure doesn't look like an absent Vessim.
        if (vessimStatsErrorIsNotFound(error)) return [];
        throw error;
      }
    },
    enabled: true,
  });
}
