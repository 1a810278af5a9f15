import type { EnumValue } from '#/shared/other/core/EnumValue';
import { captureStore } from './captureStore';
import { postHog } from './postHog';

export const CaptureFeatureFlag = {
  EarnFixedAdvancedSettings: 'crypto-lending-fixed-advanced-settings-test',
  TradeOnboardingColour: 'trade-terminal-onboarding-colour-test',
} as const;
export type CaptureFeatureFlag = EnumValue<typeof CaptureFeatureFlag>;

/** A local override wins; otherwise the remote flag must be exactly true. */
export function captureFeatureFlagIsEnabled(key: CaptureFeatureFlag): boolean {
  return captureStore.getState().featureFlagOverrides[key] ?? postHog()?.flagGet(key) === true;
}

function captureFeatureFlagsAreLoaded(): boolean {
  return postHog()?.flagsAreLoaded() ?? false;
}

/** Hears of every change that may switch a flag. */
export function captureFeatureFlagsSubscribe(listener: () => void): () => void {
  const endOverrides = captureStore.subscribe((state, previous) => {
    if (state.featureFlagOverrides !== previous.featureFlagOverrides) listener();
  });
  const endFlags = postHog()?.flagsSubscribe(listener);
  return () => {
    endOverrides();
    endFlags?.();
  };
}

/** Resolves when the flags are known, at the latest after `timeout` milliseconds. */
export async function captureFeatureFlagsWaitLoaded(timeout: number): Promise<void> {
  if (!postHog() || captureFeatureFlagsAreLoaded()) return;
  await new Promise<void>((resolve) => {
    const end = () => {
      clearTimeout(timer);
      unsubscribe();
      resolve();
    };
    const timer = setTimeout(end, timeout);
    const unsubscribe = captureFeatureFlagsSubscribe(end);
  });
}
