import { createContext } from 'react';
import type { QueryKeyed } from './queryConfig';

export type QueryRefreshable = QueryKeyed & { onRefresh: () => Promise<unknown> };

export type QueryContextValue = {
  /** Registers one use of a configuration. */
  add: (config: QueryRefreshable) => void;
  remove: (config: QueryRefreshable) => void;
  /** Refreshes everything in use here and in the enclosing providers; never rejects. */
  refresh: () => Promise<void>;
};

/** What a pull-to-refresh refreshes; null outside any provider. */
export const QueryContext = createContext<QueryContextValue | null>(null);
