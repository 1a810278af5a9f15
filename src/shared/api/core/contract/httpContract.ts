/*
 * Turns a short description of an endpoint into a full request and sends it. The service decides
 * the origin and the path prefix, and the contract's own path is appended: convert with "/quote"
 * becomes "/v2/trade/convert/quote" at the internal origin. The mapping stands apart from the
 * sending, so other callers can build the same request and send it their own way.
 */
import { apiScopeFromQuery } from '../http/apiScope';
import { type ActionAnswer, type HttpOptions, httpExecute } from '../http/httpExecute';
import type { HttpReadContext } from '../http/httpRead';
import type {
  HttpActing,
  HttpMethod,
  HttpOrigin,
  HttpRequest,
  HttpSearchParams,
} from '../http/httpRequest';

/**
 * The keys are also the service names that a contract may use, because HttpContractService is
 * derived from them.
 */
const prefixes = {
  affiliate: '/v2/affiliate',
  aml: '/v2/aml',
  analytics: '/v2/finance/analysis',
  apiKey: '/v2/api_key',
  bots: '/bots',
  botsCompetition: '/v2/activities/bot-competition',
  convert: '/v2/trade/convert',
  convertVolumePromo: '/v2/convert',
  cryptoBuy: '/v2/crypto-buy',
  cryptoCard: '',
  earn: '/v2/smart',
  exchange: '/v2/exchange',
  fees: '/v2',
  giftCard: '/v2/gift-card',
  history: '/v2/history',
  launchpad: '/v2/launchpad',
  market: '/v2/trade',
  miningPool: '/v2/mining-pool',
  tradingAutomation: '/trading-automation',
} as const;

type HttpContractService = keyof typeof prefixes;

/** One endpoint of a service, ready to be called. */
export type HttpContract = HttpActing & {
  method: HttpMethod;
  service: HttpContractService;
  /** Below the service's prefix, path parameters filled in; it may carry its own query string. */
  path: string;
  params?: HttpSearchParams;
  body?: object;
  headers?: Readonly<Record<string, string>>;
};

function httpContractServicePrefix(service: HttpContractService): string {
  return prefixes[service];
}

function httpContractServiceOrigin(service: HttpContractService): HttpOrigin {
  // A service added to the prefixes goes to the internal origin unless it is named here.
  return service === 'cryptoCard' ? 'cryptoCard' : 'internal';
}

export function httpRequestFromContract(contract: HttpContract): HttpRequest {
  // What remains in acting, the method included, goes into the request unchanged.
  const { service, path, params, body, headers, ...acting } = contract;
  // Absent params, body and headers leave no key behind, while an empty object is truthy and is
  // kept. Params and headers are copied one level deep; the body is passed on as the same object.
  return {
    ...acting,
    url: {
      origin: httpContractServiceOrigin(service),
      path: httpContractServicePrefix(service) + path,
      ...(params && { searchParams: { ...params } }),
    },
    ...(body && { body }),
    ...(headers && { headers: { ...headers } }),
  };
}

/** Asks for what a contract tells. Given a query's context, it only reads, and ends with the query. */
export function httpContractExecute<T = void>(
  contract: HttpContract,
  context: HttpReadContext,
  options?: Omit<HttpOptions, 'scope'>,
): Promise<T>;
export function httpContractExecute<T = void>(contract: HttpContract): Promise<ActionAnswer<T>>;
export function httpContractExecute(
  contract: HttpContract,
  context?: HttpReadContext,
  options?: Omit<HttpOptions, 'scope'>,
): Promise<unknown> {
  const scope = context && apiScopeFromQuery(context);
  // The scope comes last and from the context alone, which is why the options type leaves it out.
  return httpExecute(httpRequestFromContract(contract), { ...options, scope });
}
