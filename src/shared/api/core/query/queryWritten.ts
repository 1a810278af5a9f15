import type { QueryEntry } from './queryConfig';
import { queryInvalidateMatching } from './queryInvalidate';

/** What was written while changes were on their way, with the data that is to be seen there since. */
const written = new Map<QueryEntry, unknown>();
let changesRunning = 0;

const OVERWRITTEN = Symbol();

const writtenAt = new WeakMap<QueryEntry, number>();

/** Whether something other than a read has brought the entry up to date since then. */
export function queryIsWrittenSince(entry: QueryEntry, since: number): boolean {
  return (writtenAt.get(entry) ?? 0) >= since;
}

/** For every write, after it; `before` is what the entry held until then. */
export function queryWrittenNote(entry: QueryEntry, before: unknown): void {
  writtenAt.set(entry, performance.now());
  if (changesRunning === 0) return;
  const isKept = !written.has(entry) || written.get(entry) === before;
  written.set(entry, isKept ? entry.state.data : OVERWRITTEN);
}

/**
 * Sends a change. What shows it already may be read before the exchange has made it: such an answer is
 * older than what it replaces, so the entry is read once more.
 */
export async function queryChangeRun<Result>(send: () => Promise<Result>): Promise<Result> {
  changesRunning += 1;
  try {
    return await send();
  } finally {
    changesRunning -= 1;
    const isOutdated = (entry: QueryEntry) =>
      written.has(entry) &&
      (written.get(entry) !== entry.state.data || entry.state.fetchStatus !== 'idle');
    if (written.size > 0) void queryInvalidateMatching({ predicate: isOutdated });
    if (changesRunning === 0) written.clear();
  }
}
