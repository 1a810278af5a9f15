/*
 * Finds out whether Google Pay can be used, gets the device's session id for the fraud check, and
 * collects the payer's signed data from the payment sheet. Requests are built and answers read by
 * the googlePay module; this one adds the environment's settings and joins the result with the
 * session id.
 */
import { paymentSheet } from '#/platform/paymentSheet';
import { RiskModule } from '#/platform/RiskModule';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { envGooglePay, envRiskScript, envRiskToken } from '#/shared/env/utils/envServices';
import { always } from '#/shared/other/core/always';
import {
  depositGooglePayIsReadyRequest,
  depositGooglePayRequest,
  depositGooglePayResultFromData,
} from '../googlePay';
import type { PlatformPayBeneficiary } from '../payment';

/** Whether this device can pay with Google Pay. */
export function platformPayAvailableQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(platformPayAvailableQuery),
    queryFn: async () => {
      const env = envGooglePay();
      // Without both merchant ids the sheet isn't asked at all, and the answer is a plain false.
      if (!env.gatewayMerchantId || !env.merchantId) return false;
      return paymentSheet.canPay(depositGooglePayIsReadyRequest(env), env.standIn);
    },
    enabled: always,
    meta: { persist: true },
  });
}

/** Names the device to the fraud check. Payments go out without it when there is none. */
export function deviceSessionIdQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(deviceSessionIdQuery),
    queryFn: async () => {
      const riskToken = envRiskToken();
      // Throwing leaves the query without data, so the id below is undefined.
      if (!riskToken) throw new Error('DEVICE_SESSION_NO_TOKEN');
      return RiskModule.getDeviceSessionId(riskToken, envRiskScript());
    },
    enabled: always,
  });
}

/** Gives the function that shows the payment sheet and resolves with who pays. */
export function usePlatformPayBeneficiary() {
  // Taken at render. The returned function doesn't wait for the query and uses the id of the
  // render that made it.
  const deviceSessionId = useQuery(deviceSessionIdQuery()).data;
  return async (total: { amount: string; ticker: string }) => {
    const env = envGooglePay();
    const request = depositGooglePayRequest({ price: total.amount, ticker: total.ticker }, env);
    // Nothing is caught here: a sheet that rejects or an answer that can't be read rejects the
    // whole call.
    const { billingAddress, protocolVersion, signature, signedMessage } =
      depositGooglePayResultFromData(await paymentSheet.show(request, env.standIn));
    // Without an address the `billing` key is left out altogether.
    const googlePay = {
      ...(billingAddress && { billing: billingAddress }),
      message: signedMessage,
      signature,
      version: protocolVersion,
    };
    return { deviceSessionId, googlePay } satisfies PlatformPayBeneficiary;
  };
}
