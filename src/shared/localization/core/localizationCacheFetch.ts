/*
 * Fetches a file of texts with a conditional request and keeps its body and validator in the
 * cache. The validator and body are read first, then the answer decides: a new body is stored and
 * returned, "not modified" returns the cached one with its check time renewed, and what else comes
 * is thrown as a `LocalizationError`. `updateStorage` ties this to the real cache.
 */
import { networkFetch } from '#/platform/networkFetch';
import { isNetworkError } from '#/shared/api/core/error/isNetworkError';
import { apiScopeWithTimeout } from '#/shared/api/core/http/apiScope';
import { HttpStatus } from '#/shared/api/core/http/HttpStatus';
import { DURATION_SECOND } from '#/shared/time/duration';
import { LocalizationError } from './LocalizationError';
import { etagMarkValid, getEtag, getEtagBody, setEtagBody } from './localizationCache';
import type { TranslationSet } from './translations';

/** The side of a cache that a conditional fetch needs. */
type LocalizationCacheStorage = {
  etagGet: (address: string) => string | undefined;
  bodyGet: (address: string) => Promise<TranslationSet | undefined>;
  bodySet: (validator: string, set: TranslationSet, address: string) => Promise<void>;
  etagMarkValid: (validator: string, address: string) => void;
};

const localizationCacheStorage: LocalizationCacheStorage = {
  etagGet: (address) => {
    const { data, error } = getEtag(address);
    // An unreadable validator ends the fetch, while an unreadable body, below, only counts as
    // none.
    if (error) throw error;
    return data;
  },
  bodyGet: async (address) => (await getEtagBody(address)).data,
  bodySet: setEtagBody,
  etagMarkValid,
};

const TIMEOUT = 10 * DURATION_SECOND;

/** Gets a file of texts, asking only for a newer one than the cache holds. */
export async function localizationCacheFetch(
  storage: LocalizationCacheStorage,
  address: string,
  { headers = {} }: { headers?: Record<string, string> } = {},
): Promise<TranslationSet> {
  const [scope, { done }] = apiScopeWithTimeout(TIMEOUT);
  try {
    const validator = storage.etagGet(address);
    const cached = await storage.bodyGet(address);
    // Both are needed: with a validator alone the server could answer "not modified" when there is
    // no body to return.
    const condition: HeadersInit = validator && cached ? { 'If-Modified-Since': validator } : {};
    const response = await networkFetch(address, {
      headers: { ...headers, ...condition },
      signal: scope.signal,
    });

    if (response.ok) {
      const set: TranslationSet = await response.json();
      const modified = response.headers.get('Last-Modified');
      // Without a `Last-Modified` header the texts are returned but not stored, as there would be
      // nothing to ask with next time.
      if (modified) await storage.bodySet(modified, set, address);
      return set;
    }
    if (response.status === HttpStatus.NotModified && validator) {
      storage.etagMarkValid(validator, address);
      return cached ?? fail(LocalizationError.Storage());
    }
    throw response.status === HttpStatus.NotFound
      ? LocalizationError.NotFound()
      : LocalizationError.Unreachable();
  } catch (error) {
    throw isNetworkError(error) ? LocalizationError.Network() : LocalizationError.from(error);
  } finally {
    // Runs after the body has been read too, so the timeout covers the whole download.
    done();
  }
}

export function updateStorage(address: string): Promise<TranslationSet> {
  return localizationCacheFetch(localizationCacheStorage, address);
}

/**
 * A call can stand after `??`, where a `throw` statement can't.
 */
function fail(error: Error): never {
  throw error;
}
