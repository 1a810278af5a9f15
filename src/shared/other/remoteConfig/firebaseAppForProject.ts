/*
 * Picks the Firebase app whose credentials fit a project, falling back to the one the build was
 * configured with.
 */
import type { FirebaseApp } from '#/platform/remoteConfig';
import type { EnvFirebaseProject } from '#/shared/env/core/EnvServer';
import { envBundleId, envFirebase, envFirebaseProjectConfig } from '#/shared/env/utils/envServices';

/** The build's own app, or another one where the developer settings chose another project. */
export function firebaseAppForProject(project: EnvFirebaseProject): FirebaseApp {
  const { apiKey, appId, messagingSenderId, projectId } = envFirebase();
  const own = { name: '[DEFAULT]', options: { apiKey, appId, messagingSenderId, projectId } };
  const config = envFirebaseProjectConfig(project);
  const app = config?.apps.find(({ bundleId }) => bundleId === envBundleId());
  // The build's own app also serves when the project has no configuration, has no app for this
  // bundle id, or is the build's own project, which then needs no second app.
  if (!config || !app || config.projectId === projectId) return own;
  return {
    name: config.id,
    options: {
      apiKey: app.apiKey,
      appId: app.appId,
      messagingSenderId: config.messagingSenderId,
      projectId: config.projectId,
    },
  };
}
