/*
 * Checks how often a failing search asks the server before it gives up, with the HTTP layer mocked
 * and the waits between attempts run on fake timers.
 */
import { HttpError } from '#/shared/api/core/error/HttpError';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { vessimStatsLeaderboardSearchQuery } from './vessimStatsApi';

jest.mock('#/shared/api/core/http/httpExecute');

test('a search that fails has asked three times', async () => {
  jest.useFakeTimers();
  jest.mocked(httpExecute).mockRejectedValue(new HttpError({ tag: 'api', status: 500 }));
  const search = queryFetch(vessimStatsLeaderboardSearchQuery({ vessimId: '1' }));
  // The expectation is attached before the clock moves, so the rejection already has a handler
  // when it arrives.
  const failed = expect(search).rejects.toThrow('ERR_API');
  await jest.advanceTimersByTimeAsync(60_000);
  await failed;
  expect(httpExecute).toHaveBeenCalledTimes(3);
});
