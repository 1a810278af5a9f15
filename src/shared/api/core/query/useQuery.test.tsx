/*
 * Checks how the app's query hooks behave when a screen is covered, the session changes, a read
 * fails or the user pulls to refresh. The tests share one query, whose function is the mock
 * `fetchCount`, and small components that draw its state as text. `Screen` supplies the cache and
 * says whether its children are out of sight, so rerendering it covers or uncovers them. Cache,
 * store and mocks outlive a test, so they are reset before each one.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, render, screen, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { LazyProvider } from '#/shared/navigation/core/LazyProvider';
import { promiseMake } from '#/shared/other/core/promiseMake';
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { apiStoreActions } from '../session/apiStore';
import { QueryContext, type QueryContextValue } from './QueryContext';
import { QueryProvider } from './QueryProvider';
import { queryClient } from './queryClient';
import type { QueryEnabled } from './queryConfig';
import { queryConfigMake } from './queryConfigMake';
import { queryKeyMake } from './queryKeyMake';
import { queryUpdate } from './queryUpdate';
import { useQuery } from './useQuery';
import { useQueryRealtime } from './useQueryRealtime';

const fetchCount = jest.fn();
const onRefresh = jest.fn(async () => {});

function countQuery(enabled: QueryEnabled = true) {
  return queryConfigMake({
    queryKey: queryKeyMake(countQuery, {}),
    queryFn: fetchCount as () => Promise<number>,
    enabled,
    onRefresh,
  });
}

/**
 * Called in the body of a component, so its number of calls is the number of renders.
 */
const renders = jest.fn();

/**
 * Without `enabled` the undefined goes on to `countQuery`, whose default makes it true.
 */
function Count({ enabled }: { enabled?: QueryEnabled }) {
  const { data } = useQuery(countQuery(enabled));
  renders();
  return <Text>count {data ?? 'none'}</Text>;
}

function Screen({ isLazy, children }: { isLazy: boolean; children: ReactNode }) {
  return (
    <QueryClientProvider client={queryClient}>
      <LazyProvider value={isLazy}>{children}</LazyProvider>
    </QueryClientProvider>
  );
}

// The cache belongs to the module, so a count left by one test would show in the next. Clearing
// mocks forgets their calls but keeps what they answer, hence the new answer of 1 for each test.
beforeEach(() => {
  storeInit({ storage: { getItem: () => null, setItem: () => {}, removeItem: () => {} } });
  queryClient.clear();
  jest.clearAllMocks();
  fetchCount.mockResolvedValue(1);
});

test('a screen out of sight neither fetches nor renders, and catches up when it is back', async () => {
  // One element for all rerenders: React then renders `Count` again only for a change of context
  // or of its own state, not because `Screen` did.
  const count = <Count />;
  const { rerender } = render(<Screen isLazy>{count}</Screen>);
  expect(fetchCount).not.toHaveBeenCalled();

  rerender(<Screen isLazy={false}>{count}</Screen>);
  await screen.findByText('count 1');

  rerender(<Screen isLazy>{count}</Screen>);
  // Counted after the screen was covered, so that only renders caused by the update below could
  // add to it.
  const rendersBefore = renders.mock.calls.length;
  await act(async () => queryUpdate(countQuery(), 5));
  expect(renders).toHaveBeenCalledTimes(rendersBefore);

  rerender(<Screen isLazy={false}>{count}</Screen>);
  await screen.findByText('count 5');
});

/**
 * With a `gcTime` of 0 the entry is dropped soon after its last subscriber leaves, so what is
 * still shown later tells whether the hook stayed subscribed.
 */
function Live({ momentary }: { momentary: boolean }) {
  const { data } = useQueryRealtime({ ...countQuery(), gcTime: 0, meta: { momentary } });
  return <Text>live {data ?? 'none'}</Text>;
}

test.each([
  ['keeps what it shows, and a request under way', false, 'live 1'],
  ['lets go of prices', true, 'live none'],
])('a covered screen %s', async (_, momentary, shown) => {
  const answer = promiseMake<number>();
  const signals: AbortSignal[] = [];
  // Taking `signal` out of the context matters: the cache aborts a request whose last subscriber
  // left only if its function has read the signal.
  fetchCount.mockImplementation(({ signal }) => {
    signals.push(signal);
    return answer.value;
  });
  const live = <Live momentary={momentary} />;
  const { rerender } = render(<Screen isLazy={false}>{live}</Screen>);
  rerender(<Screen isLazy>{live}</Screen>);
  // A momentary query unsubscribes when covered, which aborts its request; the other one stays
  // subscribed and its request runs on.
  expect(signals[0]!.aborted).toBe(momentary);

  await act(async () => answer.resolve(1));
  // From here a new read never ends, so the screen can only show what the cache has kept.
  fetchCount.mockReturnValue(new Promise(() => {}));
  // Leaves time for the timer that drops an entry without subscribers.
  await act(() => new Promise((resolve) => setTimeout(resolve, 20)));
  rerender(<Screen isLazy={false}>{live}</Screen>);
  screen.getByText(shown);
});

test('a query for logged-in users begins and ends with the session', async () => {
  render(
    <Screen isLazy={false}>
      <Count enabled={({ isLoggedIn }) => isLoggedIn} />
    </Screen>,
  );
  expect(fetchCount).not.toHaveBeenCalled();

  const session = { externalId: 'a', mainAccountExternalId: null, type: 'main' } as const;
  act(() => apiStoreActions().setSession(session));
  await screen.findByText('count 1');

  act(() => apiStoreActions().setSession(null));
  // Invalidating reads enabled queries in use again. This one is disabled by now, so the single
  // call stays the one made after logging in.
  await act(() => queryClient.invalidateQueries());
  expect(fetchCount).toHaveBeenCalledTimes(1);
});

/**
 * Draws `Count`, which uses the same query, only once the first read is over, whether it succeeded
 * or not.
 */
function Awaiting() {
  return useQuery(countQuery()).isLoading ? <Text>awaited</Text> : <Count />;
}

test('what waits for a query that fails goes on without it, also while its parts try again', async () => {
  fetchCount.mockRejectedValue(new Error('refused'));
  render(
    <Screen isLazy={false}>
      <Awaiting />
    </Screen>,
  );
  await screen.findByText('count none');
  // The second call comes when `Count` mounts on the failed query. If that made `isLoading` true
  // again, `Count` would be taken away and mounted anew after each failure, and the calls would go
  // on past two.
  await waitFor(() => expect(fetchCount).toHaveBeenCalledTimes(2));
  await act(async () => {});
  expect(fetchCount).toHaveBeenCalledTimes(2);
  screen.getByText('count none');
});

function Failing() {
  const { data, isError } = useQuery(countQuery(), { refetchInterval: 20 });
  return <Text>{isError ? 'Try again' : (data ?? 'loading')}</Text>;
}

test('a failure stays in sight while it is tried again by itself, until there is data', async () => {
  // Only the first call fails; the interval of 20 ms makes the second, which stays open until
  // `answer` resolves.
  fetchCount.mockRejectedValueOnce(new Error('refused'));
  const answer = promiseMake<number>();
  // As a request does, which ends with its query.
  fetchCount.mockImplementation(({ signal }) => signal && answer.value);
  const failing = <Failing />;
  const { rerender } = render(<Screen isLazy={false}>{failing}</Screen>);
  await screen.findByText('Try again');
  await waitFor(() => expect(fetchCount).toHaveBeenCalledTimes(2));
  // Lets pending updates through first, so that a message which vanishes when the second try
  // starts would be noticed.
  await act(async () => {});
  screen.getByText('Try again');

  // Whoever comes anew hears of no failure that is over.
  rerender(<Screen isLazy={false}>{null}</Screen>);
  // A new mount, as rendering null in between removed the component.
  rerender(<Screen isLazy={false}>{failing}</Screen>);
  screen.getByText('loading');
  await act(async () => answer.resolve(1));
  await screen.findByText('1');
});

/**
 * Turns true only 20 ms after the refresh began, so it shows whether the pull-to-refresh waited.
 */
let isOtherDone = false;

function otherQuery() {
  const refresh = async () => {
    await new Promise((resolve) => setTimeout(resolve, 20));
    isOtherDone = true;
  };
  // Its own key makes it another entry than the count, and its own `onRefresh` leaves the shared
  // mock's calls to `Count` alone.
  return { ...countQuery(), queryKey: queryKeyMake(otherQuery), onRefresh: refresh };
}

function Other() {
  useQuery(otherQuery());
  return null;
}

test('a pull-to-refresh refreshes each query in use once, and waits for all of them', async () => {
  let context: QueryContextValue | null = null;
  const { unmount } = render(
    <Screen isLazy={false}>
      <QueryProvider>
        <Other />
        <QueryProvider>
          <Count />
          <Count />
          <QueryContext.Consumer>
            {(value) => {
              // Takes the context of the inner provider, while `Other` sits under the outer one: a
              // refresh from within has to reach both.
              context = value;
              return null;
            }}
          </QueryContext.Consumer>
        </QueryProvider>
      </QueryProvider>
    </Screen>,
  );
  await waitFor(() => expect(screen.getAllByText('count 1')).toHaveLength(2));
  // One refresh fails, yet the call below must neither reject nor stop waiting for the other.
  onRefresh.mockRejectedValueOnce(new Error('offline'));

  await context!.refresh();
  // Two `Count`s are mounted, but they share a key and so are refreshed once.
  expect(onRefresh).toHaveBeenCalledTimes(1);
  expect(isOtherDone).toBe(true);

  unmount();
  // The context is still at hand after unmounting, but its queries have left it, so the count
  // stays at 1.
  await context!.refresh();
  expect(onRefresh).toHaveBeenCalledTimes(1);
});

function Unknown() {
  // NaN isn't equal to itself, and a `select` written inline is a new function on each render.
  // Compared with `===`, its result would look changed every time and cause the next render.
  const figure = useQuery(countQuery(), { select: () => Number.NaN });
  // The same with the NaN inside an object, which takes a comparison by content.
  const record = useQuery(countQuery(), { select: () => ({ fee: Number.NaN }) });
  renders();
  return <Text>{figure.isSuccess && record.isSuccess ? 'drawn' : 'waits'}</Text>;
}

test('a figure that is unknown isn’t drawn again and again', async () => {
  fetchCount.mockResolvedValue(1);
  renders.mockClear();
  render(<Unknown />, {
    wrapper: ({ children }) => (
      <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
    ),
  });
  await screen.findByText('drawn');
  // Leaves room for the renders of loading and arrival, but not for a loop.
  expect(renders.mock.calls.length).toBeLessThan(6);
});
