/*
 * Describes the HTTP requests of the `aml` service: method, path and, where needed, parameters or
 * body. Nothing is sent from here; `amlChecks.ts` passes these descriptions to
 * `httpContractExecute`.
 */
import type { HttpContract } from '#/shared/api/core/contract/httpContract';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';

function amlConditionsEndpoint(): HttpContract {
  return { method: 'GET', service: 'aml', path: '/conditions' };
}

export function getAmlConditions(): HttpContract {
  return amlConditionsEndpoint();
}

function amlPricingEndpoint(): HttpContract {
  return { method: 'GET', service: 'aml', path: '/pricing' };
}

export function getAmlPricing(): HttpContract {
  return amlPricingEndpoint();
}

function amlRequestsEndpoint(): HttpContract {
  return { method: 'GET', service: 'aml', path: '/requests' };
}

export function getAmlRequests(params?: HttpSearchParams): HttpContract {
  // The endpoint function builds a new object on each call, so parameters added for one request do
  // not leak into another.
  return { ...amlRequestsEndpoint(), params };
}

function amlCreateRequestEndpoint(): HttpContract {
  return { method: 'POST', service: 'aml', path: '/create-request' };
}

export function createAmlRequest(body: object): HttpContract {
  return { ...amlCreateRequestEndpoint(), body };
}
