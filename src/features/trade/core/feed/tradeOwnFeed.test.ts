import { queryGet } from '#/shared/api/core/query/queryGet';
import { noop } from '#/shared/other/core/noop';
import { promiseMake } from '#/shared/other/core/promiseMake';
import { tradeOwnFeed } from './tradeOwnFeed';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('what can be asked for doesn’t wait for its stream, and is asked for again once that begins', async () => {
  const stream = promiseMake();
  const config = { queryKey: ['rows'] };
  const load = jest.fn(async () => 'before').mockResolvedValueOnce('first');
  const feed = tradeOwnFeed<string, never>(
    {
      canAsk: true,
      config,
      listen: () => noop,
      load,
      query: noop,
      reconcile: (data) => data,
      subscription: { whenSubscribed: () => stream.value },
      update: (data) => data,
    },
    new AbortController(),
  );
  await jest.advanceTimersByTimeAsync(3000);
  expect((await feed).data).toBe('first');

  load.mockResolvedValue('with what was missed');
  stream.resolve();
  await jest.advanceTimersByTimeAsync(0);
  expect(queryGet(config)).toBe('with what was missed');
});
