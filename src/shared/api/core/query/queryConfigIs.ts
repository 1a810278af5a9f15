import type { QueryConfigInfinite, QueryEnabled, QueryEnabledContext } from './queryConfig';

export function queryConfigIsEnabled(
  config: { enabled: QueryEnabled },
  context: QueryEnabledContext,
): boolean {
  return typeof config.enabled === 'function' ? config.enabled(context) : config.enabled;
}

/** A paged configuration has the field even when it holds no value. */
export function queryConfigIsInfinite(config: object): config is QueryConfigInfinite {
  return 'initialPageParam' in config;
}
