/*
 * Runs realtime queries against a hand-driven `SocketLine` and fake timers. A query's answer
 * brings data, or a phantom that leaves the first data to the feed, along with the function that
 * ends the feed. The tests follow a feed from its first data through replacement, failure and
 * removal, then let the line fall silent and return, and last watch the line alone. Timers move
 * only when a test advances them, so each wait is an exact bound.
 */
import { promiseMake } from '#/shared/other/core/promiseMake';
import { HttpError } from '../error/HttpError';
import { SocketLine, SocketSilentError } from '../socket/SocketLine';
import { phantomData } from './phantomData';
import { queryClient } from './queryClient';
import { type QueryRealtimeAnswer, queryConfigRealtimeMake } from './queryConfigRealtimeMake';
import { queryFetch } from './queryFetch';
import { queryGet, queryGetState } from './queryGet';
import { queryInvalidate } from './queryInvalidate';
import { queryKeyMake } from './queryKeyMake';
import { queryCacheNotifyOnRemove, queryRealtimeStore } from './queryRealtimeStore';
import { querySubscribe } from './querySubscribe';
import { queryUpdate } from './queryUpdate';

type Answer = QueryRealtimeAnswer<number | null>;

let line: SocketLine;

/**
 * Reads `line` when called, so it has to be called inside a test, after `beforeEach` has made the
 * line. The key is the same each time: two configurations in one test would share an entry.
 */
function priceQuery(
  queryFn: () => Promise<Answer>,
  options: Partial<Parameters<typeof queryConfigRealtimeMake<number | null>>[0]> = {},
) {
  return queryConfigRealtimeMake<number | null>({
    queryKey: queryKeyMake(priceQuery, {}),
    queryFn,
    fedBy: [line],
    enabled: true,
    ...options,
  });
}

beforeEach(() => {
  jest.useFakeTimers();
  line = new SocketLine();
});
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
  // The handler is attached before time moves, or the rejection would count as unhandled while the
  // timers run.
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
  const config = priceQuery(() => answers.shift() as Promise<Answer>, {
    subscribeFn: () => stops.extra,
  });
  const context = { queryKey: config.queryKey, signal: new AbortController().signal };
  // Calls the function directly because two fetches through the client would share the one already
  // running, and the older feed would never be replaced.
  const fetchNow = config.queryFn as (context: object) => Promise<number | null>;

  const older = fetchNow(context);
  await expect(fetchNow(context)).resolves.toBe(2);
  // Both calls opened an extra subscription, and the second ended that of the first before the
  // first had its answer.
  expect(stops.extra).toHaveBeenCalledTimes(1);
  first.resolve({ data: 1, unsubscribe: stops.first });
  await older;

  expect(stops.first).toHaveBeenCalledTimes(1);
  expect(stops.second).not.toHaveBeenCalled();
});

test('what a failed reload leaves in sight is read again without a press', async () => {
  // A 403 isn't among the errors that `queryErrorMayPass` lets through, so the reload fails at its
  // first try and the old 1 stays in sight.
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
  // Connects removal from the cache with the end of the feed. Nobody subscribes to the query, so
  // its entry is dropped between 9 and 10.5 seconds after the fetch.
  const unfollow = queryClient.getQueryCache().subscribe(queryCacheNotifyOnRemove);
  await queryFetch(priceQuery(async () => ({ data: 1, unsubscribe: stop })));

  await jest.advanceTimersByTimeAsync(9_000);
  expect(stop).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1_500);
  expect(stop).toHaveBeenCalledTimes(1);
  unfollow();
});

const answer = async () => ({ data: 1, unsubscribe: () => {} });
const seconds = (count: number) => jest.advanceTimersByTimeAsync(count * 1000);

test('what a silent line fed isn’t known, until the line is back', async () => {
  const config = priceQuery(answer);
  const stop = querySubscribe(config);
  line.heard();
  await seconds(1);
  // A reconnection takes a moment, also in several tries.
  line.lost();
  await seconds(10);
  // A second loss doesn't start the count again: the error is there 16 seconds after the first
  // loss, though only 6 after this one.
  line.lost();
  expect(queryGet(config)).toBe(1);
  await seconds(6);
  expect(queryGetState(config)).toMatchObject({ data: undefined, status: 'error' });
  expect(queryGetState(config)?.error).toBeInstanceOf(SocketSilentError);

  line.heard();
  await seconds(1);
  expect(queryGetState(config)).toMatchObject({ data: 1, status: 'success' });
  stop();
});

test.each([
  ['rows are shown as old', 3, false],
  ['an empty list says nothing', 0, false],
  ['one that can be asked for doesn’t either', 0, true],
])('what happened unseen: %s until it was read anew', async (_, rows, canAsk) => {
  // Decides what remains in doubt: 3 rows stay visible beside an error, whereas 0 is taken away
  // and the query is pending again, since an empty list could be wrong.
  const hasRows = (count: number | null) => !!count;
  const answers = [rows, 4].map((data) => async () => ({ data, unsubscribe: () => {} }));
  const config = priceQuery(() => answers.shift()!(), { canAsk, hasRows });
  const stop = querySubscribe(config);
  line.heard();
  await seconds(1);
  line.doubt();
  const status = rows ? 'error' : 'pending';
  expect(queryGetState(config)).toMatchObject({ data: rows || undefined, status });
  await seconds(1);
  expect(queryGetState(config)).toMatchObject({ data: 4, status: 'success' });
  stop();
});

test('nobody waits for a line that was never there', async () => {
  // The feed never answers and the line was never heard, so the silence itself has to end the
  // fetch, which the idle state shows.
  const config = priceQuery(() => new Promise(() => {}));
  const stop = querySubscribe(config);
  line.lost();
  await seconds(16);
  expect(queryGetState(config)).toMatchObject({ fetchStatus: 'idle', status: 'error' });
  stop();
});

test('what only a line feeds is asked for elsewhere while that is silent', async () => {
  // The 7 can come only from `askFn` and the 1 only from the feed, so the value tells which of
  // them was read last.
  const config = priceQuery(answer, { askFn: async () => 7 });
  const stop = querySubscribe(config);
  line.heard();
  await seconds(1);
  expect(queryGet(config)).toBe(1);
  line.lost();
  await seconds(16);
  expect(queryGet(config)).toBe(7);
  line.heard();
  await seconds(1);
  expect(queryGet(config)).toBe(1);
  stop();
});

test.each([
  ['refuses', () => Promise.reject(new Error('method not found'))],
  ['leaves unanswered', () => new Promise<Answer>(() => {})],
  [
    'says nothing on',
    async (): Promise<Answer> => ({ data: phantomData(), unsubscribe: () => {} }),
  ],
])('what an exchange %s, though its line is heard, is asked for now and then', async (_, feed) => {
  let asked = 0;
  // Two feeds fail and the third answers. Each failure leads to one question, which adds 10: the
  // value is 10 after 11 seconds, and by 101 seconds `asked` is 20, the list is empty and the
  // feed's 1 is shown.
  const feeds: (() => Promise<Answer>)[] = [feed, feed, answer];
  const config = priceQuery(() => feeds.shift()!(), { askFn: async () => (asked += 10) });
  const stop = querySubscribe(config);
  line.heard();
  await seconds(11);
  expect(queryGet(config)).toBe(10);
  // The exchange was changed meanwhile.
  await seconds(90);
  expect([queryGet(config), asked, feeds]).toEqual([1, 20, []]);
  stop();
});

test('what can be asked for is read every few seconds while its line is silent, and only then', async () => {
  const ask = jest.fn(answer);
  const config = priceQuery(ask, { canAsk: true });
  const stop = querySubscribe(config);
  line.heard();
  await seconds(60);
  expect(ask).toHaveBeenCalledTimes(1);
  line.lost();
  await seconds(61);
  // One read at the start and four during the 61 silent seconds. Once the line is heard again, at
  // most one more may follow in a whole minute.
  expect(ask).toHaveBeenCalledTimes(5);
  expect(queryGet(config)).toBe(1);
  line.heard();
  await seconds(60);
  expect(ask.mock.calls.length).toBeLessThan(7);
  stop();
});

test('what a guest does makes no line silent for whoever signs in next', async () => {
  // After `rest`, neither the doubt nor the loss makes the line silent, not even past the time
  // that is otherwise enough.
  line.rest();
  line.doubt();
  await seconds(16);
  line.lost();
  expect(line.isSilent).toBe(false);
});

test('the phone’s sleep and its time in a pocket count for nothing', async () => {
  line.heard();
  line.lost();
  await seconds(14);
  // Starts the count anew: 14 and 14 seconds make 28 since the loss, yet the line isn't silent.
  line.resume();
  await seconds(14);
  expect(line.isSilent).toBe(false);
  const now = performance.now();
  // The clock jumps by a minute while the timers advance one second, as after a sleep. That second
  // would complete 15 since `resume`, but the jump starts the count again, and the line is silent
  // only 15 seconds later.
  const clock = jest.spyOn(performance, 'now').mockReturnValue(now + 60_000);
  await seconds(1);
  clock.mockRestore();
  expect(line.isSilent).toBe(false);
  await seconds(15);
  expect(line.isSilent).toBe(true);
});
