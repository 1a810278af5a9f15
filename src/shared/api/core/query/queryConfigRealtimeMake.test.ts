import { promiseMake } from '#/shared/other/core/promiseMake';
import { HttpError } from '../error/HttpError';
import { phantomData } from './phantomData';
import { queryClient } from './queryClient';
import { type QueryRealtimeAnswer, queryConfigRealtimeMake } from './queryConfigRealtimeMake';
import { queryFetch } from './queryFetch';
import { queryGet } from './queryGet';
import { queryInvalidate } from './queryInvalidate';
import { queryKeyMake } from './queryKeyMake';
import { queryCacheNotifyOnRemove, queryRealtimeStore } from './queryRealtimeStore';
import { querySubscribe } from './querySubscribe';
import { queryUpdate } from './queryUpdate';

type Answer = QueryRealtimeAnswer<number | null>;

function priceQuery(queryFn: () => Promise<Answer>, subscribeFn?: () => () => void) {
  return queryConfigRealtimeMake<number | null>({
    queryKey: queryKeyMake(priceQuery, {}),
    queryFn,
    subscribeFn,
    enabled: true,
  });
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  queryClient.clear();
  queryRealtimeStore.clear();
  jest.useRealTimers();
});

test('data in the answer is the result at once, null included', async () => {
  const config = priceQuery(async () => ({ data: null, unsubscribe: () => {} }));
  await expect(queryFetch(config)).resolves.toBeNull();
});

test('without data in the answer, the first data of the feed is the result', async () => {
  const config = priceQuery(async () => ({ data: phantomData(), unsubscribe: () => {} }));
  const result = queryFetch(config);
  setTimeout(() => queryUpdate(config, 7), 2_500);

  await jest.advanceTimersByTimeAsync(3_000);
  await expect(result).resolves.toBe(7);
});

test('a silent feed fails after 61 seconds', async () => {
  const config = priceQuery(async () => ({ data: phantomData(), unsubscribe: () => {} }));
  const onError = jest.fn();
  queryFetch(config).catch(onError);

  await jest.advanceTimersByTimeAsync(60_500);
  expect(onError).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(500);
  expect(onError).toHaveBeenCalledWith(new Error('Realtime query timeout'));
});

test('a newer fetch ends the older feed, even one whose answer comes late', async () => {
  const first = promiseMake<Answer>();
  const stops = { first: jest.fn(), second: jest.fn(), extra: jest.fn() };
  const answers = [first.value, Promise.resolve({ data: 2, unsubscribe: stops.second })];
  const config = priceQuery(
    () => answers.shift() as Promise<Answer>,
    () => stops.extra,
  );
  const context = { queryKey: config.queryKey, signal: new AbortController().signal };
  const fetchNow = config.queryFn as (context: object) => Promise<number | null>;

  const older = fetchNow(context);
  await expect(fetchNow(context)).resolves.toBe(2);
  expect(stops.extra).toHaveBeenCalledTimes(1);
  first.resolve({ data: 1, unsubscribe: stops.first });
  await older;

  expect(stops.first).toHaveBeenCalledTimes(1);
  expect(stops.second).not.toHaveBeenCalled();
});

test('what a failed reload leaves in sight is read again without a press', async () => {
  const refusal = new HttpError({ tag: 'api', status: 403 });
  const results = [1, refusal, 2];
  const config = priceQuery(async () => {
    const data = results.shift()!;
    if (data instanceof HttpError) throw data;
    return { data, unsubscribe: () => {} };
  });
  const stop = querySubscribe(config);
  await jest.advanceTimersByTimeAsync(100);
  await queryInvalidate(config);
  expect(queryGet(config)).toBe(1);
  await jest.advanceTimersByTimeAsync(20_000);
  expect(queryGet(config)).toBe(2);
  stop();
});

test('the feed ends when its entry leaves the cache', async () => {
  const stop = jest.fn();
  const unfollow = queryClient.getQueryCache().subscribe(queryCacheNotifyOnRemove);
  await queryFetch(priceQuery(async () => ({ data: 1, unsubscribe: stop })));

  await jest.advanceTimersByTimeAsync(9_000);
  expect(stop).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1_500);
  expect(stop).toHaveBeenCalledTimes(1);
  unfollow();
});
