import { envServer } from '#/shared/env/utils/envServer';

/** Address of a path of the update server. */
export function codePushResolveServerUrl(path: string): URL {
  return new URL(`${envServer().updateServer}/v0.1/public/codepush${path}`);
}
