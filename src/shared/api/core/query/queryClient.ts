import { focusManager, onlineManager, QueryClient } from '@tanstack/react-query';
import { appStateGet, appStateSubscribe } from '#/platform/appState';
import { networkSubscribe } from '#/platform/network';
import { NetworkSilence } from '#/platform/networkFetch';
import { HttpError } from '../error/HttpError';
import { HttpStatus } from '../http/HttpStatus';
import { SocketTradeError, socketRpcErrorIsRateLimited } from '../socketTrade/SocketTradeError';
import { queryDataShare } from './queryDataShare';
import { queryFailureKeep } from './queryFailureKeep';

const RETRIES_MAX = 2;

/** Errors of queries that others are made of. Those have been tried again already. */
const errorsSpent = new WeakSet<Error>();

export function queryRetriesSpent(error: Error): void {
  errorsSpent.add(error);
}

/** An answer of the exchange stands; only what may pass by itself is tried again. */
export function queryErrorMayPass(error: Error | null): boolean {
  if (error instanceof SocketTradeError) {
    return error.rpcError === undefined || socketRpcErrorIsRateLimited(error);
  }
  if (!(error instanceof HttpError)) return false;
  const { data } = error;
  if (data.tag === 'fetch' || data.tag === 'unsent') return true;
  return 'status' in data && (data.status >= 500 || data.status === HttpStatus.TooManyRequests);
}

/** Whoever has waited through a whole silence is told after one more. */
function retriesMax(error: Error): number {
  const { data } = error as Partial<HttpError>;
  return data?.tag === 'fetch' && data.error instanceof NetworkSilence ? 1 : RETRIES_MAX;
}

function shouldRetry(failureCount: number, error: Error): boolean {
  return failureCount < retriesMax(error) && !errorsSpent.has(error) && queryErrorMayPass(error);
}

/** The process's one cache of server data. */
export const queryClient = new QueryClient({
  defaultOptions: {
    // What the user asks for happens now or fails: an order must not go out once the network is back.
    mutations: { networkMode: 'always' },
    // Only a request that fails shows whether the browser is right to call the phone offline.
    queries: {
      networkMode: 'offlineFirst',
      retry: shouldRetry,
      structuralSharing: queryDataShare,
    },
  },
});

queryFailureKeep(queryClient.getQueryCache());

// In the background the app reads nothing.
focusManager.setEventListener((setFocused) => {
  const follow = () => setFocused(appStateGet() === 'active');
  follow();
  return appStateSubscribe(follow);
});
onlineManager.setEventListener(networkSubscribe);

/**
 * For the moment when the network or the exchange is back: what failed while the app believed itself
 * online isn't among the queries that the library takes up again. While nobody is there, it waits.
 */
export async function queryFailedRefetch(): Promise<void> {
  if (!focusManager.isFocused()) return;
  await queryClient.refetchQueries(
    { type: 'active', predicate: ({ state }) => state.status === 'error' },
    { cancelRefetch: false },
  );
}

networkSubscribe((isReachable) => {
  if (isReachable) void queryFailedRefetch();
});
