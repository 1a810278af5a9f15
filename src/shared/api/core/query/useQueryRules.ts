import type { NotifyOnChangeProps } from '@tanstack/react-query';
import { use, useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { apiStore } from '../session/apiStore';
import { QueryContext } from './QueryContext';
import type { QueryEnabled } from './queryConfig';
import { queryConfigIsEnabled } from './queryConfigIs';
import { queryIntervalMake, type RefetchInterval } from './queryDefaults';
import type { QueryFetchable } from './queryFetchable';
import { queryKeyHash } from './queryKeyMake';

/** Lets a pull-to-refresh of the screen refresh this configuration while it is enabled. */
function useQueryRefresh(enabled: boolean | undefined, config: QueryFetchable<unknown>): void {
  const context = use(QueryContext);
  if (enabled !== false) context?.drawFrom(config);
  useEffect(() => {
    if (enabled === false || !context) return;
    context.add(config);
    return () => context.remove(config);
  }, [context, enabled, config]);
}

const NO_CHANGES: [] = [];

/** Screens make their configuration on every render; a new one counts only with another key. */
function useStableConfig<Config extends QueryFetchable<unknown>>(config: Config): Config {
  const [stable, setStable] = useState(config);
  if (stable === config || queryKeyHash(stable.queryKey) === queryKeyHash(config.queryKey)) {
    return stable;
  }
  setStable(config);
  return config;
}

/** What the app adds to the cache's own hooks: a screen out of sight neither fetches nor renders. */
export function useQueryRules<
  Config extends QueryFetchable<unknown> & {
    enabled: QueryEnabled;
    refetchInterval?: RefetchInterval;
  },
>(
  config: Config,
  options: {
    enabled?: boolean;
    notifyOnChangeProps?: NotifyOnChangeProps;
    refetchInterval?: RefetchInterval;
    staysBeneathSheets?: boolean;
  } = {},
) {
  const isLazy = useIsLazy(options.staysBeneathSheets);
  const features = useAppFeatures();
  const isLoggedIn = useStore(apiStore, (state) => state.session !== null);
  const stable = useStableConfig(config);

  /** Whether it would be read if its screen were in front. */
  const isWanted =
    options.enabled !== false &&
    queryConfigIsEnabled(stable, { features, isLoggedIn, queryKey: stable.queryKey });
  const enabled = isWanted && !isLazy;
  useQueryRefresh(enabled, stable);

  return {
    isWanted,
    rules: {
      ...stable,
      ...options,
      enabled,
      refetchInterval: queryIntervalMake(options.refetchInterval, stable.refetchInterval),
      notifyOnChangeProps: isLazy ? NO_CHANGES : options.notifyOnChangeProps,
    },
  };
}
