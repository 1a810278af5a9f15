/*
 * Makes the product analytics client on first use and keeps it for later calls. The session is
 * read only at that moment, so a session that starts later doesn't change the identity given here.
 */
import { productAnalyticsMake } from '#/platform/productAnalytics';
import { apiSession } from '#/shared/api/core/session/apiSession';
import { envPosthog } from '#/shared/env/utils/envServices';
import { captureIdFromSession } from './captureIdFromSession';

function postHogMake() {
  const config = envPosthog();
  if (!config.key) return undefined;
  const session = apiSession();
  const identity = session ? captureIdFromSession(session) : undefined;
  return productAnalyticsMake({ ...config, identity });
}

/**
 * Null means not tried yet; undefined means tried without a key, and isn't tried again.
 */
let client: ReturnType<typeof postHogMake> | null = null;

/** The product analytics client, or nothing when the environment has none. */
export function postHog(): ReturnType<typeof postHogMake> {
  if (client === null) client = postHogMake();
  return client;
}
