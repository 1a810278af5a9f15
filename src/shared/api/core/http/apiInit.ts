/*
 * Connects the API module to the app and takes it down again, keeping at most one listener on the
 * query cache.
 */
import { queryClient } from '../query/queryClient';
import { queryCacheNotifyOnRemove } from '../query/queryRealtimeStore';
import { type ApiRuntime, apiRuntimeReplace } from './apiRuntime';

let cacheUnsubscribe: (() => void) | undefined;

/** Installs the runtime that carries every request and hears of session changes. */
export function apiInit(runtime: ApiRuntime): void {
  apiRuntimeReplace(runtime);
  // Without this, a second start would leave two listeners.
  cacheUnsubscribe?.();
  cacheUnsubscribe = queryClient.getQueryCache().subscribe(queryCacheNotifyOnRemove);
}

export function apiDeinit(): void {
  // Clears while the listener and the runtime are still in place, so removals can be reported.
  queryClient.clear();
  cacheUnsubscribe?.();
  cacheUnsubscribe = undefined;
  apiRuntimeReplace(undefined);
}
