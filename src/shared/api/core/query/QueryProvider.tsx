import { type ReactNode, use, useMemo, useState } from 'react';
import { DURATION_SECOND } from '#/shared/time/duration';
import { QueryContext, type QueryContextValue, type QueryRefreshable } from './QueryContext';
import { queryFetch } from './queryFetch';
import type { QueryFetchable } from './queryFetchable';
import { queryKeyHash } from './queryKeyMake';

/** Nobody waits longer for a live feed that is silent. */
const REREAD_MOST = 10 * DURATION_SECOND;

function registrationsMake() {
  const registrations = new Map<string, { config: QueryRefreshable; count: number }>();
  const drawn = new Map<string, QueryFetchable<unknown>>();

  return {
    add(config: QueryRefreshable) {
      const hash = queryKeyHash(config.queryKey);
      const count = registrations.get(hash)?.count ?? 0;
      registrations.set(hash, { config, count: count + 1 });
    },
    remove(config: QueryRefreshable) {
      const hash = queryKeyHash(config.queryKey);
      const registration = registrations.get(hash);
      if (!registration) return;
      if (registration.count === 1) registrations.delete(hash);
      else registration.count -= 1;
    },
    drawFrom: (config: QueryFetchable<unknown>) =>
      void drawn.set(queryKeyHash(config.queryKey), config),
    reread: async () => {
      const reads = [...drawn.values()].map(async (config) => queryFetch(config));
      const tooLong = new Promise((resolve) => setTimeout(resolve, REREAD_MOST));
      await Promise.race([Promise.allSettled(reads), tooLong]);
    },
    /** Called inside an async function, so that one that throws at once counts as a failed refresh. */
    refresh: () => [...registrations.values()].map(async ({ config }) => config.onRefresh()),
  };
}

/** Gathers the queries in use below it, so that a pull-to-refresh refreshes what the screen shows. */
export function QueryProvider({ children }: { children: ReactNode }) {
  const parent = use(QueryContext);
  const [registrations] = useState(registrationsMake);
  // Every registration's effect depends on this record: its identity is part of how it works.
  const value = useMemo<QueryContextValue>(
    () => ({
      add: registrations.add,
      remove: registrations.remove,
      drawFrom: (config) => {
        parent?.drawFrom(config);
        registrations.drawFrom(config);
      },
      reread: registrations.reread,
      refresh: async () => {
        await Promise.allSettled([parent?.refresh(), ...registrations.refresh()]);
      },
    }),
    [parent, registrations],
  );
  return <QueryContext value={value}>{children}</QueryContext>;
}
