// Not used yet: for the exchange screen that asks for its terms.
import type { HttpContract } from './httpContract';
import { VERSION_HEADERS } from './versionHeaders';

export function exchangeTermsEndpoint(): HttpContract {
  return { method: 'POST', service: 'exchange', path: '/terms' };
}

export function postExchangeTerms(body: object): HttpContract {
  return { ...exchangeTermsEndpoint(), body, headers: VERSION_HEADERS };
}
