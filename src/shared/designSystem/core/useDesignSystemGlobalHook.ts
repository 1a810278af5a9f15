import { useEffect } from 'react';
import { Appearance } from 'react-native';
import { rootBackgroundSet } from '#/platform/rootBackground';
import { screensUnfreeze } from '#/shared/navigation/core/screensUnfreeze';
import { uiStore } from '../store/uiStore';
import { useTheme } from './style/StyleScope';

/** Time for the screens behind the front one to take on the new theme. */
const UNFREEZE_DURATION = 1000;

/** What the design system does for the whole life of the app. */
export function useDesignSystemGlobalHook(): void {
  const { bg } = useTheme().color;
  useEffect(() => rootBackgroundSet(bg), [bg]);

  useEffect(() => {
    const subscription = Appearance.addChangeListener(() => {
      if (uiStore.getState().theme === 'system') {
        void screensUnfreeze(UNFREEZE_DURATION);
      }
    });
    return () => subscription.remove();
  }, []);
}
