import { createContext } from 'react';
import type { QueryKeyed } from './queryConfig';
import type { QueryFetchable } from './queryFetchable';

export type QueryRefreshable = QueryKeyed & { onRefresh: () => Promise<unknown> };

export type QueryContextValue = {
  /** Registers one use of a configuration. */
  add: (config: QueryRefreshable) => void;
  remove: (config: QueryRefreshable) => void;
  /** Notes what is drawn from, also by a screen that fails before it stands. */
  drawFrom: (config: QueryFetchable<unknown>) => void;
  /** Reads all of that anew, for a screen that it made fail; never rejects. */
  reread: () => Promise<void>;
  /** Refreshes everything in use here and in the enclosing providers; never rejects. */
  refresh: () => Promise<void>;
};

/** What a pull-to-refresh refreshes; null outside any provider. */
export const QueryContext = createContext<QueryContextValue | null>(null);
