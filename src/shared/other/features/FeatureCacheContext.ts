import { createContext } from 'react';
import type { FeatureMap } from './FeatureMap';

/** One record for all readers, so that an absent map never looks like a changed one. */
export const FEATURES_NONE: FeatureMap = {};

export const FeatureCacheContext = createContext<FeatureMap>(FEATURES_NONE);
