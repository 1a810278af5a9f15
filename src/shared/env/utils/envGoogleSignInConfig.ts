import type { EnvGoogleSignIn } from '#/shared/env/core/EnvServer';
import { envConfig } from '#/shared/env/core/envConfigRaw';
import { envRegion } from './envRegion';
import { envServer } from './envServer';

/** The sign-in client of the server and region in force, or nothing where there is none. */
export function envGoogleSignInConfig(): (EnvGoogleSignIn & { plistPath: string }) | undefined {
  const { googleSignIn } = envConfig();
  const plistPath = envRegion().googleServicePlistPath;
  if (!googleSignIn || !plistPath) return undefined;

  const server = envServer();
  const candidates = 'webClientId' in googleSignIn ? [googleSignIn] : googleSignIn;
  const client =
    server.googleSignIn ??
    candidates.find((candidate) => 'id' in candidate && candidate.id === server.firebase) ??
    candidates[0];
  return client && { ...client, plistPath };
}
