/*
 * Joins three signals into one boolean: the focus of the enclosing navigation screen, the lazy
 * flag and the PIN context.
 */
import { NavigationContext } from '@react-navigation/native';
import { use, useCallback, useSyncExternalStore } from 'react';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { PinActiveContext } from '../../core/PinActiveContext';

/** True while the screen's wishes count: it is in front, and not behind the PIN lock. */
export function useSystemBarsIsActive(): boolean {
  const navigation = use(NavigationContext);
  // Stays the same function while `navigation` does; a new one on each render would make
  // `useSyncExternalStore` subscribe anew each time.
  const subscribe = useCallback(
    (listener: () => void) => {
      const focus = navigation?.addListener('focus', listener);
      const blur = navigation?.addListener('blur', listener);
      return () => {
        focus?.();
        blur?.();
      };
    },
    [navigation],
  );
  // Outside a navigator there is nothing to ask, so the caller counts as focused.
  const isFocused = useSyncExternalStore(subscribe, () => navigation?.isFocused() ?? true);
  const isLazy = useIsLazy();
  const isPinActive = use(PinActiveContext);
  return isFocused && !isLazy && !isPinActive;
}
