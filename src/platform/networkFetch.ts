/**
 * `fetch` whose failure to reach the network reads the same on every platform: browsers each have
 * their own words for it.
 */
export async function networkFetch(address: string, init?: RequestInit): Promise<Response> {
  try {
    return await fetch(address, init);
  } catch (error) {
    if (init?.signal?.aborted || !(error instanceof TypeError)) throw error;
    throw new TypeError('Network request failed', { cause: error });
  }
}
