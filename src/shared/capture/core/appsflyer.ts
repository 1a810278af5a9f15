import { attributionMake } from '#/platform/attribution';
import { envAppsflyer } from '#/shared/env/utils/envServices';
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

// The attribution service's client may be told things before it is ready. They are kept here, and
// it hears of them then. None of its failures concerns the app.

const READY_TIME = 3 * DURATION_SECOND;
const LINK_DOMAINS = ['go.korvex.com'];

const sdk = attributionMake<AppsflyerDeepLink>();
const listeners = new Set<AppsflyerDeepLinkListener>();
const readiness = promiseMake();
let isStarted = false;
let isReady = false;
let customerId: string | undefined;
let uninstallToken: string | undefined;
let deviceId: string | undefined;
let pendingDeepLink: AppsflyerDeepLink | undefined;

export function appsflyerInit(): void {
  if (isStarted) return;
  isStarted = true;
  const config = envAppsflyer();
  if (!config) {
    readiness.resolve();
    return;
  }
  sdk.deepLinkListen(deepLinkDispatch);
  sdk.linkDomainsSet(LINK_DOMAINS);
  start(config).catch(noop).finally(readiness.resolve);
  sdk.sessionReadyListen(() => sdk.start().catch(noop));
}

async function start(config: { devKey: string; url: string }): Promise<void> {
  await sdk.init(config);
  isReady = true;
  if (customerId !== undefined) sdk.customerIdSet(customerId).catch(noop);
  if (uninstallToken) sdk.uninstallTokenSet(uninstallToken).catch(noop);
  deviceId = await sdk.deviceIdGet();
}

function deepLinkDispatch(result: AppsflyerDeepLink): void {
  if (listeners.size === 0) pendingDeepLink = result;
  for (const listener of [...listeners]) listener(result);
}

/** Hears of links that brought the user here; of one that came too early, at once. */
export function appsflyerDeepLinkSubscribe(listener: AppsflyerDeepLinkListener): () => void {
  listeners.add(listener);
  const pending = pendingDeepLink;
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
  if (isReady) sdk.customerIdSet(id).catch(noop);
}

/** Lets the service notice when the app is gone from the phone. */
export function appsflyerUpdateUninstallToken(token: string | null | undefined): void {
  if (!token) return;
  uninstallToken = token;
  if (isReady) sdk.uninstallTokenSet(token).catch(noop);
}

/** The service's identifier of this installation, if it gives one soon enough. */
export async function appsflyerGetUid(): Promise<string | undefined> {
  await Promise.race([readiness.value, sleep(READY_TIME)]);
  return deviceId;
}
