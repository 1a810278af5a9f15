/*
 * Keeps the state of the update offer in memory, in one store with a setter for each field. The
 * availability flag can also be read as a query, whose function takes it from the store. That
 * query has an endless stale time, so a change has to go through the setter, which invalidates it.
 */
import { createStore } from 'zustand/vanilla';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { CodePushRemotePackage } from './codePushClient';

type CodePushState = {
  isRemoteUpdateAvailable: boolean;
  /**
   * Set apart from the flag above; neither setter touches the other field.
   */
  remoteUpdate: CodePushRemotePackage | null;
  isBackgroundDownloading: boolean;
};

/** What this run of the app knows of the update server's offer. */
export const codePushState = createStore<CodePushState>(() => ({
  isRemoteUpdateAvailable: false,
  remoteUpdate: null,
  isBackgroundDownloading: false,
}));

export function codePushRemoteUpdateAvailableQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(codePushRemoteUpdateAvailableQuery),
    queryFn: () => codePushState.getState().isRemoteUpdateAvailable,
    enabled: true,
    staleTime: Number.POSITIVE_INFINITY,
  });
}

export function setCodePushRemoteUpdateAvailable(isRemoteUpdateAvailable: boolean): void {
  codePushState.setState({ isRemoteUpdateAvailable });
  // Comes after the store is set, so that a new read finds the new value.
  void queryInvalidate(codePushRemoteUpdateAvailableQuery());
}

export function setCodePushRemoteUpdate(remoteUpdate: CodePushRemotePackage | null): void {
  codePushState.setState({ remoteUpdate });
}

export function setCodePushBackgroundDownloading(isBackgroundDownloading: boolean): void {
  codePushState.setState({ isBackgroundDownloading });
}
