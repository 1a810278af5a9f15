import { appStateGet, appStateSubscribe } from './appState';
import { networkFetch } from './networkFetch';
import type { PushMessage } from './push';
import { siteStorage } from './siteStorage';

// The browser's form of push messaging: a stream of events from the push service. It brings what a
// phone's system would hand to the app: messages, taps, launch actions and attribution links.

export type PushFrames = {
  message: { message: PushMessage; isBackground?: boolean };
  tap: { message: PushMessage };
  launch: { params: Record<string, string> };
  attribution: { result: unknown };
};

type Kind = keyof PushFrames;

type PushService = {
  url: string;
  /** The service also says what started the app. Asking takes a while, so only for tests. */
  isAskedForStart?: boolean;
};

const TOKEN_KEY = 'push/token';
const RETRY_TIME_MIN = 5000;
const RETRY_TIME_MAX = 60_000;

const frameListeners = new Map<Kind, Set<(frame: never) => void>>();
const tokenListeners = new Set<(token: string) => void>();
let service: PushService | undefined;
let registering: Promise<string> | undefined;
let stream: EventSource | undefined;
let isConnecting = false;
/** Of this window's requests to listen, only the latest counts. */
let claim = 0;
let isListening = false;
/** Tells whichever other window is in front. Browsers without it have no locks either. */
let windows: BroadcastChannel | undefined;
let retryTime = RETRY_TIME_MIN;

export function pushFramesListen<K extends Kind>(
  kind: K,
  listener: (frame: PushFrames[K]) => void,
): () => void {
  const listeners = frameListeners.get(kind) ?? new Set();
  frameListeners.set(kind, listeners.add(listener));
  return () => listeners.delete(listener);
}

export function pushTokenListen(listener: (token: string) => void): () => void {
  tokenListeners.add(listener);
  return () => tokenListeners.delete(listener);
}

/** Without a service there are no messages. */
export function pushServiceSet(next: PushService | undefined): void {
  service = next;
}

/** Starts the delivery of messages, unless it runs. */
export function pushConnect(): void {
  if (!service || isConnecting) return;
  isConnecting = true;
  if ('BroadcastChannel' in globalThis) {
    windows = new BroadcastChannel('push');
    windows.onmessage = ({ data }) => {
      if (appStateGet() === 'active') frameDeliver(data);
    };
  }
  streamClaim(appStateGet() === 'active');
  appStateSubscribe((status) => {
    if (status === 'active' && !isListening) streamClaim(true);
  });
}

/**
 * One window of the app listens for all: a browser keeps six connections to an address, and the sixth
 * window's own would leave none for anything else. Whichever comes to the front takes over, since a
 * hidden one may be frozen; the others wait until it closes.
 */
function streamClaim(steal: boolean): void {
  claim += 1;
  const own = claim;
  const listen = () => {
    if (own !== claim) return undefined;
    isListening = true;
    void streamOpen();
    return new Promise(() => {});
  };
  const wait = () => {
    if (own !== claim) return;
    isListening = false;
    stream?.close();
    setTimeout(() => own === claim && streamClaim(false), RETRY_TIME_MIN);
  };
  if (navigator.locks) navigator.locks.request('push stream', { steal }, listen).catch(wait);
  else void listen();
}

async function streamOpen(): Promise<void> {
  try {
    const token = await pushTokenGet();
    if (!isListening) return;
    const opened = new EventSource(`${service?.url}/stream?token=${token}`);
    // Two of them would bring every message twice.
    stream?.close();
    stream = opened;
    opened.onopen = () => {
      retryTime = RETRY_TIME_MIN;
    };
    opened.onmessage = ({ data }) => {
      const frame = JSON.parse(data);
      windows?.postMessage(frame);
      frameDeliver(frame);
    };
    // The browser itself repeats what broke off, but not what was refused.
    opened.onerror = () => {
      if (opened.readyState === EventSource.CLOSED) streamRetry();
    };
  } catch {
    streamRetry();
  }
}

function streamRetry(): void {
  setTimeout(streamOpen, retryTime);
  retryTime = Math.min(2 * retryTime, RETRY_TIME_MAX);
}

function frameDeliver(frame: { kind: Kind }): void {
  for (const listener of [...(frameListeners.get(frame.kind) ?? [])]) listener(frame as never);
}

export async function pushServiceCall<Answer>(
  method: 'GET' | 'POST' | 'DELETE',
  path: string,
  body?: object,
): Promise<Answer> {
  if (!service) throw new Error('MISSING_INSTANCEID_SERVICE');
  const init: RequestInit = {
    method,
    headers: body && { 'Content-Type': 'application/json' },
    body: body && JSON.stringify(body),
  };
  // What was sent twice does no harm here, so nothing waits for ever.
  const response = await networkFetch(`${service.url}${path}`, init, true);
  if (!response.ok) throw new Error(`Push service answered ${response.status}`);
  return response.json();
}

/** The address that messages reach this phone by; the first call registers it. */
export async function pushTokenGet(): Promise<string> {
  const known = siteStorage.get(TOKEN_KEY);
  if (known) return known;
  registering ??= tokenRegister().finally(() => {
    registering = undefined;
  });
  return registering;
}

async function tokenRegister(): Promise<string> {
  const { token } = await pushServiceCall<{ token: string }>('POST', '/token', {});
  siteStorage.set(TOKEN_KEY, token);
  for (const listener of [...tokenListeners]) listener(token);
  return token;
}

/** Nothing reaches the phone by its old token any more; it registers anew. */
export async function pushTokenDelete(): Promise<void> {
  const token = siteStorage.get(TOKEN_KEY);
  if (!token) return;
  siteStorage.remove(TOKEN_KEY);
  stream?.close();
  try {
    await pushServiceCall('DELETE', '/token', { token });
  } finally {
    if (isConnecting) streamClaim(true);
  }
}

type Start = { message: PushMessage | null; launch: PushFrames['launch'] | null };

/** Nobody waits longer to see the app. */
const START_WAIT = 5000;

let start: Promise<Start> | undefined;

/** What the user tapped to start the app. */
export function pushStartGet(): Promise<Start> {
  const nothing: Start = { message: null, launch: null };
  const token = siteStorage.get(TOKEN_KEY);
  if (!service?.isAskedForStart || !token) return Promise.resolve(nothing);
  start ??= Promise.race([
    pushServiceCall<Start>('GET', `/initial?token=${token}`).catch(() => nothing),
    new Promise<Start>((resolve) => setTimeout(resolve, START_WAIT, nothing)),
  ]);
  return start;
}
