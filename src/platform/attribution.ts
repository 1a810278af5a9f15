// AppsFlyer's client for browsers: a script that takes its calls from a queue.
import { cookieStoreRead } from './cookieStore';
import { scriptLoad } from './scriptLoad';

type Queue = { (...call: unknown[]): void; q?: unknown[][]; id?: object; plugins?: object };

const page = globalThis as { AF?: Queue; AppsFlyerSdkObject?: string };

/** The script replaces the queue by itself, and works off what has been said before. */
function queueMake(key: string): Queue {
  const q: unknown[][] = [];
  const queue = (...call: unknown[]) => void q.push([Date.now(), ...call]);
  return Object.assign(queue, { q, id: { pba: { webAppId: key } }, plugins: {} });
}

/** Prepares the client. What this gives loads it, which also reports the visit: once for each page. */
export function attributionPrepare(key: string, script: string): () => Promise<unknown> {
  page.AppsFlyerSdkObject = 'AF';
  page.AF = queueMake(key);
  return () => scriptLoad(`${script}?st=pba&af_id=${encodeURIComponent(key)}`, 'AF');
}

/** Nobody's is the empty text. */
export function attributionCustomerSet(id: string): void {
  page.AF?.('pba', 'setCustomerUserId', id);
}

/** The service's identifier of this installation. */
export function attributionDeviceId(): string | undefined {
  return /\bafUserId=([^;]+)/.exec(cookieStoreRead(window.location.href))?.[1];
}
