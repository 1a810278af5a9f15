import { useEffect, useState } from 'react';
import { type NetworkLogEntry, networkLogListen } from '#/platform/networkLog';
import { toastErrorShow, useStore } from '#/shared/designSystem';
import { buildIsDevelopment } from '#/shared/env/core/buildInfo';
import { devSettingsStore } from '#/shared/env/store/devSettingsStore';
import { devFetchTransportApply } from './devFetchTransportApply';

const STATUS_ERROR = 400;

function failureShow({ method, url, status, error }: NetworkLogEntry): void {
  if (error === undefined && (status ?? 0) < STATUS_ERROR) return;
  toastErrorShow(`${method} ${new URL(url, 'http://app').pathname}: ${error ?? status}`);
}

/** In development builds requests are recorded from the first one on. */
export function useDevGlobalHookBeforeInit(): void {
  useState(() => buildIsDevelopment() && devFetchTransportApply(true));
  const isToastOn = useStore(devSettingsStore, (state) => state.networkToast);

  useEffect(
    () => (buildIsDevelopment() && isToastOn ? networkLogListen(failureShow) : undefined),
    [isToastOn],
  );
}
