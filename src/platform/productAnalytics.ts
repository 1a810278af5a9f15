// Product events and feature flags, in the form that PostHog takes.
import { appStateSubscribe } from './appState';
import { networkFetch } from './networkFetch';
import { randomId } from './randomId';
import { siteStorage } from './siteStorage';

type Properties = Record<string, unknown>;

/** With a variant it isn't just on or off. */
type Flag = { enabled: boolean; variant?: string | null };

type ProductAnalyticsConfig = {
  key: string;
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
/** The service counts a session by these, and wants none to last longer than a day. */
const SESSION_PAUSE_MOST = 30 * 60_000;
const SESSION_MOST = 24 * 3_600_000;
/** Events wait this long for others to share a request. */
const BATCH_TIME = 5000;

export function productAnalyticsMake(config: ProductAnalyticsConfig): ProductAnalytics {
  const listeners = new Set<() => void>();
  let identity = config.identity ?? stored(IDENTITY_KEY);
  let isIdentified = config.identity !== undefined;
  let registered: Properties = {};
  let flags: Record<string, Flag> | null = null;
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
    const body = JSON.stringify({
      api_key: config.key,
      sent_at: new Date().toISOString(),
      batch,
    });
    batch = [];
    // Outlives the page; analytics that can't be delivered are lost.
    ask('batch/', { body, keepalive: true }).catch(() => {});
  }

  async function flagsLoad() {
    const owner = identity;
    const body = JSON.stringify({ token: config.key, distinct_id: identity });
    const response = await ask('flags/?v=2', { body });
    const answer = response.ok ? await response.json() : null;
    if (!answer?.flags || owner !== identity) return;
    ({ flags } = answer);
    for (const listener of [...listeners]) listener();
  }

  appStateSubscribe((state) => {
    if (state === 'background') send();
  });
  flagsLoad().catch(() => {});

  return {
    capture: (name, properties) => {
      batch.push({
        event: name,
        distinct_id: identity,
        uuid: randomId(),
        timestamp: new Date().toISOString(),
        properties: {
          ...registered,
          ...properties,
          $session_id: sessionId(),
          $process_person_profile: isIdentified,
        },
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
    flagGet: (key) => {
      const flag = flags && Object.hasOwn(flags, key) ? flags[key] : undefined;
      return flag?.variant ?? flag?.enabled;
    },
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

/** Goes on after a restart. It is a UUID of version 7, which begins with the time that it was made. */
function sessionId(): string {
  const now = Date.now();
  const [known = '', usedAt = 0] = siteStorage.get(SESSION_KEY)?.split(' ') ?? [];
  const startedAt = Number.parseInt(known.replace('-', '').slice(0, 12), 16);
  const isOver = now - Number(usedAt) > SESSION_PAUSE_MOST || !(now - startedAt < SESSION_MOST);
  const id = isOver ? timedIdMake(now) : known;
  siteStorage.set(SESSION_KEY, `${id} ${now}`);
  return id;
}

function timedIdMake(time: number): string {
  const digits = time.toString(16).padStart(12, '0');
  return `${digits.slice(0, 8)}-${digits.slice(8)}-7${randomId().slice(15)}`;
}
