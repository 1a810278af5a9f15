import { useStore } from 'zustand';
import type { EnvFirebaseProject } from '#/shared/env/core/EnvServer';
import { devSettingsStore } from '#/shared/env/store/devSettingsStore';
import { envFirebaseProject } from '#/shared/env/utils/envServices';

/** Follows the server that the developer settings choose. */
export function useEnvFirebaseProject(): EnvFirebaseProject {
  return useStore(devSettingsStore, envFirebaseProject);
}
