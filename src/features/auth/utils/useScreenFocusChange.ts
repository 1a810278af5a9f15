import { useEffect } from 'react';
import { useInactiveEffectEager } from '#/features/security/utils/useInactiveEffectEager';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { DURATION_SECOND } from '#/shared/time/duration';

const AWAY_TIME = 10 * DURATION_SECOND;

/**
 * Runs the callback when another screen covers the calling one and when the user comes back to the
 * app after a while. What it returns runs when the screen is in view again.
 */
// biome-ignore lint/suspicious/noConfusingVoidType: like the callback of an effect.
export function useScreenFocusChange(callback: () => void | (() => void)): void {
  const isLazy = useIsLazy();
  useEffect(() => (isLazy ? callback() : undefined), [isLazy, callback]);
  useInactiveEffectEager(AWAY_TIME, callback);
}
