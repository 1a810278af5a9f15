/*
 * Mounts the whole app over a mocked network, database and router, and checks who is logged in and
 * what is still cached once the first screen shows. Each test saves Ada's session, decides how the
 * exchange answers, and then renders. The session, the general store and the query cache belong to
 * modules and outlive a test, so the cache is cleared before each one and the tests set the
 * session themselves.
 */
import { act, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { networkFetch } from '#/platform/networkFetch';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { apiSession } from '#/shared/api/core/session/apiSession';
import type { ApiSession } from '#/shared/api/core/session/apiSessionTypes';
import { apiStoreActions } from '#/shared/api/core/session/apiStore';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { generalStore } from '#/shared/other/store/generalStore';
import { App } from './App';

jest.mock('#/platform/networkFetch', () => ({ networkFetch: jest.fn() }));
// An empty database that forgets what it is given: nothing is restored from an earlier run.
jest.mock('#/platform/database', () => ({
  databaseMake: () => ({
    get: async () => undefined,
    keys: async () => [],
    set: async () => {},
    delete: async () => {},
  }),
}));
jest.mock('#/shared/localization/localizationInit', () => ({ localizationInit: async () => {} }));
jest.mock('#/shared/capture/core/captureRuntime', () => ({
  ...jest.requireActual('#/shared/capture/core/captureRuntime'),
  captureException: jest.fn(),
}));
// One step of the sign-out throws at once. The second test expects exactly this error to be
// reported; the first expects no report, so a sign-out there would show.
jest.mock('#/features/auth/core/authNotifySessionEnd', () => ({
  authNotifySessionEnd: () => {
    throw new Error('No key store');
  },
}));
// Jest lets a mock's factory name outer variables only if they begin with `mock`, hence
// `mockRouter`.
jest.mock('./router/navigationRouterLoad', () => ({
  navigationRouterLoad: async () => ({ NavigationRouter: mockRouter }),
}));

function mockRouter() {
  return <Text>first screen</Text>;
}

const ada: ApiSession = { externalId: 'ada', mainAccountExternalId: null, type: 'main' };

/**
 * Every request gets this same answer, whatever its address. No user is sent as an empty list
 * rather than as null.
 */
function exchangeAnswer(user: ApiSession | null) {
  const data = { user: user ?? [], permissions: { earn: 'enabled' } };
  jest.mocked(networkFetch).mockImplementation(async () => {
    const headers = new Headers({ 'Content-Type': 'application/json' });
    const text = async () => JSON.stringify({ data });
    return { ok: true, status: 200, headers, text } as Response;
  });
}

/**
 * The store is read only after the first screen has come, so the result is what that screen starts
 * with.
 */
async function start() {
  render(<App />);
  await screen.findByText('first screen', undefined, { timeout: 4_000 });
  const { isLoggedIn, features } = generalStore.getState();
  return { isLoggedIn, features };
}

// A sign-out waits for it, and a busy machine takes long to compile it.
beforeAll(() => import('./global/featureHooks'));

beforeEach(() => {
  jest.clearAllMocks();
  storeInit({ storage: { getItem: () => null, setItem: () => {}, removeItem: () => {} } });
  queryClient.clear();
});

test('the same user is logged in when the first screen comes', async () => {
  apiStoreActions().setSession(ada);
  exchangeAnswer(ada);
  expect(await start()).toEqual({ isLoggedIn: true, features: { earn: 'enabled' } });
  expect(captureException).not.toHaveBeenCalled();
});

test('another user gets nothing of the former one, though a step of the sign-out fails', async () => {
  apiStoreActions().setSession(ada);
  // Stands for something that Ada's screens had loaded; it must be gone once Bob is the user.
  queryClient.setQueryData(['balanceTotalQuery', {}], 'of Ada');
  exchangeAnswer({ ...ada, externalId: 'bob' });
  expect(await start()).toMatchObject({ isLoggedIn: true });
  expect(apiSession()?.externalId).toBe('bob');
  expect(queryClient.getQueryData(['balanceTotalQuery', {}])).toBeUndefined();
  // One call with one error: the failed step is reported once, and nothing else went wrong.
  expect(jest.mocked(captureException).mock.calls).toEqual([[new Error('No key store')]]);
});

test('a silent exchange holds the first screen up for 5 seconds at most', async () => {
  // The clock is replaced before the app renders, so that the timers which the start sets are
  // under the test's control.
  jest.useFakeTimers();
  apiStoreActions().setSession(ada);
  jest.mocked(networkFetch).mockReturnValue(new Promise(() => {}));
  render(<App />);
  // Moving by 0 ms lets the pending promises settle, so the start has set its timer before time
  // passes. Then 4,900 ms is still short of the limit of 5,000, and another 200 makes 5,100, which
  // is past it.
  await act(() => jest.advanceTimersByTimeAsync(0));
  await act(() => jest.advanceTimersByTimeAsync(4_900));
  expect(screen.queryByText('first screen')).toBeNull();
  await act(() => jest.advanceTimersByTimeAsync(200));
  expect(screen.queryByText('first screen')).not.toBeNull();
  // Without an answer the saved session stands, and Ada stays logged in.
  expect(generalStore.getState().isLoggedIn).toBe(true);
  jest.useRealTimers();
});
