/*
 * Wires a development build to its tools through three separate effects: the debugger plugins, the
 * accessibility highlight and a toast for failed requests. The last two follow switches in
 * devSettingsStore, so a change takes effect without a restart. In other builds the hook still
 * runs, but its effects do nothing.
 */
import { useEffect } from 'react';
import { accessibilityHighlightSet } from '#/platform/accessibilityHighlight';
import { debuggerPluginsConnect } from '#/platform/debuggerPlugins';
import { type NetworkLogEntry, networkLogListen } from '#/platform/networkLog';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { toastErrorShow, useStore } from '#/shared/designSystem';
import { buildIsDevelopment } from '#/shared/env/core/buildInfo';
import { devSettingsStore } from '#/shared/env/store/devSettingsStore';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import type { RouteTarget } from '#/shared/navigation/core/routes';
import { storage } from '#/shared/other/utils/storage/storage';

const STATUS_ERROR = 400;

function failureShow({ method, url, status, error }: NetworkLogEntry): void {
  // A missing status counts as 0, so an entry with neither a status nor an error is passed over.
  if (error === undefined && (status ?? 0) < STATUS_ERROR) return;
  // The base lets a relative url parse, and pathname leaves out the query: a GET of /a?b=1 with
  // status 404 shows as "GET /a: 404".
  toastErrorShow(`${method} ${new URL(url, 'http://app').pathname}: ${error ?? status}`);
}

/** Connects the tools of developers; a release has none. */
export function useDevGlobalHook(navigation: NavigationRef): void {
  const isHighlightOn = useStore(devSettingsStore, (state) => state.accessibilityHighlight);
  const isToastOn = useStore(devSettingsStore, (state) => state.networkToast);

  useEffect(() => {
    if (!buildIsDevelopment()) return;
    debuggerPluginsConnect({
      navigation,
      queryClient,
      storages: { storage },
      // The cast is needed because name and params arrive separately, and the compiler can't match
      // them to one route.
      navigate: (name, params) => eventBusEmit('navigate', { name, params } as RouteTarget),
      link: (link) => eventBusEmit('deeplink', [link]),
    });
  }, [navigation]);

  useEffect(() => {
    if (buildIsDevelopment()) accessibilityHighlightSet(isHighlightOn);
  }, [isHighlightOn]);

  // What networkLogListen returns serves React as the cleanup, run when the switch changes or the
  // component unmounts.
  useEffect(
    () => (buildIsDevelopment() && isToastOn ? networkLogListen(failureShow) : undefined),
    [isToastOn],
  );
}
