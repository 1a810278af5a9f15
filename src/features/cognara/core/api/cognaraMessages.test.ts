/*
 * Checks that a finished turn isn't lost to a thread load that began before it. The first request
 * is held back, the turn is stored meanwhile, and the old answer arrives last.
 */
import { InfiniteQueryObserver } from '@tanstack/react-query';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryGet } from '#/shared/api/core/query/queryGet';
import {
  type CognaraMessage,
  cognaraMessagesQuery,
  cognaraThreadTurnStore,
} from './cognaraMessages';

jest.mock('#/shared/api/core/http/httpExecute');
afterEach(() => queryClient.clear());

const thread = cognaraMessagesQuery({ sessionId: '1' });
/**
 * Gives messages in the order of the ids passed, so that a test can supply them unsorted.
 */
const messages = (...ids: number[]) =>
  ids.map(
    (id) =>
      ({ cards: [], content: 'Hi', id: String(id), role: 'user' }) as unknown as CognaraMessage,
  );
const page = (...ids: number[]) => ({ data: messages(...ids), pagination: { hasMore: false } });

test.each([
  ['is loading for the first time', undefined],
  ['is being read anew', { pageParams: [null], pages: [page(1)] }],
])('a turn survives when the thread %s', async (_, cached) => {
  let outdatedArrive = () => {};
  jest
    .mocked(httpExecute)
    .mockReset()
    .mockReturnValueOnce(
      new Promise((resolve) => {
        outdatedArrive = () => resolve(page(1));
      }),
    )
    .mockResolvedValue(page(3, 2, 1));
  queryClient.setQueryData(thread.queryKey, cached);
  // A stale time of zero makes the cached thread load again on subscribing, so both cases have a
  // request under way.
  const stop = new InfiniteQueryObserver(queryClient, {
    ...thread,
    enabled: true,
    staleTime: 0,
  }).subscribe(() => {});

  // Out of order and with 1 already known, so sorting and the removal of duplicates are tried too.
  await cognaraThreadTurnStore('1', messages(2, 3, 1));
  outdatedArrive();
  // Lets the late answer's callbacks run before the cache is looked at.
  await new Promise((resolve) => setTimeout(resolve));
  expect(queryGet(thread)?.pages).toEqual([page(3, 2, 1)]);
  stop();
});
