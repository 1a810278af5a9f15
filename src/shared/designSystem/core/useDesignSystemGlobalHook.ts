import { useEffect } from 'react';
import { rootBackgroundSet } from '#/platform/rootBackground';
import { useUIStoreTheme } from '../store/uiStore';
import { useTheme } from './style/StyleScope';

/** What the design system does for the whole life of the app. */
export function useDesignSystemGlobalHook(): void {
  const { bg } = useTheme().color;
  const isChosen = useUIStoreTheme() !== 'system';
  useEffect(() => rootBackgroundSet(bg, isChosen), [bg, isChosen]);
}
