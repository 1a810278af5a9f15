import { networkProve } from './network';
import { startReadTake } from './startRead';

/** Whether it says that it has no body, whatever type its server gives to that. */
export function answerIsEmpty({ headers }: Response): boolean {
  return headers.get('Content-Length') === '0';
}

/** Whether this is a web page that nobody asked for: a proxy's, a hotspot's login, an `index.html`. */
function isForeignPage(response: Response, init?: RequestInit): boolean {
  const { headers, ok } = response;
  if (!ok || answerIsEmpty(response) || !headers.get('Content-Type')?.includes('text/html')) {
    return false;
  }
  return !new Headers(init?.headers).get('Accept')?.includes('text/html');
}

/** Some silent reads hold all connections that a browser opens, so each is given up after a while. */
const ANSWER_MOST = 20_000;
const BODY_MOST = 60_000;
/** Reports and pictures may take their time on a slow line. */
const DOCUMENT_MOST = 5 * BODY_MOST;

const BODY_READS = ['arrayBuffer', 'blob', 'json', 'text'] as const;

/** Ends a read whose answer, or the rest of it, doesn't come. */
function readLimit(outer?: AbortSignal | null) {
  const controller = new AbortController();
  const follow = () => controller.abort(outer?.reason);
  if (outer?.aborted) follow();
  outer?.addEventListener('abort', follow, { once: true });
  const limit = (duration: number) =>
    setTimeout(() => controller.abort(new NetworkSilence()), duration);
  let timer = limit(ANSWER_MOST);
  // A signal may outlive its read by far.
  const end = () => {
    clearTimeout(timer);
    outer?.removeEventListener('abort', follow);
  };
  return {
    signal: controller.signal,
    end,
    onAnswer: (response: Response) => {
      // Nobody reads the empty body that some browsers give to "not modified".
      if (!response.body || response.status === 304) return end();
      clearTimeout(timer);
      const isDocument = !response.headers.get('Content-Type')?.includes('json');
      timer = limit(isDocument ? DOCUMENT_MOST : BODY_MOST);
      for (const name of BODY_READS) {
        const read = response[name].bind(response);
        Object.assign(response, { [name]: () => read().finally(end) });
      }
    },
  };
}

/** Nothing has answered a read in all that time. */
export class NetworkSilence extends Error {
  constructor() {
    super('Request timed out');
  }
}

/**
 * `fetch` that fails in the same way on every platform when a service isn't reached: browsers each
 * have their own words for it. Whoever wants a web page says so in `Accept`; no other service answers
 * with one. What only reads is given up when no answer comes.
 */
export async function networkFetch(
  address: string,
  init?: RequestInit,
  isRead = !init?.method || init.method === 'GET',
): Promise<Response> {
  const askedAt = performance.now();
  const limit = isRead ? readLimit(init?.signal) : undefined;
  try {
    const request = limit ? { ...init, signal: limit.signal } : init;
    const early = await startReadTake(address, request);
    const response = early ?? (await fetch(address, request));
    limit?.onAnswer(response);
    if (!early) networkProve(askedAt);
    if (isForeignPage(response, init)) throw new TypeError('Answered by a web page');
    return response;
  } catch (error) {
    limit?.end();
    if (init?.signal?.aborted || !(error instanceof TypeError)) throw error;
    throw new TypeError('Network request failed', { cause: error });
  }
}
