/*
 * Describes the requests to the `cryptoBuy` service for settings, estimates and deposits. Nothing
 * is sent here: callers pass the contract on to `httpContractExecute`. Each exported function
 * starts from a fixed endpoint and adds parameters, path or body where the call has them.
 */
import { pathSegmentEncode } from '#/shared/api/core/contract/fillPath';
import type { HttpContract } from '#/shared/api/core/contract/httpContract';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';

function cryptoBuySettingsEndpoint(): HttpContract {
  return { method: 'GET', service: 'cryptoBuy', path: '/conversion/settings' };
}

export function getCryptoBuySettings(): HttpContract {
  return cryptoBuySettingsEndpoint();
}

function cryptoBuyEstimateEndpoint(): HttpContract {
  return { method: 'GET', service: 'cryptoBuy', path: '/conversion/estimate' };
}

export function getCryptoBuyEstimate(params?: HttpSearchParams): HttpContract {
  return { ...cryptoBuyEstimateEndpoint(), params: { ...params } };
}

function cryptoBuyDepositEndpoint(): HttpContract {
  return { method: 'POST', service: 'cryptoBuy', path: '/deposits/:ticker/:crypto' };
}

/** Buys `crypto` with the deposit method `ticker`. */
export function postCryptoBuyDeposit(ticker: string, crypto: string, body: object): HttpContract {
  const method = pathSegmentEncode(
    ticker,
    'postCryptoBuyDeposit: deposit-method ticker must be a non-empty string',
  );
  const bought = pathSegmentEncode(
    crypto,
    'postCryptoBuyDeposit: crypto ticker must be a non-empty string',
  );
  // The filled path has to come after the spread, or the template with `:ticker` and `:crypto`
  // would win. For `EUR_1` and `BTC` it is `/deposits/EUR_1/BTC`.
  return { ...cryptoBuyDepositEndpoint(), path: `/deposits/${method}/${bought}`, body };
}
