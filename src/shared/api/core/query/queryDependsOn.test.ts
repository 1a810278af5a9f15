/*
 * Checks that retries don't multiply when one query is made of another. `madeQuery` reads
 * `sourceQuery` through `queryDependsOn`, and the calls of `read` are counted while it fails.
 */
import { HttpError } from '../error/HttpError';
import { apiScopeFromQuery } from '../http/apiScope';
import { queryClient } from './queryClient';
import { queryConfigMake } from './queryConfigMake';
import { queryDependsOn } from './queryDependsOn';
import { queryFetch } from './queryFetch';
import { queryKeyMake } from './queryKeyMake';

const read = jest.fn();

function sourceQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(sourceQuery),
    queryFn: () => read(),
    enabled: true,
  });
}

function madeQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(madeQuery),
    queryFn: (context) => queryDependsOn(sourceQuery(), { scope: apiScopeFromQuery(context) }),
    enabled: true,
  });
}

test('a read that fails is tried again for itself, not once more for each query made of it', async () => {
  jest.useFakeTimers();
  read.mockRejectedValue(new HttpError({ tag: 'api', status: 500 }));
  // The expectation is attached before the clock moves, so that the rejection is handled when it
  // comes.
  const made = expect(queryFetch(madeQuery())).rejects.toThrow('ERR_API');
  await jest.advanceTimersByTimeAsync(60_000);
  await made;
  // If `madeQuery` tried three times as well, each time with three reads of the source, there
  // would be nine.
  expect(read).toHaveBeenCalledTimes(3);
  queryClient.clear();
  jest.useRealTimers();
});
