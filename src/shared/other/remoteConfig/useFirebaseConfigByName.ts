import type { UseQueryResult } from '@tanstack/react-query';
import { useStore } from 'zustand';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { useQuery } from '#/shared/api/core/query/useQuery';
import type { EnvFirebaseProject } from '#/shared/env/core/EnvServer';
import { devSettingsStore } from '#/shared/env/store/devSettingsStore';
import { envFirebase, envFirebaseProject } from '#/shared/env/utils/envServices';
import { firebaseAppForProject } from './firebaseAppForProject';

/** Every value of a project's remote configuration, as JSON texts; an empty one isn't set. */
type FirebaseConfig = Record<string, string>;

async function configFetch(project: EnvFirebaseProject): Promise<FirebaseConfig> {
  const service = envFirebase();
  if (!service.apiKey) return {};
  // Dozens of screens read a value, and each would bring a copy.
  const { remoteConfigFetch } = await import('#/platform/remoteConfig');
  return remoteConfigFetch(firebaseAppForProject(project), service);
}

function firebaseConfigQuery({ project }: { project: EnvFirebaseProject }) {
  return queryConfigMake({
    queryKey: queryKeyMake(firebaseConfigQuery, { project }),
    queryFn: () => configFetch(project),
    enabled: true,
    meta: { persist: true, sessionStable: true },
  });
}

/** Follows the server that the developer settings choose. */
function useEnvFirebaseProject(): EnvFirebaseProject {
  return useStore(devSettingsStore, envFirebaseProject);
}

function valueRead<Value, Selected>(
  text: string | undefined,
  select: ((value: Value) => Selected) | undefined,
): Selected | null {
  if (!text) return null;
  try {
    const value = JSON.parse(text) as Value;
    return select ? select(value) : (value as unknown as Selected);
  } catch {
    return null;
  }
}

/** One value of the remote configuration; null when it isn't set or can't be read. */
export function useFirebaseConfigByName<Value, Selected = Value>(
  name: string,
  { select }: { select?: (value: Value) => Selected } = {},
): UseQueryResult<Selected | null, Error> {
  const project = useEnvFirebaseProject();
  return useQuery(firebaseConfigQuery({ project }), {
    select: (config: FirebaseConfig) => valueRead(config[name], select),
  });
}
