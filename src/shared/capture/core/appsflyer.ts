/*
 * Starts the attribution service once, loads its script after the first screen, and passes on the
 * customer, the installation's identifier and the link that opened the app. Callers may come
 * before or after the start, because the latest customer and a link that nobody has heard yet are
 * kept in module variables. `readiness` settles whether the script loads, fails or is not
 * configured, so a wait for the identifier does not hang on it.
 */
import {
  attributionCustomerSet,
  attributionDeviceId,
  attributionPrepare,
} from '#/platform/attribution';
import { launchAddress } from '#/platform/launchLink';
import { envAppsflyer } from '#/shared/env/utils/envServices';
import { firstScreen } from '#/shared/navigation/core/firstScreen';
import { noop } from '#/shared/other/core/noop';
import { promiseMake } from '#/shared/other/core/promiseMake';
import { sleep } from '#/shared/other/core/sleep';
import { DURATION_SECOND } from '#/shared/time/duration';

type AppsflyerDeepLinkData = {
  deep_link_value?: string;
  campaign?: string;
  media_source?: string;
  af_xp?: string;
  is_deferred?: boolean;
};

export type AppsflyerDeepLink = {
  status: 'FOUND' | 'NOT_FOUND' | 'ERROR';
  deepLink?: AppsflyerDeepLinkData;
};

type AppsflyerDeepLinkListener = (result: AppsflyerDeepLink) => void;

// None of the attribution service's failures concerns the app.

const READY_TIME = 3 * DURATION_SECOND;

const listeners = new Set<AppsflyerDeepLinkListener>();
const readiness = promiseMake();
let isStarted = false;
let customerId: string | undefined;
let pendingDeepLink: AppsflyerDeepLink | undefined;

export function appsflyerInit(): void {
  if (isStarted) return;
  isStarted = true;
  const { key, script } = envAppsflyer();
  // Without a key nothing is loaded and no link is read; resolving here spares `appsflyerGetUid`
  // its full wait.
  if (!key) {
    readiness.resolve();
    return;
  }
  const load = attributionPrepare(key, script);
  // A session may have started before this point, so its customer is told again now that the
  // service is prepared.
  if (customerId !== undefined) attributionCustomerSet(customerId);
  // `finally` comes after `catch`, so a failed load also ends the wait for the identifier.
  firstScreen.then(load).catch(noop).finally(readiness.resolve);
  const deepLink = deepLinkRead(launchAddress());
  if (deepLink) deepLinkDispatch({ status: 'FOUND', deepLink });
}

/** What a link of the service has left in the address that opened the app. */
function deepLinkRead(address: string): AppsflyerDeepLinkData | undefined {
  const { searchParams } = new URL(address);
  const read = (name: string) => searchParams.get(name) ?? undefined;
  const [deep_link_value, media_source] = [read('deep_link_value'), read('pid')];
  // A campaign or `af_xp` alone does not make a link of the service; a target or a media source
  // has to be there.
  if (!deep_link_value && !media_source) return undefined;
  return { deep_link_value, media_source, campaign: read('c'), af_xp: read('af_xp') };
}

function deepLinkDispatch(result: AppsflyerDeepLink): void {
  // Only one link is kept: a later one that also finds no listener replaces it.
  if (listeners.size === 0) pendingDeepLink = result;
  // The copy lets a listener unsubscribe, or add another, while the loop runs.
  for (const listener of [...listeners]) listener(result);
}

/** Hears of links that brought the user here; of one that came too early, at once. */
export function appsflyerDeepLinkSubscribe(listener: AppsflyerDeepLinkListener): () => void {
  listeners.add(listener);
  const pending = pendingDeepLink;
  // Cleared before the listener runs, so the link is given out once even if that listener
  // subscribes another or throws.
  pendingDeepLink = undefined;
  if (pending) listener(pending);
  return () => {
    listeners.delete(listener);
  };
}

export function appsflyerSessionStart(id: string): void {
  customerIdChange(id);
}

export function appsflyerSessionEnd(): void {
  customerIdChange('');
}

function customerIdChange(id: string): void {
  customerId = id;
  attributionCustomerSet(id);
}

/** The service's identifier of this installation, if it gives one soon enough. */
export async function appsflyerGetUid(): Promise<string | undefined> {
  const known = attributionDeviceId();
  // Waits for the load or three seconds, whichever ends first, and then asks for the identifier
  // again.
  if (!known) await Promise.race([readiness.value, sleep(READY_TIME)]);
  return known ?? attributionDeviceId();
}
