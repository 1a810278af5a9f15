import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { fanOut } from './fanOut';

let loaded: typeof import('./featureHooks') | undefined;

export const FeatureHooks = lazyPart(async () => {
  loaded = await import('./featureHooks');
  return loaded.FeatureHooks;
});

/** At once, except for a session that ends before the features' hooks have come. */
export async function featuresNotifySessionEnd(session: ApiSessionNotice): Promise<void> {
  if (!loaded) await FeatureHooks.preload();
  if (loaded) await fanOut(loaded.featureEndSteps, session);
}
