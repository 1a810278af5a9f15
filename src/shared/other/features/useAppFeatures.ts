import { use } from 'react';
import { FeatureCacheContext } from './FeatureCacheContext';
import type { FeatureMap } from './FeatureMap';

/** The current feature statuses; empty until the settings have arrived. */
export function useAppFeatures(): FeatureMap {
  return use(FeatureCacheContext);
}
