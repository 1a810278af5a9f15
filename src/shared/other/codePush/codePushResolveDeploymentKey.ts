/*
 * Picks the deployment key, a developer's setting before the region's own, and throws when both
 * are undefined.
 */
import { devSettingsStore } from '#/shared/env/store/devSettingsStore';
import { envRegion } from '#/shared/env/utils/envRegion';

/** Names the series of packages that this app follows. */
export function codePushResolveDeploymentKey(): string {
  const { codePushDeploymentKey } = devSettingsStore.getState();
  // A setting of null counts as unset too.
  const key = codePushDeploymentKey ?? envRegion().codePush.key?.android;
  if (key === undefined) throw new Error('[CodePush] calling updateFetch requires deploymentKey');
  return key;
}
