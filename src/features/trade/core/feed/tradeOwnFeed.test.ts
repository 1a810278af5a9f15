/*
 * Checks how a feed of the user's records orders its loads around the start of the stream.
 * `feedMake` supplies a feed whose stream has begun already, and each test replaces the parts it
 * is about.
 */
import type { ApiScope } from '#/shared/api/core/http/apiScope';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { noop } from '#/shared/other/core/noop';
import { promiseMake } from '#/shared/other/core/promiseMake';
import { tradeOwnFeed } from './tradeOwnFeed';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const feedMake = (feed: Partial<Parameters<typeof tradeOwnFeed<string, never>>[0]>) => ({
  canAsk: true,
  config: { queryKey: ['rows'] },
  listen: () => noop,
  load: async () => 'rows',
  query: noop,
  reconcile: (data: string) => data,
  subscription: { whenSubscribed: async () => {} },
  update: (data: string) => data,
  ...feed,
});

test('what can be asked for doesn’t wait for its stream, and is asked for again once that begins', async () => {
  const stream = promiseMake();
  const config = { queryKey: ['rows'] };
  const load = jest.fn(async () => 'before').mockResolvedValueOnce('first');
  const feed = tradeOwnFeed<string, never>(
    feedMake({ config, load, subscription: { whenSubscribed: () => stream.value } }),
    new AbortController(),
  );
  // Covers the three seconds that the feed waits for a stream before it loads without one, as
  // `canAsk` allows.
  await jest.advanceTimersByTimeAsync(3000);
  expect((await feed).data).toBe('first');

  load.mockResolvedValue('with what was missed');
  // A late start counts as a gap, so the feed loads again and writes the result to the cache under
  // `config`.
  stream.resolve();
  await jest.advanceTimersByTimeAsync(0);
  expect(queryGet(config)).toBe('with what was missed');
});

test('whoever leaves before the stream has begun asks for nothing any more', async () => {
  const load = jest.fn();
  // Stays pending until the abort, like a stream that doesn't begin.
  const whenSubscribed = ({ signal }: ApiScope) =>
    new Promise<void>((_, reject) => signal.addEventListener('abort', reject));
  const left = new AbortController();
  const feed = tradeOwnFeed(feedMake({ load, subscription: { whenSubscribed } }), left);
  // The abort rejects the wait for the stream, which comes before the load, so the feed fails
  // without reaching it.
  left.abort();
  await expect(feed).rejects.toBeDefined();
  expect(load).not.toHaveBeenCalled();
});
