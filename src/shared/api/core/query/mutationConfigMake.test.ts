/*
 * Checks which queries are read again after a mutation, when that happens, and who waits for it.
 * The queries answer through `read`, which a test swaps to make answers late, failed or endless,
 * while each mutation adds one to `state`; so a value tells at which state its query was last
 * read. The arrays of `shownGet` give the BTC plans, the ETH plans and the balance, in this order.
 * Before each test all three are subscribed and have read 1; afterwards the cache is emptied,
 * since the tests share one `queryClient`.
 */
import { waitFor } from '@testing-library/react';
import { actionSend } from '#/shared/action/actionStep';
import { promiseMake } from '#/shared/other/core/promiseMake';
import { sleep } from '#/shared/other/core/sleep';
import { HttpError } from '../error/HttpError';
import { mutationConfigMake } from './mutationConfigMake';
import { mutationExecute } from './mutationExecute';
import { queryClient } from './queryClient';
import { queryConfigMake } from './queryConfigMake';
import { queryGet } from './queryGet';
import { queryKeyHash, queryKeyMake } from './queryKeyMake';
import { queryUnfedStore } from './queryRealtimeStore';
import { querySubscribe } from './querySubscribe';
import { queryUpdate } from './queryUpdate';

jest.mock('#/shared/capture/core/captureRuntime');

/** What the exchange knows, and what it answers to a read from now on. */
let state: number;
let read: () => Promise<number>;

function plansQuery({ ticker }: { ticker: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(plansQuery, { ticker }),
    queryFn: () => read(),
    enabled: true,
    retry: false,
  });
}

/**
 * Marked `true` rather than 'balance', so `holdingsRead` takes it only while the trade line is
 * silent or the query is in `queryUnfedStore`.
 */
function balanceQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(balanceQuery),
    queryFn: () => read(),
    enabled: true,
    meta: { holdings: true },
  });
}

const shown = [plansQuery({ ticker: 'BTC' }), plansQuery({ ticker: 'ETH' }), balanceQuery()];
const shownGet = () => shown.map((query) => queryGet(query));

const lost = new HttpError({ tag: 'fetch', error: new TypeError() });
const refusal = new HttpError({ tag: 'api', status: 422 });

/** Changes the exchange's state, and then fails if it is told to. */
function change(failure?: Error, options?: { changesAwaited: true }) {
  const mutation = mutationConfigMake({
    mutationKey: ['change'],
    mutationFn: async () => {
      // Adds before it fails, so that a refused or lost change also leaves a new state to be read.
      state += 1;
      if (failure) throw failure;
      return 'done';
    },
    changes: [plansQuery],
    ...options,
  });
  return mutationExecute(mutation, undefined);
}

let stops: (() => void)[];

beforeEach(async () => {
  state = 1;
  read = async () => state;
  stops = shown.map((query) => querySubscribe(query));
  await waitFor(() => expect(shownGet()).toEqual([1, 1, 1]));
});

afterEach(() => {
  for (const stop of stops) stop();
  queryClient.clear();
});

// A socket tells of money and orders, unless something went wrong.
test.each([
  ['a success', undefined, [2, 2, 1]],
  ['a refusal', refusal, [2, 2, 2]],
  ['a lost answer', lost, [2, 2, 2]],
])('what a mutation changes is read again after %s', async (_, failure, after) => {
  await change(failure).catch((error) => expect(error).toBe(failure));
  // `changes` names the plans alone; the balance goes from 1 to 2 only where `isDoubtful` holds
  // for the error.
  await waitFor(() => expect(shownGet()).toEqual(after));
});

test('an answer that was on its way before counts for nothing', async () => {
  const older = promiseMake<number>();
  read = () => older.value;
  // Has to come before the next swap of `read`: these reads hang on `older`, and bring their 1
  // after the change has made 2.
  void queryClient.refetchQueries();
  read = async () => state;
  await change();
  older.resolve(1);
  await waitFor(() => expect(shownGet()).toEqual([2, 2, 1]));
});

test('no refusal waits for a reading, the rest only where asked to, and a failed one changes no outcome', async () => {
  const slow = promiseMake<number>();
  read = () => slow.value;
  await expect(change()).resolves.toBe('done');
  const refused = change(refusal, { changesAwaited: true }).catch(() => 'told');
  expect(await Promise.race([refused, sleep(1000)])).toBe('told');
  expect(shownGet()).toEqual([1, 1, 1]);

  const awaited = change(undefined, { changesAwaited: true });
  slow.reject(lost);
  await expect(awaited).resolves.toBe('done');
  read = async () => state;
  await change(undefined, { changesAwaited: true });
  // Four changes have taken the state from 1 to 5, and the awaited one returns with the plans
  // already read, so no `waitFor` is needed.
  expect(shownGet()).toEqual([5, 5, 1]);
});

test('on a line that has died since a quick change, nobody waits long for its reading', async () => {
  read = () => promiseMake<number>().value;
  jest.useFakeTimers();
  const changed = change(undefined, { changesAwaited: true });
  // The change itself takes next to no time, so `readingWait` gives its least, 5,000 ms, and not
  // three times that duration.
  await jest.advanceTimersByTimeAsync(5_000);
  jest.useRealTimers();
  expect(await Promise.race([changed, sleep(100)])).toBe('done');
});

test('who waits for a change finds no old answer on a covered screen, nor on the next one', async () => {
  const covered = querySubscribe(shown[0]!, { enabled: false });
  // `splice` hands back the stops of both plans and puts `covered` in their place for `afterEach`.
  // BTC keeps a disabled observer and is fetched; ETH has none, so `changesUnseenRead` removes it
  // and it shows `undefined`.
  for (const stop of stops.splice(0, 2, covered)) stop();
  read = async () => {
    await sleep(2_500);
    return state;
  };
  await change(undefined, { changesAwaited: true });
  expect(shownGet()).toEqual([2, undefined, 1]);
});

test('after a request that may have moved money, balances and positions are read that no socket tells of', async () => {
  const holdings = (['main', 'spot', 'positions'] as const).map((name) =>
    queryConfigMake({
      queryKey: [name],
      queryFn: () => read(),
      enabled: true,
      meta: { holdings: name === 'positions' ? true : 'balance' },
    }),
  );
  queryUnfedStore.add(queryKeyHash(['positions']));
  stops.push(...holdings.map((query) => querySubscribe(query)));
  const holdingsGet = () => holdings.map((query) => queryGet(query));
  await waitFor(() => expect(holdingsGet()).toEqual([1, 1, 1]));
  const send = mutationConfigMake({
    mutationKey: ['send'],
    mutationFn: () => {
      state += 1;
      return actionSend(Promise.resolve());
    },
    changes: [],
  });
  await mutationExecute(send, undefined);
  // Written after the mutation began and within the second that `holdingsRead` waits, so this
  // balance counts as fresh and keeps its 100.
  queryUpdate(holdings[1]!, 100);
  await waitFor(() => expect(holdingsGet()).toEqual([2, 100, 2]), { timeout: 3_000 });
});
