/*
 * Describes the query that loads all remote configuration values of one project, to be run by
 * whoever passes it to a query hook.
 */
import { remoteConfigFetch } from '#/platform/firebaseApps';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { EnvFirebaseProject } from '#/shared/env/core/EnvServer';
import { envRemoteConfig } from '#/shared/env/utils/envServices';
import { firebaseAppForProject } from './firebaseAppForProject';

/** Every value of a project's remote configuration, as JSON texts; an empty one isn't set. */
export type FirebaseConfig = Record<string, string>;

async function configFetch(project: EnvFirebaseProject): Promise<FirebaseConfig> {
  const service = envRemoteConfig();
  // Without a service the answer is an empty record, so the query succeeds and each value reads as
  // not set.
  return service ? remoteConfigFetch(await firebaseAppForProject(project), service.url) : {};
}

export function firebaseConfigQuery({ project }: { project: EnvFirebaseProject }) {
  return queryConfigMake({
    queryKey: queryKeyMake(firebaseConfigQuery, { project }),
    // Fetches for the same `project` that is in the key; if they differed, one project's values
    // would be kept under another.
    queryFn: () => configFetch(project),
    enabled: true,
    meta: { persist: true, sessionStable: true },
  });
}
