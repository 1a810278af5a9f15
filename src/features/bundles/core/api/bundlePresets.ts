// The ready-made baskets of currencies. Guests see them too.
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import type {
  BundlePerformanceRange,
  BundlePresetStatus,
} from '#/shared/api/core/enums/bundleEnums';
import { httpRead, httpReadList, httpReadPages } from '#/shared/api/core/http/httpRead';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/**
 * Sits beneath the plans' path, but the presets are read on their own.
 */
const PATH = '/trading-automation/bundles/presets';

/** What a basket was worth at a time in Unix seconds. Only the rates' proportions mean something. */
export type BundlePerformancePoint = { rate: string; timestamp?: number };

/**
 * A plan refers to this `id` as its `bundleId`.
 */
export type BundlePreset = {
  id: string;
  title: string;
  description?: string;
  image?: string;
  status?: BundlePresetStatus;
  /** Shares are percent. */
  assets: { ticker: string; percentage: string }[];
  /** Over the past year. */
  performance?: BundlePerformancePoint[];
};

/**
 * The points together with what was asked for.
 */
type BundlePresetPerformance = {
  points: BundlePerformancePoint[];
  presetId: string;
  range: BundlePerformanceRange;
};

/**
 * The limit of 50 overrides one in `params`. `enabled` is set outright, here and in the two
 * queries below, since baskets can be viewed without an account.
 */
export function bundlesPresetsQuery(params: HttpSearchParams = {}) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(bundlesPresetsQuery, params),
    ...httpReadPages<BundlePreset>(PATH, { ...params, limit: 50 }, ['assets', 'id', 'title']),
    enabled: true,
  });
}

/**
 * The id is part of the key, so each basket is cached by itself.
 */
export function bundlesPresetDetailQuery({ id }: { id: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(bundlesPresetDetailQuery, { id }),
    queryFn: (context) => httpRead<BundlePreset>(context, fillPath(`${PATH}/:id`, { id })),
    enabled: true,
  });
}

/**
 * Both id and range are in the key, so switching the range doesn't overwrite another range's
 * curve.
 */
export function bundlesPresetPerformanceQuery(params: {
  id: string;
  range: BundlePerformanceRange;
}) {
  const { id, range } = params;
  return queryConfigMake({
    queryKey: queryKeyMake(bundlesPresetPerformanceQuery, { id, range }),
    queryFn: async (context): Promise<BundlePresetPerformance> => {
      const path = fillPath(`${PATH}/:id/performance`, { id });
      // Only `rate` is asked for as a required field; `timestamp` may be absent.
      const points = recordsWhole(
        await httpReadList<BundlePerformancePoint>(context, path, { range }),
        ['rate'],
      );
      // Id and range travel with the points, so whoever shows a curve can tell which basket and
      // period it belongs to.
      return { points, presetId: id, range };
    },
    enabled: true,
  });
}
