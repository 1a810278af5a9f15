import { appStateSubscribe } from './appState';
import { deviceUniqueId } from './deviceId';
import { pushFramesListen } from './pushStream';

type AttributionConfig = { devKey: string; url: string };

/**
 * The attribution service's client. Whenever the app comes to the front, or learns something new
 * about the user, it tells the service. The links that brought the user here come with the pushes.
 */
export function attributionMake<DeepLink>() {
  const facts: Record<string, unknown> = {};
  const readyListeners = new Set<() => void>();
  let config: AttributionConfig | undefined;

  async function tell(): Promise<void> {
    if (!config) return;
    await fetch(config.url, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ devKey: config.devKey, ...facts }),
    });
  }

  function factSet(name: string, value: unknown): Promise<void> {
    facts[name] = value;
    return tell();
  }

  return {
    deepLinkListen: (listener: (deepLink: DeepLink) => void) => {
      pushFramesListen('attribution', ({ result }) => listener(result as DeepLink));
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
