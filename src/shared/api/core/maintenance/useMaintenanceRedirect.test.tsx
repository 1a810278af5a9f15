/*
 * Takes the hook through a whole outage with a fake router, a fake socket and a mocked request
 * function. After each stretch of fake time it checks the router's stack or whether the sheet is
 * seen. The steps of a case build on one another: a single failure, a confirmed one, a screen
 * opened meanwhile, an unclear error and the return.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { modalStore, modalStoreAdd } from '#/shared/designSystem/store/modal/modalStore';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { zustandStorage } from '#/shared/other/utils/storage/storage';
import { HttpError, type HttpErrorData } from '../error/HttpError';
import { apiInit } from '../http/apiInit';
import { queryClient } from '../query/queryClient';
import { queryInvalidate } from '../query/queryInvalidate';
import { FakeWebSocket } from '../socket/FakeWebSocket';
import { socketTradeShared } from '../socketTrade/socketTradeShared';
import { apiMaintenanceQuery } from './apiMaintenanceQuery';
import { useMaintenanceRedirect } from './useMaintenanceRedirect';

const onHttpRequest = jest.fn();

function Providers({ children }: { children: ReactNode }) {
  return <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>;
}

/** A router that is ready from the second frame on. */
function navigationMake(routeNames: string[]) {
  // The key "typed" marks the screen that was there first: where it is still in the stack, that
  // screen was kept and not built anew.
  let routes = [{ name: routeNames[0]!, key: 'typed' }];
  let isReady = false;
  const listeners = new Set<() => void>();
  const navigation = {
    addListener: (_: 'state', listener: () => void) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    isReady: () => {
      const wasReady = isReady;
      isReady = true;
      return wasReady;
    },
    getRootState: () => ({ routeNames, routes }),
    dispatch: ({ payload }: { payload: { name: string; routes?: typeof routes } }) => {
      // A reset carries whole routes and replaces the stack; a push carries a name and lands on
      // top.
      routes = payload.routes ?? [...routes, { name: payload.name, key: 'new' }];
      for (const listener of listeners) listener();
    },
  } as unknown as NavigationRef;
  return { navigation, stack: () => routes.map(({ name, key }) => `${name} ${key}`).join(', ') };
}

beforeAll(() => {
  FakeWebSocket.install();
  storeInit({ storage: zustandStorage });
  apiInit({ onHttpRequest } as never);
});
beforeEach(() => {
  jest.useFakeTimers();
  onHttpRequest.mockReset();
  // Without a cached status, the first failure of each case counts as news and gets its second
  // look.
  queryClient.clear();
});

const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

test.each<[string, HttpErrorData]>([
  ['Tabs', { tag: 'api', status: 503 }],
  ['WidgetMarkets', { tag: 'parse', status: 504 }],
])('an exchange that is down twice covers %s until it is back', async (name, down) => {
  const { navigation, stack } = navigationMake([name]);
  // A failure reaches the hook at once; retries would shift the times below.
  queryClient.setDefaultOptions({ queries: { retry: false } });
  modalStore.setState({ modals: [] });
  modalStoreAdd({ id: 'sheet', context: { id: 'sheet', isSettled: false } } as never, jest.fn());
  const isSheetSeen = () => modalStore.getState().modals.some(({ context }) => !context.isAside);

  // Fails once and then answers: the second look after 3 seconds finds the exchange up, so nothing
  // is covered.
  onHttpRequest.mockRejectedValueOnce(new HttpError(down)).mockResolvedValue({});
  renderHook(() => useMaintenanceRedirect(navigation), { wrapper: Providers });
  await wait(3_100);
  expect(stack()).toBe(`${name} typed`);

  onHttpRequest.mockRejectedValue(new HttpError(down));
  void queryInvalidate(apiMaintenanceQuery());
  // After 2.9 seconds the query still waits for its second look at 3; the next 0.2 take it past
  // that.
  await wait(2_900);
  expect(isSheetSeen()).toBe(true);
  await wait(200);
  expect(stack()).toBe(`${name} typed, Maintenance new`);
  expect(isSheetSeen()).toBe(false);

  // A link that waited for the PIN.
  navigation.dispatch({ type: 'PUSH', payload: { name: 'Linked' } });
  expect(stack()).toBe(`${name} typed, Maintenance new, Linked new, Maintenance new`);

  // A 500 doesn't tell whether the exchange is up: the query fails but keeps its last status, so
  // the screen stays.
  onHttpRequest.mockRejectedValue(new HttpError({ tag: 'api', status: 500 }));
  void queryInvalidate(apiMaintenanceQuery());
  await wait(100);
  expect(stack()).toContain('Maintenance');

  // Nobody asks: the live connection is back.
  onHttpRequest.mockResolvedValue({});
  socketTradeShared().reconnectNow();
  FakeWebSocket.last().open();
  await wait(100);
  expect(stack()).toBe(`${name} typed, Linked new`);
  expect(isSheetSeen()).toBe(true);
});
