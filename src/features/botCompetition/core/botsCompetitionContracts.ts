/*
 * Describes the competition's three requests as plain data: method, service, path, and params or
 * body. Nothing is sent here; the queries and the mutation pass these contracts to
 * httpContractExecute.
 */
import type { HttpContract } from '#/shared/api/core/contract/httpContract';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';

function botsCompetitionInfoEndpoint(): HttpContract {
  return { method: 'GET', service: 'botsCompetition', path: '/info' };
}

export function getBotsCompetitionInfo(): HttpContract {
  return botsCompetitionInfoEndpoint();
}

function botsCompetitionLeaderboardEndpoint(): HttpContract {
  return { method: 'GET', service: 'botsCompetition', path: '/leaderboard' };
}

export function getBotsCompetitionLeaderboard(params?: HttpSearchParams): HttpContract {
  // Spreading absent params gives an empty object, so `params` is always set.
  return { ...botsCompetitionLeaderboardEndpoint(), params: { ...params } };
}

function botsCompetitionJoinEndpoint(): HttpContract {
  return { method: 'POST', service: 'botsCompetition', path: '/join' };
}

export function postBotsCompetitionJoin(body: object): HttpContract {
  return { ...botsCompetitionJoinEndpoint(), body };
}
