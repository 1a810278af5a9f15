import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { modalStoreAdd } from '#/shared/designSystem/store/modal/modalStore';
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
  let route = 'Trade';
  let isReady = false;
  const moves: string[] = [];
  const navigation = {
    isReady: () => {
      const wasReady = isReady;
      isReady = true;
      return wasReady;
    },
    getCurrentRoute: () => ({ name: route }),
    getRootState: () => ({ routeNames }),
    reset: ({ routes }: { routes: { name: string }[] }) => {
      route = routes[0]!.name;
      moves.push(route);
    },
    dispatch: ({ payload }: { payload: { name: string } }) => moves.push(payload.name),
  } as unknown as NavigationRef;
  return { navigation, moves };
}

beforeAll(() => {
  FakeWebSocket.install();
  storeInit({ storage: zustandStorage });
  apiInit({ onHttpRequest } as never);
});
beforeEach(() => queryClient.clear());

const frames = () => act(() => new Promise<void>((resolve) => setTimeout(resolve, 60)));

test.each<[string[], HttpErrorData]>([
  [['Tabs'], { tag: 'api', status: 503 }],
  [['WidgetMarkets'], { tag: 'parse', status: 504 }],
])('a router with %j goes to the maintenance screen and back', async (routeNames, down) => {
  const { navigation, moves } = navigationMake(routeNames);
  queryClient.setDefaultOptions({ queries: { retry: false } });

  const sheetDismiss = jest.fn();
  modalStoreAdd({ id: 'sheet' } as never, sheetDismiss);

  onHttpRequest.mockRejectedValue(new HttpError(down));
  renderHook(() => useMaintenanceRedirect(navigation), { wrapper: Providers });
  await waitFor(() => expect(moves).toEqual(['Maintenance']));
  expect(sheetDismiss).toHaveBeenCalled();

  onHttpRequest.mockRejectedValue(new HttpError({ tag: 'api', status: 500 }));
  await act(() => queryInvalidate(apiMaintenanceQuery()));
  await frames();
  expect(moves).toHaveLength(1);

  // Nobody asks: the live connection is back.
  onHttpRequest.mockResolvedValue({});
  await act(async () => {
    socketTradeShared().reconnectNow();
    FakeWebSocket.last().open();
  });
  await waitFor(() => expect(moves.slice(1)).toEqual(routeNames));
});
