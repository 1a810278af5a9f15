import type { DehydratedState } from '@tanstack/react-query';
import { databaseMake } from '#/platform/database';
import { captureExceptionAtStart } from '#/shared/capture/core/captureRuntime';
import { idsReturn, idsTake } from '../answers/ids';

export const QUERY_CACHE_KEY = 'query.cache';

const WRITE_INTERVAL = 30_000;
const SAVE_INTERVAL_MAX = 60 * 60_000;
const STORE = 'files';

/** The saved queries of one moment. */
export type QuerySnapshot = {
  timestamp: number;
  /** The build that took it; another one doesn't read it. */
  buster: string;
  clientState: DehydratedState;
};

const cacheFiles = databaseMake('queryCache', [STORE]);

let lastSnapshot: QuerySnapshot | undefined;
let waitingSnapshot: QuerySnapshot | undefined;
let writeTimer: ReturnType<typeof setTimeout> | undefined;
let writtenAt = Number.NEGATIVE_INFINITY;
/** Writes and deletions run one after another, so that a deletion is never overtaken. */
let fileWork: Promise<void> = Promise.resolve();

function fileRun(work: () => Promise<void>): Promise<void> {
  fileWork = fileWork.then(work).catch((error) => {
    lastSnapshot = undefined;
    captureExceptionAtStart(error);
  });
  return fileWork;
}

function writeWaiting(): void {
  writeTimer = undefined;
  writtenAt = Date.now();
  void fileRun(async () => {
    const snapshot = waitingSnapshot;
    waitingSnapshot = undefined;
    if (snapshot) await cacheFiles.set(STORE, QUERY_CACHE_KEY, idsReturn(JSON.stringify(snapshot)));
  });
}

/** Whether a snapshot is worth saving: data is compared by identity, not by content. */
export function queryPersistedClientChanged(
  previous: QuerySnapshot | undefined,
  next: QuerySnapshot,
): boolean {
  if (!previous || next.timestamp - previous.timestamp > SAVE_INTERVAL_MAX) return true;
  const saved = previous.clientState.queries;
  const queries = next.clientState.queries;
  if (saved.length !== queries.length) return true;
  const dataByHash = new Map(saved.map((query) => [query.queryHash, query.state.data]));
  return queries.some(
    ({ queryHash, state }) =>
      !dataByHash.has(queryHash) || dataByHash.get(queryHash) !== state.data,
  );
}

/** Deletes the saved cache. Nothing that was waiting or being written brings it back. */
export function queryPersistedCacheClear(): Promise<void> {
  lastSnapshot = undefined;
  waitingSnapshot = undefined;
  clearTimeout(writeTimer);
  writeTimer = undefined;
  return fileRun(() => cacheFiles.delete(STORE, QUERY_CACHE_KEY));
}

export const queryPersister = {
  /** Writes at most every 30 seconds, each time the latest snapshot. */
  persistClient(snapshot: QuerySnapshot): void {
    if (!queryPersistedClientChanged(lastSnapshot, snapshot)) return;
    lastSnapshot = snapshot;
    waitingSnapshot = snapshot;
    // The clock may have been set back meanwhile.
    const left = Math.min(writtenAt + WRITE_INTERVAL - Date.now(), WRITE_INTERVAL);
    writeTimer ??= setTimeout(writeWaiting, Math.max(0, left));
  },

  async restoreClient(): Promise<QuerySnapshot | undefined> {
    const text = await cacheFiles.get<string>(STORE, QUERY_CACHE_KEY);
    lastSnapshot =
      text === undefined ? undefined : (JSON.parse(idsTake(text, '')) as QuerySnapshot);
    return lastSnapshot;
  },

  removeClient: queryPersistedCacheClear,
};
