/*
 * Reads the assistant's chat sessions and opens new ones. Sessions can be read as the current one,
 * by id or as a paged list, each under a cache key of its own. Opening a chat, free or about a
 * strategy, writes the returned session into the cache under its id, so the chat's screen can
 * start from it, and marks the lists that it changes.
 */
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { apiNullIfNotFound } from '#/shared/api/core/error/apiError';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureGetCognara } from '#/shared/other/features/featureCombined';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { cognaraAsk, cognaraCursorPaging, cognaraGet } from './cognaraRequest';
import {
  cognaraStrategyDetailQuery,
  cognaraStrategyListQuery,
  cognaraStrategyPath,
} from './cognaraStrategies';

export type CognaraSession = {
  id: string;
  title?: string | null;
  updatedAt?: number;
  /** It takes no more messages. */
  isClosed?: boolean;
  /** The strategy that it is about, or that was launched from it. */
  strategyId?: string | null;
  launchedCardId?: string | null;
};

/**
 * Keeps a query from running for a user who is logged out or whose features don't include the
 * assistant.
 */
const whenUsable = ({ features, isLoggedIn }: { features: FeatureMap; isLoggedIn: boolean }) =>
  isLoggedIn && featureIsEnabled(featureGetCognara(features));

/**
 * `rest` is appended as it stands, so it has to begin with a slash and have its own parameters
 * filled in already: id '5' with '/messages' gives '/sessions/5/messages'.
 */
export function cognaraSessionPath(id: string, rest = ''): string {
  return fillPath('/sessions/:id', { id }) + rest;
}

/** Null when there is no chat to go on with. */
export function cognaraSessionCurrentQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(cognaraSessionCurrentQuery),
    // A missing current session is an expected state, so the error goes to `apiNullIfNotFound` and
    // isn't treated as a failed load at once.
    queryFn: (context) =>
      cognaraGet<CognaraSession>(context, '/sessions/current').catch(apiNullIfNotFound),
    enabled: whenUsable,
  });
}

export function cognaraSessionQuery({ id }: { id: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(cognaraSessionQuery, { id }),
    queryFn: (context) => cognaraGet<CognaraSession>(context, cognaraSessionPath(id)),
    enabled: whenUsable,
  });
}

export function cognaraSessionsQuery() {
  // Each further page is asked for with the id of the last session loaded, sent as `lastId`.
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(cognaraSessionsQuery),
    ...cognaraCursorPaging<CognaraSession>('/sessions', 'lastId', ['id']),
  });
}

export function cognaraSessionCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cognaraSessionCreateMutation),
    // The id is demanded from the answer because `onSuccess` builds a cache key from it.
    mutationFn: () => cognaraAsk<CognaraSession>('/sessions', ['id']),
    changes: [cognaraSessionsQuery],
    changesAwaited: true,
    onSuccess: (session) => {
      // A new session becomes the current one too, so it is stored under both keys; otherwise the
      // current chat would go on showing the previous session until it is read again.
      queryUpdate(cognaraSessionCurrentQuery(), session);
      queryUpdate(cognaraSessionQuery(session), session);
    },
  });
}

export function cognaraStrategyChatOpenMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cognaraStrategyChatOpenMutation),
    // The strategy's details and list are among the changes, since a strategy and its chat refer
    // to each other.
    mutationFn: ({ id }: { id: string }) =>
      cognaraAsk<CognaraSession>(cognaraStrategyPath(id, '/chat'), ['id']),
    adds: false,
    changes: [cognaraStrategyDetailQuery, cognaraStrategyListQuery, cognaraSessionsQuery],
    changesAwaited: true,
    // Stored under its own id only: the cached current session is left alone.
    onSuccess: (session) => queryUpdate(cognaraSessionQuery(session), session),
  });
}
