/*
 * Checks that a change announced while a read is under way isn't lost, since that read may bring
 * what was true before. One test has the entry in view during its first load, the other has it out
 * of view and looks at it later. Each read takes the next promise from `answers`, so the number in
 * the cache tells which read it came from.
 */
import { waitFor } from '@testing-library/react';
import { promiseMake } from '#/shared/other/core/promiseMake';
import { queryClient } from './queryClient';
import { queryConfigMake } from './queryConfigMake';
import { queryFetch } from './queryFetch';
import { queryGet } from './queryGet';
import { queryInvalidate } from './queryInvalidate';
import { queryKeyMake } from './queryKeyMake';
import { querySubscribe } from './querySubscribe';

let answers: Promise<number>[];

function countQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(countQuery),
    queryFn: () => answers.shift()!,
    enabled: true,
  });
}

// Both tests use the same key, and the first one needs an entry that has never loaded.
beforeEach(() => queryClient.clear());

test('what changes while it loads for the first time is read once more', async () => {
  const first = promiseMake<number>();
  answers = [first.value, Promise.resolve(2), Promise.resolve(3)];
  const stop = querySubscribe(countQuery());
  // Two invalidations during one load lead to a single further read: the cache ends at 2, and the
  // spare 3 isn't taken.
  const invalidated = [queryInvalidate(countQuery()), queryInvalidate(countQuery())];
  first.resolve(1);
  await Promise.all(invalidated);
  expect(queryGet(countQuery())).toBe(2);
  stop();
});

test('what changes while it is read out of view is read again once it is seen', async () => {
  const older = promiseMake<number>();
  answers = [Promise.resolve(1), older.value, Promise.resolve(2)];
  await queryFetch(countQuery());
  const reading = queryFetch(countQuery());
  // Nobody watches the entry now, so the repeat has to wait for the subscription below.
  const invalidated = queryInvalidate(countQuery());
  older.resolve(1);
  await Promise.all([reading, invalidated]);
  const stop = querySubscribe(countQuery());
  // Subscribing only starts the read, so the 1 from before may still stand for a moment.
  await waitFor(() => expect(queryGet(countQuery())).toBe(2));
  stop();
});
