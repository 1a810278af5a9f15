import {
  type FirebaseApp,
  firebaseAppDefault,
  firebaseAppFind,
  firebaseAppInitialize,
} from '#/platform/firebaseApps';
import type { EnvFirebaseProject } from '#/shared/env/core/EnvServer';
import { envBundleId, envFirebaseProjectConfig } from '#/shared/env/utils/envServices';

const initializations = new Map<EnvFirebaseProject, Promise<FirebaseApp>>();

/** The built-in app, or another one where the developer settings chose another project. */
export async function firebaseAppForProject(project: EnvFirebaseProject): Promise<FirebaseApp> {
  const appDefault = firebaseAppDefault();
  const config = envFirebaseProjectConfig(project);
  if (!config || config.projectId === appDefault.options.projectId) return appDefault;

  const known = initializations.get(project) ?? firebaseAppFind(config.id);
  if (known) return known;

  const own = config.apps.find(({ bundleId }) => bundleId === envBundleId());
  if (!own) return appDefault;

  const { id, messagingSenderId, projectId, storageBucket } = config;
  const { apiKey, appId } = own;
  const initialization = firebaseAppInitialize(
    { apiKey, appId, databaseURL: '', messagingSenderId, projectId, storageBucket },
    id,
  ).catch((error) => {
    // What failed once may succeed later.
    initializations.delete(project);
    throw error;
  });
  initializations.set(project, initialization);
  return initialization;
}
