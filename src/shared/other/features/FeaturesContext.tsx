/*
 * Hands the feature statuses from the general store down through a context.
 */
import type { PropsWithChildren } from 'react';
import { useStore } from 'zustand';
import { generalStore } from '#/shared/other/store/generalStore';
import { FEATURES_NONE, FeatureCacheContext } from './FeatureCacheContext';

/** Publishes the feature statuses to everything below it. */
export function FeaturesContext({ children }: PropsWithChildren) {
  // The shared constant keeps the context value identical between renders; a new `{}` would render
  // its readers again.
  const features = useStore(generalStore, (state) => state.features) ?? FEATURES_NONE;
  return <FeatureCacheContext value={features}>{children}</FeatureCacheContext>;
}
