// Requests that the app made, for developers to look at. Only their outlines are kept: headers and
// bodies hold secrets.

export type NetworkLogEntry = {
  id: number;
  method: string;
  url: string;
  /** Milliseconds since the epoch. */
  time: number;
  /** Milliseconds until the answer, or nothing while it is awaited. */
  duration?: number;
  status?: number;
  /** Why there is no answer. */
  error?: string;
};

const ENTRIES_MAX = 200;

const listeners = new Set<(entry: NetworkLogEntry) => void>();
let entries: readonly NetworkLogEntry[] = [];
let count = 0;

/** The latest first; the same list until something happens. */
export function networkLogEntries(): readonly NetworkLogEntry[] {
  return entries;
}

/** Hears of every request when it begins and when it ends. Returns the way to stop. */
export function networkLogListen(listener: (entry: NetworkLogEntry) => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

function entrySet(entry: NetworkLogEntry): void {
  entries = entries.some(({ id }) => id === entry.id)
    ? entries.map((each) => (each.id === entry.id ? entry : each))
    : [entry, ...entries].slice(0, ENTRIES_MAX);
  for (const listener of listeners) listener(entry);
}

/** The function that requests are made with. */
export const fetchInitial = globalThis.fetch;

/** The same, noting down every request. */
export async function fetchRecorded(...[input, init]: Parameters<typeof fetch>): Promise<Response> {
  const request = input instanceof Request ? input : undefined;
  count += 1;
  const entry: NetworkLogEntry = {
    id: count,
    method: init?.method ?? request?.method ?? 'GET',
    url: request?.url ?? String(input),
    time: Date.now(),
  };
  entrySet(entry);
  try {
    const response = await fetchInitial(input, init);
    entrySet({ ...entry, duration: Date.now() - entry.time, status: response.status });
    return response;
  } catch (error) {
    entrySet({ ...entry, duration: Date.now() - entry.time, error: String(error) });
    throw error;
  }
}

export function fetchUse(implementation: typeof fetch): void {
  globalThis.fetch = implementation;
}
