import { appStateSubscribe } from './appState';
import { deviceUniqueId } from './deviceId';

export type AttributionConfig = { devKey: string; url: string };

type DeepLinkListener<DeepLink> = (deepLink: DeepLink) => void;

/**
 * The attribution service's client. Whenever the app comes to the front, or learns something new
 * about the user, it tells the service, which may answer with the link that brought the user here.
 */
export function attributionMake<DeepLink>() {
  const facts: Record<string, unknown> = {};
  const readyListeners = new Set<() => void>();
  let deepLinkListener: DeepLinkListener<DeepLink> = () => {};
  let config: AttributionConfig | undefined;

  async function tell(): Promise<void> {
    if (!config) return;
    const response = await fetch(config.url, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ devKey: config.devKey, ...facts }),
    });
    const { deepLink } = (await response.json()) as { deepLink?: DeepLink };
    if (deepLink) deepLinkListener(deepLink);
  }

  function factSet(name: string, value: unknown): Promise<void> {
    facts[name] = value;
    return tell();
  }

  return {
    deepLinkListen: (listener: DeepLinkListener<DeepLink>) => {
      deepLinkListener = listener;
    },
    /** Domains whose links belong to the service. */
    linkDomainsSet: (domains: string[]) => {
      facts.linkDomains = domains;
    },
    init: async (next: AttributionConfig) => {
      facts.deviceId = await deviceUniqueId();
      config = next;
      appStateSubscribe((state) => {
        if (state === 'active') for (const listener of readyListeners) listener();
      });
    },
    /** Hears each time a session of use may start: now, and on every return to the app. */
    sessionReadyListen: (listener: () => void) => {
      readyListeners.add(listener);
      listener();
    },
    start: tell,
    customerIdSet: (id: string) => factSet('customerId', id),
    uninstallTokenSet: (token: string) => factSet('uninstallToken', token),
    deviceIdGet: deviceUniqueId,
  };
}
