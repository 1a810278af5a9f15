import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { fanOut } from './fanOut';

let loaded: typeof import('./featureHooks') | undefined;

export const FeatureHooks = lazyPart(async () => {
  loaded = await import('./featureHooks');
  return loaded.FeatureHooks;
});

/** At once, except for a session that ends before the features' hooks have come. */
export function featuresNotifySessionEnd(session: ApiSessionNotice): void {
  if (loaded) fanOut(loaded.featureEndSteps, session);
  else void FeatureHooks.preload().then(() => featuresNotifySessionEnd(session));
}
