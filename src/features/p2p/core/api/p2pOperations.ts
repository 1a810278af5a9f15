import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import type { PickedFile } from '#/platform/filePick';
import { actionsSettle } from '#/shared/action/actionSubject';
import { type Needed, recordFill } from '#/shared/api/core/answers/recordsWhole';
import { stateIsRefusal } from '#/shared/api/core/answers/states';
import { pathSegmentEncode } from '#/shared/api/core/contract/fillPath';
import { httpAsk } from '#/shared/api/core/http/httpAsk';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryInvalidateAll } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { DURATION_SECOND, DURATION_ZERO } from '#/shared/time/duration';
import { P2pHistoryStatus, type P2pType } from '../p2pEnums';
import { p2pOrderRead } from '../p2pOrderRead';

export type P2pRequisite = { address: string } | { cardToken: string };

type P2pCreation = {
  /** What the user gives. */
  amount: string;
  currencyFrom: string;
  currencyTo: string;
  name?: string;
  requisite: P2pRequisite;
};

export type P2pDepositOrder = {
  /** Also that of the deposit in the history; an exchange may give it only there. */
  id?: string;
  /** The receipt is uploaded under it: without one, whoever pays can't prove it. */
  hash?: string;
  /** Missing while nothing was paid. */
  status?: string;
  /** The crypto that arrives. */
  amount?: string;
  /** The fiat money to transfer. */
  baseAmount: string;
  currencyFrom: string;
  currencyTo: string;
  /** In seconds since 1970. */
  expiresAt?: number | null;
  /** The seller's card, account number or IBAN. */
  requisite?: string;
  recipientName?: string;
};

/** What the answer to its creation may leave out, the order itself must tell: nobody can pay it without. */
type P2pPayableOrder = P2pDepositOrder & { hash: string; requisite: string };

/** Nothing moves until it is confirmed. */
export type P2pWithdrawal = {
  id: string;
  /** The fiat money that arrives. */
  amount: string;
  /** The crypto that leaves. */
  baseAmount: string;
  currencyFrom: string;
  currencyTo: string;
  /** Where the money goes; a card is masked. */
  requisite?: string;
};

export type P2pHistoryItem = {
  id: string;
  method: P2pType;
  amount: string;
  ticker: string;
  /** A `P2pHistoryStatus`, or one that the app doesn't know yet. */
  status: string;
  /** In seconds since 1970. */
  expiresAt?: number;
};

export type P2pReceiptUpload = { file: PickedFile; hash: string };

const HISTORY_LENGTH = 20;
const PENDING_POLL = 3 * DURATION_SECOND;
const UNCONFIRMED_POLL = 30 * DURATION_SECOND;
const PAYING_POLL = 5 * DURATION_SECOND;

/** The latest operations, asked again while one of them is unfinished. */
export function p2pHistoryQuery() {
  return queryConfigMake<P2pHistoryItem[]>({
    queryKey: queryKeyMake(p2pHistoryQuery),
    queryFn: (context) => httpRead(context, `/v2/p2p/history?limit=${HISTORY_LENGTH}`),
    staleTime: DURATION_ZERO,
    refetchInterval: ({ state }) => {
      const items: P2pHistoryItem[] | undefined = state.data;
      const has = (wanted: string) => items?.some(({ status }) => status === wanted);
      if (has(P2pHistoryStatus.Pending)) return PENDING_POLL;
      return has(P2pHistoryStatus.Unconfirmed) ? UNCONFIRMED_POLL : false;
    },
  });
}

export function p2pHistoryReload(): void {
  void queryInvalidateAll(p2pHistoryQuery);
}

/** Until it has a receipt; one that comes after the time is over may still be taken. */
export function p2pDepositIsPayable({ status }: P2pDepositOrder): boolean {
  return !status || status === P2pHistoryStatus.Unconfirmed || stateIsRefusal(status);
}

/** Followed while it waits for its payment: the seller or another phone may end it. */
export function p2pDepositQuery(id: string) {
  return queryConfigMake<P2pDepositOrder>({
    queryKey: queryKeyMake(p2pDepositQuery, { id }),
    queryFn: async (context) => {
      const path = `/v2/p2p/deposits/${pathSegmentEncode(id, 'An order needs its id')}`;
      const read = p2pOrderRead(await httpRead<P2pPayableOrder>(context, path));
      const order = recordFill<P2pPayableOrder>(read, { id });
      if (order.hash && !p2pDepositIsPayable(order)) {
        actionsSettle(order.hash, [p2pReceiptUploadMutation]);
      }
      return order;
    },
    staleTime: DURATION_ZERO,
    refetchInterval: ({ state }) => {
      const order: P2pDepositOrder | undefined = state.data;
      const isOpen = !order?.status || order.status === P2pHistoryStatus.Unconfirmed;
      return isOpen && PAYING_POLL;
    },
  });
}

function ask<Data extends object>(path: string, body: object, needed: Needed<Data>): Promise<Data> {
  return httpAsk<Data>({ method: 'POST', url: { path }, body }, needed);
}

export function p2pCardTokenMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(p2pCardTokenMutation),
    mutationFn: async (card: { cardNumber: string; type: P2pType }) =>
      (await ask<{ token: string }>('/v2/p2p/cards', card, ['token'])).token,
    changes: [],
  });
}

export function p2pDepositCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(p2pDepositCreateMutation),
    mutationFn: async (creation: P2pCreation) =>
      p2pOrderRead(await httpPost<P2pDepositOrder>('/v2/p2p/deposits', creation)),
    changes: [p2pHistoryQuery],
  });
}

/** Sending a receipt again pays nothing again. */
export function p2pReceiptUploadMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(p2pReceiptUploadMutation),
    mutationFn: async ({ file, hash }: P2pReceiptUpload) => {
      const form = new FormData();
      form.append('file', file.content, file.name);
      await httpPost(
        `/v2/p2p/receipts/${pathSegmentEncode(hash, 'A receipt needs its order')}`,
        form,
      );
    },
    recordOf: ({ hash }) => hash,
    adds: false,
    changes: [p2pHistoryQuery, p2pDepositQuery],
  });
}

/** Moves nothing: that is done by the confirmation. */
export function p2pWithdrawCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(p2pWithdrawCreateMutation),
    mutationFn: (creation: P2pCreation) =>
      ask<P2pWithdrawal>('/v2/p2p/withdraws', creation, ['id']),
    changes: [p2pHistoryQuery],
  });
}

export function p2pWithdrawConfirmMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(p2pWithdrawConfirmMutation),
    mutationFn: async ({ id, twoFa }: { id: string; twoFa: TwoFaPayload }) => {
      const { code, passkey, totp } = twoFa;
      const segment = pathSegmentEncode(id, 'A withdrawal needs its id');
      const path = `/v2/p2p/withdraws/${segment}/confirm`;
      await httpPost(path, { code, passkey, totp });
    },
    adds: false,
    changes: [p2pHistoryQuery],
  });
}
