// Not used yet: for lists of the support chat that load page by page, such as its members.
import { type ChatError, toChatError } from '../base/ChatError';

export type PagedListState<Item> = {
  items: Item[];
  /** Null when there is no further page. */
  nextCursor: string | null;
  status: 'idle' | 'loading' | 'success' | 'error';
  error: ChatError | null;
};

type PagedListOptions<Item> = {
  /** The cursor is null for the first page. */
  fetchPage(cursor: string | null): Promise<{ items: Item[]; nextCursor: string | null }>;
  keyOf(item: Item): string;
  /**
   * Called for later pages only; the first page replaces the items. Without it, appendNew skips
   * items whose key is already held.
   */
  merge?(existing: Item[], incoming: Item[]): Item[];
};

export type PagedList<Item> = ReturnType<typeof createPagedList<Item>>;

/** Holds a list that comes page by page. Only the newest request may publish its outcome. */
export function createPagedList<Item>(options: PagedListOptions<Item>) {
  const { fetchPage, keyOf, merge = appendNew } = options;
  const initial: PagedListState<Item> = {
    items: [],
    nextCursor: null,
    status: 'idle',
    error: null,
  };
  const listeners = new Set<(state: PagedListState<Item>) => void>();
  let state = initial;
  // Raised by each request and by reset. A request whose number is no longer the current one drops
  // its outcome.
  let generation = 0;
  // Wrapped in an object because null is itself a cursor: a null cursor inside means that the
  // first page failed, plain null that nothing did.
  let failed: { cursor: string | null } | null = null;

  function appendNew(existing: Item[], incoming: Item[]): Item[] {
    const keys = new Set(existing.map(keyOf));
    return [...existing, ...incoming.filter((item) => !keys.has(keyOf(item)))];
  }

  function publish(next: PagedListState<Item>): void {
    state = next;
    // Goes over a copy, so a listener that subscribes or unsubscribes meanwhile doesn't change
    // this round.
    for (const listener of [...listeners]) listener(next);
  }

  async function run(cursor: string | null): Promise<void> {
    const own = ++generation;
    failed = null;
    publish({ ...state, status: 'loading', error: null });
    let outcome: PagedListState<Item>;
    try {
      const page = await fetchPage(cursor);
      const items = cursor === null ? page.items : merge(state.items, page.items);
      outcome = { items, nextCursor: page.nextCursor, status: 'success', error: null };
    } catch (error) {
      // Items stay on display. After a failed later page both retry and loadMore ask for it again;
      // after a failed first page the cursor is null, and only retry or refresh does.
      outcome = { ...state, nextCursor: cursor, status: 'error', error: toChatError(error) };
    }
    if (own !== generation) return;
    if (outcome.error) failed = { cursor };
    publish(outcome);
  }

  return {
    getState: () => state,
    subscribe(listener: (state: PagedListState<Item>) => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    refresh: () => run(null),
    async loadMore() {
      // Does nothing before the first page either, as the cursor is null then too.
      if (state.nextCursor !== null && state.status !== 'loading') await run(state.nextCursor);
    },
    async retry() {
      if (failed) await run(failed.cursor);
    },
    reset() {
      // A request under way isn't aborted, but its outcome no longer counts.
      generation += 1;
      failed = null;
      publish(initial);
    },
  };
}
