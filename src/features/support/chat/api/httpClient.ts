/*
 * Sends one HTTP exchange through `networkFetch` and gives back the status, the headers and the
 * whole body as text. Each request has its own AbortController, which both the timer and the
 * caller's signal can trigger, so a flag tells the two apart afterwards. The status is passed on
 * unjudged: callers have to look at it themselves.
 */
import { networkFetch } from '#/platform/networkFetch';
import { ChatError } from '../base/ChatError';
import { type ChatClock, systemClock } from '../base/timing';

const FETCH_TIMEOUT_MS = 20_000;

export type HttpRequest = {
  method: string;
  url: string;
  headers: Record<string, string>;
  body?: string;
  signal?: AbortSignal;
};

/** Header names are lower-case. */
export type HttpReply = { status: number; headers: Record<string, string>; body: string };

export type HttpClient = { request(request: HttpRequest): Promise<HttpReply> };

type FetchOptions = { clock?: ChatClock; timeoutMs?: number; credentials?: RequestCredentials };

export function createFetchHttpClient(options: FetchOptions = {}): HttpClient {
  const { clock = systemClock, timeoutMs = FETCH_TIMEOUT_MS, credentials } = options;
  return {
    async request({ method, url, headers, body, signal }) {
      if (typeof fetch !== 'function') {
        throw new Error('chat/core: no ambient fetch. Inject an HttpClient for this platform.');
      }
      const own = new AbortController();
      const cancel = () => own.abort();
      let isTimedOut = false;
      const timer = clock.setTimeout(() => {
        isTimedOut = true;
        cancel();
      }, timeoutMs);
      signal?.addEventListener('abort', cancel, { once: true });
      // A signal that was aborted earlier fires no further event, so its state is also read once
      // by hand.
      if (signal?.aborted) cancel();
      try {
        const init = { method, headers: { ...headers }, body, signal: own.signal };
        const response = await networkFetch(url, credentials ? { ...init, credentials } : init);
        const answered: Record<string, string> = {};
        response.headers.forEach((value, name) => {
          answered[name.toLowerCase()] = value;
        });
        // Awaiting the body inside the `try` keeps the timer running, so the limit covers a slow
        // download too.
        return { status: response.status, headers: answered, body: await response.text() };
      } catch (cause) {
        // A caller's cancel or a network failure passes through unchanged; only the timer's abort
        // becomes a retryable TIMEOUT.
        if (!isTimedOut) throw cause;
        throw new ChatError('TIMEOUT', `no answer within ${timeoutMs} ms`, { cause }, true);
      } finally {
        clock.clearTimeout(timer);
        signal?.removeEventListener('abort', cancel);
      }
    },
  };
}
