type Listener = (isReachable: boolean) => void;

const listeners = new Set<Listener>();
/** When the browser last changed its mind, as `performance.now()` has it. */
let changedAt = 0;
/** Something has answered since the browser said that there is no network. */
let isProven = false;

/** The browser's guess. Outside of browsers nobody makes one. */
const isOnline = () => globalThis.navigator?.onLine ?? true;

/**
 * Whether the phone has a network at all; the exchange may still be out of reach. The browser only
 * guesses: without any network but the machine's own it says no, though an exchange there answers.
 */
export function networkIsReachable(): boolean {
  return isOnline() || isProven;
}

function tell(): void {
  for (const listener of [...listeners]) listener(networkIsReachable());
}

/** Notes that a request made at this time was answered. */
export function networkProve(askedAt: number): void {
  if (isProven || isOnline() || askedAt < changedAt) return;
  isProven = true;
  tell();
}

function onChange(): void {
  changedAt = performance.now();
  isProven = false;
  tell();
}

/** Returns the function that ends the subscription. */
export function networkSubscribe(listener: Listener): () => void {
  if (listeners.size === 0) {
    window.addEventListener('online', onChange);
    window.addEventListener('offline', onChange);
  }
  listeners.add(listener);
  return () => listeners.delete(listener);
}
