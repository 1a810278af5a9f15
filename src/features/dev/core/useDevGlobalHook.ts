import { useEffect } from 'react';
import { accessibilityHighlightSet } from '#/platform/accessibilityHighlight';
import { debuggerPluginsConnect } from '#/platform/debuggerPlugins';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { useStore } from '#/shared/designSystem';
import { buildIsDevelopment } from '#/shared/env/core/buildInfo';
import { devSettingsStore } from '#/shared/env/store/devSettingsStore';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import { storage } from '#/shared/other/utils/storage/storage';

/** Connects the tools of developers; a release has none. */
export function useDevGlobalHook(navigation: NavigationRef): void {
  const isHighlightOn = useStore(devSettingsStore, (state) => state.accessibilityHighlight);

  useEffect(() => {
    if (buildIsDevelopment())
      debuggerPluginsConnect({ navigation, queryClient, storages: { storage } });
  }, [navigation]);

  useEffect(() => {
    if (buildIsDevelopment()) accessibilityHighlightSet(isHighlightOn);
  }, [isHighlightOn]);
}
