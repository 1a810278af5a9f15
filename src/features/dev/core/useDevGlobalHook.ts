import { useEffect } from 'react';
import { accessibilityHighlightSet } from '#/platform/accessibilityHighlight';
import { debuggerPluginsConnect } from '#/platform/debuggerPlugins';
import { type NetworkLogEntry, networkLogListen } from '#/platform/networkLog';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { toastErrorShow, useStore } from '#/shared/designSystem';
import { buildIsDevelopment } from '#/shared/env/core/buildInfo';
import { devSettingsStore } from '#/shared/env/store/devSettingsStore';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import { storage } from '#/shared/other/utils/storage/storage';

const STATUS_ERROR = 400;

function failureShow({ method, url, status, error }: NetworkLogEntry): void {
  if (error === undefined && (status ?? 0) < STATUS_ERROR) return;
  toastErrorShow(`${method} ${new URL(url, 'http://app').pathname}: ${error ?? status}`);
}

/** Connects the tools of developers; a release has none. */
export function useDevGlobalHook(navigation: NavigationRef): void {
  const isHighlightOn = useStore(devSettingsStore, (state) => state.accessibilityHighlight);
  const isToastOn = useStore(devSettingsStore, (state) => state.networkToast);

  useEffect(() => {
    if (buildIsDevelopment())
      debuggerPluginsConnect({ navigation, queryClient, storages: { storage } });
  }, [navigation]);

  useEffect(() => {
    if (buildIsDevelopment()) accessibilityHighlightSet(isHighlightOn);
  }, [isHighlightOn]);

  useEffect(
    () => (buildIsDevelopment() && isToastOn ? networkLogListen(failureShow) : undefined),
    [isToastOn],
  );
}
