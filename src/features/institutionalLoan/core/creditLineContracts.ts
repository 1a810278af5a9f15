/*
 * Describes the GET requests for credit lines as plain data; nothing is sent from here. The
 * private functions hold the fixed method, service and path, and the exported ones add the search
 * parameters or fill in the id. The caller runs the resulting contract, as
 * institutionalLoanActiveQuery does with the active line.
 */
import { fillPath } from '#/shared/api/core/contract/fillPath';
import type { HttpContract } from '#/shared/api/core/contract/httpContract';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';

function creditLineActiveEndpoint(): HttpContract {
  return { method: 'GET', service: 'tradingAutomation', path: '/credit-lines/active' };
}

export function getCreditLineActive(): HttpContract {
  return creditLineActiveEndpoint();
}

function creditLinesEndpoint(): HttpContract {
  return { method: 'GET', service: 'tradingAutomation', path: '/credit-lines' };
}

// Not used yet: for past credit lines, like the next two.
export function getCreditLines(params?: HttpSearchParams): HttpContract {
  return { ...creditLinesEndpoint(), params };
}

/**
 * The path is a template: `:id` has to be filled before the contract is executed.
 */
function creditLineEndpoint(): HttpContract {
  return { method: 'GET', service: 'tradingAutomation', path: '/credit-lines/:id' };
}

// Not used yet: for opening one credit line without the list, like the next.
export function getCreditLine(id: string): HttpContract {
  const endpoint = creditLineEndpoint();
  return { ...endpoint, path: fillPath(endpoint.path, { id }) };
}

function creditLineTransactionsEndpoint(): HttpContract {
  return { method: 'GET', service: 'tradingAutomation', path: '/credit-lines/:id/transactions' };
}

export function getCreditLineTransactions(id: string, params?: HttpSearchParams): HttpContract {
  const endpoint = creditLineTransactionsEndpoint();
  // `path` comes after the spread so that the filled path replaces the template; the other way
  // round `:id` would remain in it.
  return { ...endpoint, path: fillPath(endpoint.path, { id }), params };
}
