import { useEffect } from 'react';
import type { AppUpdate } from '#/shared/env/core/AppUpdate';
import {
  envVersionGet,
  envVersionGetPrevious,
  envVersionShouldNotify,
} from '#/shared/env/core/envVersion';
import { useTrackingRef } from '#/shared/other/core/useTrackingRef';

/** Announces an app update, once for each router that mounts in the launch after it. */
export function useEnvGlobalHook(onUpdate: (update: AppUpdate) => void): void {
  const latest = useTrackingRef(onUpdate);
  useEffect(() => {
    if (envVersionShouldNotify()) {
      latest.current({ version: envVersionGet(), versionPrevious: envVersionGetPrevious() });
    }
  }, [latest]);
}
