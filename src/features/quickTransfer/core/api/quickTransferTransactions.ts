/*
 * Takes a transfer from its creation through the confirmation to its end, and reads its details
 * and the daily limit. Creating gives the id that confirming, completing and cancelling need.
 * Confirming notes the transfer on the phone as pending, and both ways of ending it share one path
 * that replaces the note, settles the actions for that id and corrects the cached details. Reading
 * the details settles them too, if the transfer turns out to have ended elsewhere.
 */
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { actionsSettle } from '#/shared/action/actionSubject';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import {
  apiErrorHasField,
  apiOutcomeIsUnknown,
  isApiError,
} from '#/shared/api/core/error/apiError';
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
  quickTransferStatusRead,
  type QuickTransferTransactionRecord as Transaction,
} from '../quickTransferRecords';
import { quickTransferSentNote } from '../quickTransferSent';
import { QUICK_TRANSFER_CHATS, quickTransferChatHistoryQuery } from './quickTransferChats';

const PATH = '/v2/quick-send/transactions';

/** What the code by e-mail is for. */
export const QUICK_TRANSFER_CONFIRM_TYPE = 'quick_send_withdraw';

type TransactionId = { id: string };

const pathOf = (id: string, end = '') => fillPath(`${PATH}/:id${end}`, { id });

/** For whoever learns its state, or that it has ended. */
function transactionSettle(id: string, status?: QuickTransferStatus): void {
  // Created and pending transfers can still be acted on, so their actions are left alone. A
  // missing state doesn't count as open: whoever knows only that the transfer has ended can leave
  // it out.
  if (quickTransferIsOpen({ status })) return;
  actionsSettle(id, [
    quickTransferTransactionCancelMutation,
    quickTransferTransactionCompleteMutation,
    quickTransferTransactionConfirmMutation,
  ]);
}

export function quickTransferTransactionDetailsQuery({ id }: TransactionId) {
  return queryConfigMake({
    queryKey: queryKeyMake(quickTransferTransactionDetailsQuery, { id }),
    queryFn: async (context) => {
      const transfer = await httpRead<Transaction>(context, pathOf(id));
      const status = quickTransferStatusRead(transfer.status);
      // A word that can't be read gives no state, and passing that on would settle the transfer as
      // if it had ended.
      if (status) transactionSettle(id, status);
      return { ...transfer, status };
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

/** Gives its new state. A repeat finds it ended, and changes nothing. */
async function transactionEnd(id: string, step: string, success: QuickTransferStatus) {
  const ended = await httpPost<Transaction>(pathOf(id, step)).catch((error) => {
    // An error with a `transaction` field is taken as a sign that the transfer is no longer open.
    // Its actions are settled and its note is dropped, since how it ended isn't known. Other
    // errors leave both as they were, and the caller gets the error in either case.
    if (isApiError(error) && apiErrorHasField(error, 'transaction')) {
      transactionSettle(id);
      quickTransferSentNote(id);
    }
    throw error;
  });
  // The answer's own state comes first, and the expected one fills in if it can't be read:
  // "incomplete" after completing counts as completed. If the answer says pending, the note stays
  // pending and the actions aren't settled.
  const status = quickTransferStatusRead(ended.status) ?? success;
  quickTransferSentNote(id, status);
  transactionSettle(id, status);
  // Only the state is replaced; the other details that are cached stay.
  queryUpdate(quickTransferTransactionDetailsQuery({ id }), (known) => ({ ...known, status }));
  return status;
}

type TransactionBody = Record<'amount' | 'currency' | 'userId', string> & {
  color?: string;
  message?: string;
};

/** Moves no money yet. */
export function quickTransferTransactionMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(quickTransferTransactionMutation),
    // Asks for the `id` by name, because the paths of all later steps are built from it.
    mutationFn: (body: TransactionBody) =>
      httpAsk<Transaction>({ method: 'POST', url: { path: PATH }, body }, ['id']),
    changes: [],
  });
}

type Confirmation = TransactionId & { twoFa: TwoFaPayload; typeId: string };

/** Sets the money aside, until the transfer is completed or cancelled. */
export function quickTransferTransactionConfirmMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(quickTransferTransactionConfirmMutation),
    mutationFn: async ({ id, twoFa: { code, passkey, totp }, typeId }: Confirmation) => {
      const body = { code, id, passkey, totp, type: QUICK_TRANSFER_CONFIRM_TYPE, typeId };
      // Should the app end before the answer is there, it asks at its next start.
      quickTransferSentNote(id, QuickTransferStatus.Pending);
      // After a clear refusal nothing is pending, so the note goes. If the outcome is unknown, the
      // money may have been set aside: the note stays, and `quickTransferLeftFind` can still come
      // upon the transfer. The error is passed on either way.
      await httpPost(pathOf(id, '/confirm'), body).catch((error) => {
        if (!apiOutcomeIsUnknown(error)) quickTransferSentNote(id);
        throw error;
      });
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
    // Cancelled is only the fallback: if the answer says that the transfer was completed, that is
    // what gets noted and returned.
    mutationFn: ({ id }: TransactionId) =>
      transactionEnd(id, '/cancel', QuickTransferStatus.Cancelled),
    adds: false,
    changes: TRANSFERS,
  });
}
