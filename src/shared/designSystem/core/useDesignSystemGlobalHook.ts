import { useEffect } from 'react';
import { rootBackgroundSet } from '#/platform/rootBackground';
import { useTheme } from './style/StyleScope';

/** What the design system does for the whole life of the app. */
export function useDesignSystemGlobalHook(): void {
  const { bg } = useTheme().color;
  useEffect(() => rootBackgroundSet(bg), [bg]);
}
