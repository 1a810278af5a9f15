import { appStateSubscribe } from './appState';
import { networkFetch } from './networkFetch';
import { randomId } from './randomId';
import { siteStorage } from './siteStorage';

type Properties = Record<string, unknown>;

type ProductAnalyticsConfig = {
  key: string;
  /** Events go to `<url>/batch`, flags come from `<url>/flags`. */
  url: string;
  /** The signed-in user to start with; without one the installation is anonymous. */
  identity?: string;
};

type ProductAnalytics = {
  capture: (name: string, properties: Properties | null) => void;
  /** Adds properties to every later event. */
  register: (properties: Properties) => void;
  unregister: (property: string) => void;
  /** Forgets the user and the registered properties, and starts as somebody new. */
  reset: () => void;
  flagGet: (key: string) => unknown;
  flagsAreLoaded: () => boolean;
  /** Hears whenever flags arrived. Returns the function that ends the subscription. */
  flagsSubscribe: (listener: () => void) => () => void;
};

const IDENTITY_KEY = 'analytics/anonymous';
const SESSION_KEY = 'analytics/session';
/** Events wait this long for others to share a request. */
const BATCH_TIME = 5000;

export function productAnalyticsMake(config: ProductAnalyticsConfig): ProductAnalytics {
  const listeners = new Set<() => void>();
  let identity = config.identity ?? stored(IDENTITY_KEY);
  let isIdentified = config.identity !== undefined;
  let registered: Properties = {};
  let flags: Record<string, unknown> | null = null;
  let batch: object[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;

  /** Nothing that its user waits for: it must not hold a connection for ever. */
  function ask(path: string, init: RequestInit) {
    const headers = { 'Content-Type': 'application/json' };
    return networkFetch(`${config.url}/${path}`, { method: 'POST', headers, ...init }, true);
  }

  function send() {
    clearTimeout(timer);
    timer = undefined;
    if (batch.length === 0) return;
    const body = JSON.stringify({ key: config.key, events: batch });
    batch = [];
    // Outlives the page; analytics that can't be delivered are lost.
    ask('batch', { body, keepalive: true }).catch(() => {});
  }

  async function flagsLoad() {
    const owner = identity;
    const response = await ask('flags', { body: JSON.stringify({ key: config.key, identity }) });
    if (!response.ok || owner !== identity) return;
    ({ featureFlags: flags } = await response.json());
    for (const listener of [...listeners]) listener();
  }

  appStateSubscribe((state) => {
    if (state === 'background') send();
  });
  flagsLoad().catch(() => {});

  return {
    capture: (name, properties) => {
      batch.push({
        name,
        identity,
        isIdentified,
        session: stored(SESSION_KEY),
        time: Date.now(),
        properties: { ...registered, ...properties },
      });
      timer ??= setTimeout(send, BATCH_TIME);
    },
    register: (properties) => {
      registered = { ...registered, ...properties };
    },
    unregister: (property) => {
      const { [property]: _, ...others } = registered;
      registered = others;
    },
    reset: () => {
      siteStorage.remove(IDENTITY_KEY);
      siteStorage.remove(SESSION_KEY);
      identity = stored(IDENTITY_KEY);
      isIdentified = false;
      registered = {};
      flagsLoad().catch(() => {});
    },
    flagGet: (key) => (flags && Object.hasOwn(flags, key) ? flags[key] : undefined),
    flagsAreLoaded: () => flags !== null,
    flagsSubscribe: (listener) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}

/** A random identifier that survives restarts. */
function stored(key: string): string {
  const known = siteStorage.get(key);
  if (known) return known;
  const id = randomId();
  siteStorage.set(key, id);
  return id;
}
