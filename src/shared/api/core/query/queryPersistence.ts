import { dehydrate, hydrate } from '@tanstack/react-query';
import { captureExceptionAtStart } from '#/shared/capture/core/captureRuntime';
import { queryClient } from './queryClient';
import { launchTime } from './queryDefaults';
import { queryMetaIsPersisted } from './queryMeta';
import { queryPersistOptions } from './queryPersistOptions';

const SNAPSHOT_DELAY = 1_000;

const { persister, buster, maxAge, dehydrateOptions } = queryPersistOptions;

/** Fills the cache with what the last run of this build saved. Never fails. */
export async function queryCacheRestore(): Promise<void> {
  try {
    const snapshot = await persister.restoreClient();
    if (!snapshot) return;
    if (snapshot.buster !== buster || Date.now() - snapshot.timestamp > maxAge) {
      await persister.removeClient();
      return;
    }
    // The clock may have been ahead then, and such data would pass for new until that time comes.
    for (const { state } of snapshot.clientState.queries) {
      state.dataUpdatedAt = Math.min(state.dataUpdatedAt, launchTime - 1);
    }
    // Without this, entries that no screen uses yet would leave within minutes.
    hydrate(queryClient, snapshot.clientState, { defaultOptions: { queries: { gcTime: maxAge } } });
  } catch (error) {
    captureExceptionAtStart(error);
    void persister.removeClient();
  }
}

let restoring: Promise<void> | undefined;

/** For the start, whose parts all wait for the same. */
export function queryCacheRestoreOnce(): Promise<void> {
  restoring ??= queryCacheRestore();
  return restoring;
}

function snapshotSave() {
  persister.persistClient({
    timestamp: Date.now(),
    buster,
    clientState: dehydrate(queryClient, dehydrateOptions),
  });
}

/**
 * Saves the cache whenever persisted data changes. Sockets write to the cache many times a second,
 * so a snapshot is taken of a burst of changes, not of each.
 */
export function queryCacheFollow(): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const unsubscribe = queryClient.getQueryCache().subscribe(({ type, query }) => {
    if (timer || !queryMetaIsPersisted(query.meta)) return;
    if (type !== 'added' && type !== 'removed' && type !== 'updated') return;
    timer = setTimeout(() => {
      timer = undefined;
      snapshotSave();
    }, SNAPSHOT_DELAY);
  });
  return () => {
    clearTimeout(timer);
    unsubscribe();
  };
}
