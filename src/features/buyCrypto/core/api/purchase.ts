import {
  deviceSessionIdQuery,
  usePlatformPayBeneficiary,
} from '#/features/payment/core/api/platformPay';
import type { PaymentBeneficiary, PaymentRedirect } from '#/features/payment/core/payment';
import { postCryptoBuyDeposit } from '#/shared/api/core/contract/cryptoBuyContracts';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { SocketBackSimpleSubscription } from '#/shared/api/core/socketEvent/SocketBackSimpleSubscription';
import { socketBackSubscribe } from '#/shared/api/core/socketEvent/socketBack';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { noop } from '#/shared/other/core/noop';
import { buyCryptoCapturePurchaseConfirm } from '../../utils/buyCryptoCapture';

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

type PurchaseRequest = Omit<BuyCryptoDepositParams, 'ticker' | 'token'> & {
  beneficiary?: PaymentBeneficiary;
  isDecrypted?: true;
};

export function buyCryptoDepositPaymentMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(buyCryptoDepositPaymentMutation),
    mutationFn: async (request: PurchaseRequest) => {
      const { amount, beneficiary, crypto, isDecrypted, isTermsAccepted, paymentMethod } = request;
      const body = { amount, beneficiary, isDecrypted, isTermsAccepted };
      const contract = postCryptoBuyDeposit(paymentMethod, crypto, body);
      return (await httpContractExecute<{ data: BuyCryptoDepositResult }>(contract)).data;
    },
    onSuccess: (_result, { isTermsAccepted }) => {
      if (isTermsAccepted) void queryInvalidate(apiSettingsQuery());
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

export const useBuyCryptoZenPayDeposit = useBuyCryptoOpenBankingPayDeposit;

/** Whatever isn't a success is a failure. */
export const BuyCryptoTransactionStatus = { Canceled: 'canceled', Success: 'success' } as const;
export type BuyCryptoTransactionStatus = EnumValue<typeof BuyCryptoTransactionStatus>;

/** How a purchase has ended. */
export type BuyCryptoDepositStatus = {
  /** Its `transactionId`. */
  externalId: string;
  status: BuyCryptoTransactionStatus;
  cryptoAmount: string;
  cryptoTicker: string;
  fiatAmount: string;
  fiatTicker: string;
};

const cryptoBuyStatusSub = new SocketBackSimpleSubscription<BuyCryptoDepositStatus>(
  'cryptoBuyStatus',
);

/** The ends of purchases that the user hasn't been shown yet, one for each purchase. */
export function buyCryptoDepositStatusQuery(): QueryConfig<BuyCryptoDepositStatus[]> {
  return queryConfigRealtimeMake<BuyCryptoDepositStatus[]>({
    queryKey: queryKeyMake(buyCryptoDepositStatusQuery),
    queryFn: async () => {
      const arrived: BuyCryptoDepositStatus[] = [];
      const unsubscribe = socketBackSubscribe(cryptoBuyStatusSub, {
        onMessage: (status) => arrived.push(status),
        onCommit: () => {
          for (const status of arrived.splice(0)) {
            buyCryptoCapturePurchaseConfirm({ id: status.externalId, status: status.status });
            buyCryptoDepositStatusTake(status.externalId);
            queryUpdate(buyCryptoDepositStatusQuery(), (waiting) => [...waiting, status]);
          }
        },
        onConnect: noop,
      });
      return { data: queryGet(buyCryptoDepositStatusQuery()) ?? [], unsubscribe };
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
    gcTime: Number.POSITIVE_INFINITY,
  });
}

/** Hands a status over once: that of the given purchase, or else the oldest. */
export function buyCryptoDepositStatusTake(id?: string): BuyCryptoDepositStatus | undefined {
  const status = queryGet(buyCryptoDepositStatusQuery())?.find(
    ({ externalId }) => id === undefined || externalId === id,
  );
  if (status) {
    queryUpdate(buyCryptoDepositStatusQuery(), (waiting) =>
      waiting.filter((each) => each !== status),
    );
  }
  return status;
}
