/*
 * Ties a switch to the override of one feature flag in captureStore.
 */
import type { CaptureFeatureFlag } from '#/shared/capture/core/captureFeatureFlag';
import { captureStore } from '#/shared/capture/core/captureStore';
import { RowToggle, useStore } from '#/shared/designSystem';

/** Holds a remote feature flag on or off. */
export function DevFeatureFlagRow({ flag }: { flag: CaptureFeatureFlag }) {
  // Without an override the switch shows off, whatever the remote value is. The first press stores
  // true, the next one false.
  const isOn = useStore(captureStore, (state) => state.featureFlagOverrides[flag] ?? false);
  const { featureFlagOverrideSet } = useStore(captureStore, (state) => state.actions);
  return (
    <RowToggle
      onValueChange={(value) => featureFlagOverrideSet(flag, value)}
      testID={`FeatureFlag/${flag}`}
      title={flag}
      value={isOn}
    />
  );
}
