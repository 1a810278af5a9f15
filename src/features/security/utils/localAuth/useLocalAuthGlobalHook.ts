import { useEffect } from 'react';
import { appStateSubscribe } from '#/platform/appState';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { localAuthBiometryQuery } from './localAuthBiometryQuery';

/** Looks again which biometric kinds there are when the user comes back, perhaps from the settings. */
export function useLocalAuthGlobalHook(): void {
  useEffect(
    () =>
      appStateSubscribe((status) => {
        if (status === 'active') void queryInvalidate(localAuthBiometryQuery());
      }),
    [],
  );
}
