/*
 * Describes the requests of the convert service as plain objects; nothing is sent from here. A
 * private function gives the method, service and path of an endpoint, and its exported partner
 * adds the body or the params and, except for the volume promotion, the version headers. Callers
 * such as conversions.ts and convertRates.ts hand the result to httpContractExecute or
 * httpContractAsk.
 */
import type { HttpContract } from '#/shared/api/core/contract/httpContract';
import { VERSION_HEADERS } from '#/shared/api/core/contract/versionHeaders';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';

/**
 * A quote only fixes figures, so `acts` is false; the confirmation, which converts, doesn't set
 * it.
 */
function convertQuoteEndpoint(): HttpContract {
  return { method: 'POST', acts: false, service: 'convert', path: '/quote' };
}

export function postConvertQuote(body: object): HttpContract {
  return { ...convertQuoteEndpoint(), body, headers: VERSION_HEADERS };
}

function convertConfirmEndpoint(): HttpContract {
  return { method: 'POST', service: 'convert', path: '/confirm' };
}

/**
 * convertConfirmMutation spreads this and sets `key` and `mayWait` after it, so its values win
 * over fields of those names put here.
 */
export function confirmConvert(body: object): HttpContract {
  return { ...convertConfirmEndpoint(), body, headers: VERSION_HEADERS };
}

function convertHistoryEndpoint(): HttpContract {
  return { method: 'GET', service: 'convert', path: '/history' };
}

export function getConvertHistory(params?: HttpSearchParams): HttpContract {
  return { ...convertHistoryEndpoint(), params, headers: VERSION_HEADERS };
}

function convertDataEndpoint(): HttpContract {
  return { method: 'GET', service: 'convert', path: '/data' };
}

export function getConvertData(params?: HttpSearchParams): HttpContract {
  // The copy makes `params` an empty object when none are given, whereas getConvertHistory passes
  // undefined on.
  return { ...convertDataEndpoint(), params: { ...params }, headers: VERSION_HEADERS };
}

function convertEstimatePreviewEndpoint(): HttpContract {
  return { method: 'POST', service: 'convert', path: '/estimate/preview' };
}

export function postConvertEstimatePreview(body: object): HttpContract {
  return { ...convertEstimatePreviewEndpoint(), body, headers: VERSION_HEADERS };
}

function convertGetPreferredPairEndpoint(): HttpContract {
  return { method: 'GET', service: 'convert', path: '/preferred-pair' };
}

export function getConvertPreferredPair(): HttpContract {
  return { ...convertGetPreferredPairEndpoint(), headers: VERSION_HEADERS };
}

/**
 * Shares its path with the read of the pair; the method alone tells them apart.
 */
function convertUpdatePreferredPairEndpoint(): HttpContract {
  return { method: 'PATCH', acts: false, service: 'convert', path: '/preferred-pair' };
}

export function updateConvertPreferredPair(body: object): HttpContract {
  return { ...convertUpdatePreferredPairEndpoint(), body, headers: VERSION_HEADERS };
}

function convertDustAmountEndpoint(): HttpContract {
  return { method: 'GET', service: 'convert', path: '/sand' };
}

// Not used yet: for a screen that tells what small balances are worth before it converts them.
export function getConvertDustAmount(): HttpContract {
  return { ...convertDustAmountEndpoint(), headers: VERSION_HEADERS };
}

function convertDustExecuteEndpoint(): HttpContract {
  return { method: 'POST', service: 'convert', path: '/sand' };
}

/**
 * Takes no body, so the request names neither a currency nor an amount.
 */
export function convertDust(): HttpContract {
  return { ...convertDustExecuteEndpoint(), headers: VERSION_HEADERS };
}

function convertVolumePromotionEndpoint(): HttpContract {
  return { method: 'POST', service: 'convertVolumePromo', path: '/volume-promotion' };
}

// Not used yet: for promotions that count what one converts.
export function postConvertVolumePromotion(): HttpContract {
  return convertVolumePromotionEndpoint();
}
