import { networkProve } from './network';

/** Whether this is a web page that nobody asked for: a proxy's, a hotspot's login, an `index.html`. */
function isForeignPage({ headers, ok }: Response, init?: RequestInit): boolean {
  if (!ok || !headers.get('Content-Type')?.includes('text/html')) return false;
  return !new Headers(init?.headers).get('Accept')?.includes('text/html');
}

/**
 * `fetch` that fails in the same way on every platform when a service isn't reached: browsers each
 * have their own words for it. Whoever wants a web page says so in `Accept`; no other service answers
 * with one.
 */
export async function networkFetch(address: string, init?: RequestInit): Promise<Response> {
  const askedAt = performance.now();
  try {
    const response = await fetch(address, init);
    networkProve(askedAt);
    if (isForeignPage(response, init)) throw new TypeError('Answered by a web page');
    return response;
  } catch (error) {
    if (init?.signal?.aborted || !(error instanceof TypeError)) throw error;
    throw new TypeError('Network request failed', { cause: error });
  }
}
