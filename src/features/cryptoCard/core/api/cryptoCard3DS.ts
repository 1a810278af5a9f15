/*
 * Reads the online payments that wait for the holder's confirmation and sends the holder's
 * decision. One query lists the recent requests, another reads a single request by its id, and the
 * mutation turns the wanted status into the action that the service expects. After a success the
 * mutation also updates the cached data of both queries, so that screens show the decision without
 * waiting for a new fetch.
 */
import {
  getCryptoCard3DS,
  getCryptoCard3DSList,
  updateCryptoCard3DS,
} from '#/features/cryptoCard/core/api/cryptoCardContracts';
import { recordFill, recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import {
  CryptoCard3DSAction,
  CryptoCard3DSStatus,
  type CryptoCardTransactionCategory,
  type CryptoCardWalletProvider,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { arrayEntryRemove } from '#/shared/api/core/query/arrayEntry';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { captureUnreachable } from '#/shared/capture/core/captureRuntime';
import { dateNow } from '#/shared/time/dateNow';
import { CRYPTO_CARD_DASHBOARD_3DS_EXPIRATION } from '../cryptoCardConstants';
import type { CryptoCardAmount } from './cryptoCardRequest';
import { CRYPTO_CARD_SPENDING } from './cryptoCardTransactions';

/** An online payment that waits for the holder's word. */
export type CryptoCard3DSRequest = Partial<CryptoCardAmount> & {
  /**
   * Goes into the request's path and is what finds the entry to remove from the cached list.
   */
  id: string;
  status: CryptoCard3DSStatus;
  /** Milliseconds, unlike a transaction's. */
  createdAt: number;
  /** Brenholt only: typing it at the shop is what pays. */
  code?: string;
  merchantName?: string;
  categoryLabel?: CryptoCardTransactionCategory;
  maskedCardNumber?: string;
  /** The phone wallet that the payment comes from. */
  walletProvider?: CryptoCardWalletProvider;
};

export function cryptoCard3DSListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCard3DSListQuery),
    queryFn: async (context) => {
      const requests = recordsWhole(
        await httpContractExecute<CryptoCard3DSRequest[]>(getCryptoCard3DSList(), context),
        ['id', 'createdAt', 'status'],
      );
      const now = dateNow().getTime();
      // The age is measured when the list is fetched, not as time passes, so a request that
      // expires later stays in the data until the next fetch. One that is exactly as old as the
      // limit is dropped. Both sides are in milliseconds.
      return requests.filter(
        ({ createdAt }) => now - createdAt < CRYPTO_CARD_DASHBOARD_3DS_EXPIRATION,
      );
    },
  });
}

/**
 * Unlike the list, this query has no age limit: an expired request can still be read by its id.
 */
export function cryptoCard3DSQuery({ id }: { id: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCard3DSQuery, { id }),
    queryFn: (context) => httpContractExecute<CryptoCard3DSRequest>(getCryptoCard3DS(id), context),
  });
}

/**
 * Callers speak of the status that a request should get, while the service takes a verb. The
 * switch names each status, so the compiler complains when a new one has no action.
 */
function cryptoCard3DSActionFromStatus(status: CryptoCard3DSStatus): CryptoCard3DSAction {
  switch (status) {
    case CryptoCard3DSStatus.Approved:
      return CryptoCard3DSAction.Approve;
    case CryptoCard3DSStatus.ExternalSite:
      return CryptoCard3DSAction.ExternalSite;
    case CryptoCard3DSStatus.Rejected:
      return CryptoCard3DSAction.Reject;
    case CryptoCard3DSStatus.Pending:
      // Pending is the state before a decision, so there is no action that leads to it; getting
      // here is a programming error.
      return captureUnreachable(new Error('cryptoCard tried to patch 3DS status to pending'));
  }
}

/**
 * The transactions' queries are among `changes` because an approved payment affects spending as
 * well.
 */
export function cryptoCard3DSPatchMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCard3DSPatchMutation),
    mutationFn: async ({ id, status }: { id: string; status: CryptoCard3DSStatus }) =>
      httpContractExecute<CryptoCard3DSRequest>(
        updateCryptoCard3DS(id, { status: cryptoCard3DSActionFromStatus(status) }),
      ),
    adds: false,
    changes: [cryptoCard3DSQuery, cryptoCard3DSListQuery, ...CRYPTO_CARD_SPENDING],
    onSuccess: (answer, { id, status }) => {
      // `status` follows the spread and so replaces the cached one. If the request was never
      // cached, spreading `undefined` adds nothing and the status alone is left to go with the
      // answer.
      queryUpdate(cryptoCard3DSQuery({ id }), (request) =>
        recordFill(answer, { ...request, status }),
      );
      // The request leaves the list whatever the decision was, because it no longer waits for one.
      queryUpdate(cryptoCard3DSListQuery(), (list) =>
        arrayEntryRemove(list, (each) => each.id === id),
      );
    },
  });
}
