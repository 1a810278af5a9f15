/*
 * Sends a purchase to the exchange, with one hook for each way of paying. A hook returns a
 * function that takes the deposit's parameters, adds the beneficiary where its method has one, and
 * hands the request to a shared mutation. If the answer has a `transactionId`, the mutation also
 * starts following the purchase, so its end becomes known without the paying screen.
 */
import { postCryptoBuyDeposit } from '#/features/buyCrypto/core/api/cryptoBuyContracts';
import {
  deviceSessionIdQuery,
  usePlatformPayBeneficiary,
} from '#/features/payment/core/api/platformPay';
import type { PaymentBeneficiary, PaymentRedirect } from '#/features/payment/core/payment';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { buyCryptoPurchaseFollow } from './purchaseStatus';

export { PlatformPayDepositError as BuyCryptoPlatformPayDepositError } from '#/features/payment/core/payment';

export type BuyCryptoDepositParams = {
  /** What is charged, with the fee in it. */
  amount: string;
  crypto: string;
  /** Only when the user has accepted them for this purchase. */
  isTermsAccepted?: true;
  /** The provider's id. */
  paymentMethod: string;
  /** The fiat currency. */
  ticker: string;
  /** The card's. */
  token?: string;
};

export type BuyCryptoDepositResult = PaymentRedirect & { transactionId?: string };

type PurchaseRequest = Omit<BuyCryptoDepositParams, 'token'> & {
  beneficiary?: PaymentBeneficiary;
  isDecrypted?: true;
};

export function buyCryptoDepositPaymentMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(buyCryptoDepositPaymentMutation),
    mutationFn: async (request: PurchaseRequest) => {
      // Just the four fields of `body` are sent as such. A `token` that a hook has spread into the
      // request is dropped here, so a card's token travels only within the beneficiary, and the
      // fiat `ticker` is kept for `onSuccess`.
      const { amount, beneficiary, crypto, isDecrypted, isTermsAccepted, paymentMethod } = request;
      const body = { amount, beneficiary, isDecrypted, isTermsAccepted };
      // The path's first part is the provider's id, such as `EUR_1`, and not the fiat currency
      // that `ticker` means in the request.
      const contract = postCryptoBuyDeposit(paymentMethod, crypto, body);
      return httpContractExecute<BuyCryptoDepositResult>(contract);
    },
    changes: [apiSettingsQuery],
    onSuccess: ({ transactionId }, { amount, crypto, ticker }) => {
      const order = { cryptoTicker: crypto, fiatAmount: amount, fiatTicker: ticker };
      // Not awaited, since following lasts until the purchase has ended, while the caller needs
      // the answer at once. Without an id there is nothing to ask for.
      if (transactionId) void buyCryptoPurchaseFollow(transactionId, order);
    },
  });
}

function purchaseSend(request: PurchaseRequest): Promise<BuyCryptoDepositResult> {
  return mutationExecute(buyCryptoDepositPaymentMutation(), request);
}

export function useBuyCryptoSavedCardPayDeposit() {
  const deviceSessionId = useQuery(deviceSessionIdQuery()).data;
  return (params: BuyCryptoDepositParams) =>
    purchaseSend({
      ...params,
      beneficiary: { cardToken: params.token, deviceSessionId },
      isDecrypted: true,
    });
}

export function useBuyCryptoPlatformPayDeposit() {
  const beneficiaryAsk = usePlatformPayBeneficiary();
  // The wallet is asked anew at each payment. If that fails, the error reaches the caller and no
  // purchase is sent.
  return async (params: BuyCryptoDepositParams) => {
    const { deviceSessionId, googlePay } = await beneficiaryAsk(params);
    // The purchase service takes this version, whatever the wallet says.
    const beneficiary = { deviceSessionId, googlePay: { ...googlePay, version: 'ECv1' } };
    return purchaseSend({ ...params, beneficiary });
  };
}

export function useBuyCryptoOpenBankingPayDeposit() {
  return (params: BuyCryptoDepositParams) => purchaseSend(params);
}

/**
 * The request is the same as for open banking; the provider's id in `paymentMethod` tells the two
 * apart.
 */
export const useBuyCryptoZenPayDeposit = useBuyCryptoOpenBankingPayDeposit;
