/*
 * Gives a component the flag's current value and renders it again when a notified change flips
 * that boolean.
 */
import { useSyncExternalStore } from 'react';
import {
  type CaptureFeatureFlag,
  captureFeatureFlagIsEnabled,
  captureFeatureFlagsSubscribe,
} from './captureFeatureFlag';

export function useCaptureFeatureFlag(key: CaptureFeatureFlag): boolean {
  return useSyncExternalStore(captureFeatureFlagsSubscribe, () => captureFeatureFlagIsEnabled(key));
}
