/*
 * Describes the requests of the `giftCard` service as plain data: method, service, path and, where
 * needed, parameters or a body. Nothing is sent from here; the queries and mutations hand these
 * contracts to `httpContractExecute` or `httpContractAsk`. The endpoint functions hold the fixed
 * part and make a new object on each call, and the exported ones add what the caller brings.
 */
import { fillPath } from '#/shared/api/core/contract/fillPath';
import type { HttpContract } from '#/shared/api/core/contract/httpContract';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';

function giftCardBannersEndpoint(): HttpContract {
  return { method: 'GET', service: 'giftCard', path: '/banners' };
}

export function getGiftCardBanners(params?: HttpSearchParams): HttpContract {
  return { ...giftCardBannersEndpoint(), params };
}

function giftCardCategoriesEndpoint(): HttpContract {
  return { method: 'GET', service: 'giftCard', path: '/categories' };
}

export function getGiftCardCategories(): HttpContract {
  return giftCardCategoriesEndpoint();
}

function giftCardBrandsEndpoint(): HttpContract {
  return { method: 'GET', service: 'giftCard', path: '/brands' };
}

/**
 * `params` is the catalogue's filter, with a category and a country that may both be missing.
 */
export function getGiftCardBrands(params?: HttpSearchParams): HttpContract {
  return { ...giftCardBrandsEndpoint(), params };
}

function giftCardBrandEndpoint(): HttpContract {
  return { method: 'GET', service: 'giftCard', path: '/brands/:slug' };
}

export function getGiftCardBrand(slug: string): HttpContract {
  // The endpoint's path is a template. `:slug` is filled in before the contract is returned, so
  // callers never see the placeholder.
  const endpoint = giftCardBrandEndpoint();
  return { ...endpoint, path: fillPath(endpoint.path, { slug }) };
}

function giftCardCountriesEndpoint(): HttpContract {
  return { method: 'GET', service: 'giftCard', path: '/countries' };
}

export function getGiftCardCountries(): HttpContract {
  return giftCardCountriesEndpoint();
}

function giftCardAssetsEndpoint(): HttpContract {
  return { method: 'GET', service: 'giftCard', path: '/assets' };
}

export function getGiftCardAssets(): HttpContract {
  return giftCardAssetsEndpoint();
}

function giftCardEstimateEndpoint(): HttpContract {
  return { method: 'POST', service: 'giftCard', path: '/estimate' };
}

export function postGiftCardEstimate(body: object): HttpContract {
  return { ...giftCardEstimateEndpoint(), body };
}

/**
 * `acts: false` sets this POST apart as one that moves nothing: it only makes the request that
 * `/confirm` later pays for.
 */
function giftCardCreateEndpoint(): HttpContract {
  return { method: 'POST', acts: false, service: 'giftCard', path: '/create' };
}

export function createGiftCard(body: object): HttpContract {
  return { ...giftCardCreateEndpoint(), body };
}

function giftCardConfirmEndpoint(): HttpContract {
  return { method: 'POST', service: 'giftCard', path: '/confirm' };
}

/**
 * The body names the request made by `/create` and carries the user's second factor.
 */
export function confirmGiftCard(body: object): HttpContract {
  return { ...giftCardConfirmEndpoint(), body };
}

function giftCardHistoryEndpoint(): HttpContract {
  return { method: 'GET', service: 'giftCard', path: '/history' };
}

/**
 * Serves both the paged history, with `limit` and `offset`, and the search for a single purchase
 * by its `requestId`.
 */
export function getGiftCardHistory(params?: HttpSearchParams): HttpContract {
  return { ...giftCardHistoryEndpoint(), params };
}
