import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { actionsSettle } from '#/shared/action/actionSubject';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { answerAccept } from '#/shared/api/core/http/answerAccept';
import { httpAsk } from '#/shared/api/core/http/httpAsk';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { QUERY_MINUTE } from '#/shared/api/core/query/queryDefaults';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import {
  type QuickTransferSettings,
  QuickTransferStatus,
  quickTransferIsOpen,
  type QuickTransferTransactionRecord as Transaction,
} from '../quickTransferRecords';
import { QUICK_TRANSFER_CHATS, quickTransferChatHistoryQuery } from './quickTransferChats';

const PATH = '/v2/quick-send/transactions';

/** What the code by e-mail is for. */
export const QUICK_TRANSFER_CONFIRM_TYPE = 'quick_send_withdraw';

type TransactionId = { id: string };

const pathOf = (id: string, end = '') => fillPath(`${PATH}/:id${end}`, { id });

export function quickTransferTransactionDetailsQuery({ id }: TransactionId) {
  return queryConfigMake({
    queryKey: queryKeyMake(quickTransferTransactionDetailsQuery, { id }),
    queryFn: async (context) => {
      const transfer = await httpRead<Transaction>(context, pathOf(id));
      if (transfer.status && !quickTransferIsOpen(transfer)) {
        actionsSettle(id, [
          quickTransferTransactionCancelMutation,
          quickTransferTransactionCompleteMutation,
          quickTransferTransactionConfirmMutation,
        ]);
      }
      return transfer;
    },
    gcTime: 3 * QUERY_MINUTE,
    staleTime: 3 * QUERY_MINUTE,
  });
}

export function quickTransferSettingsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(quickTransferSettingsQuery),
    queryFn: () =>
      httpExecute<QuickTransferSettings>({
        method: 'GET',
        url: { path: '/v2/quick-send/settings' },
      }),
  });
}

/** Whatever tells of a transfer. */
const TRANSFERS = [
  ...QUICK_TRANSFER_CHATS,
  quickTransferChatHistoryQuery,
  quickTransferTransactionDetailsQuery,
  quickTransferSettingsQuery,
];

async function transactionEnd(id: string, step: string, status: QuickTransferStatus) {
  const ended = await httpPost<Transaction>(pathOf(id, step));
  queryUpdate(quickTransferTransactionDetailsQuery({ id }), (known) => ({
    ...known,
    status: ended.status ?? status,
  }));
}

type TransactionBody = Record<'amount' | 'color' | 'currency' | 'userId', string> & {
  message?: string;
};

/** Moves no money yet. */
export function quickTransferTransactionMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(quickTransferTransactionMutation),
    mutationFn: (body: TransactionBody) =>
      httpAsk<Transaction>({ method: 'POST', url: { path: PATH }, body }, ['id']),
    changes: [],
  });
}

type Confirmation = TransactionId & { twoFa: TwoFaPayload; typeId: string };

/** Sets the money aside. It leaves after a while, unless the transfer is cancelled. */
export function quickTransferTransactionConfirmMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(quickTransferTransactionConfirmMutation),
    mutationFn: async ({ id, twoFa: { code, passkey, totp }, typeId }: Confirmation) => {
      const body = { code, id, passkey, totp, type: QUICK_TRANSFER_CONFIRM_TYPE, typeId };
      await answerAccept(httpPost<object>(pathOf(id, '/confirm'), body));
    },
    adds: false,
    changes: TRANSFERS,
  });
}

export function quickTransferTransactionCompleteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(quickTransferTransactionCompleteMutation),
    mutationFn: ({ id }: TransactionId) =>
      transactionEnd(id, '/complete', QuickTransferStatus.Completed),
    adds: false,
    changes: TRANSFERS,
  });
}

export function quickTransferTransactionCancelMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(quickTransferTransactionCancelMutation),
    mutationFn: ({ id }: TransactionId) =>
      transactionEnd(id, '/cancel', QuickTransferStatus.Cancelled),
    adds: false,
    changes: TRANSFERS,
  });
}
