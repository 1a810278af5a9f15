/*
 * Submits the send form: it creates a transfer on the server, has it confirmed with a two-factor
 * check and then puts the result screen in the form's place. The submit calls transferSend, which
 * gives twoFaPay three steps: the check before a withdrawal, the creation, and the confirmation of
 * the id that was created. A confirmation whose outcome is unknown counts as done, and an error
 * about the description is shown at the message field.
 */
import { twoFaPerformWithEmailLax } from '#/features/twoFa/utils/perform/twoFaPerformWithEmailLax';
import { twoFaEmailFor } from '#/features/twoFa/utils/twoFaEmailSend';
import { twoFaPay } from '#/features/twoFa/utils/twoFaPay';
import { useWithdrawBefore } from '#/features/withdraw/utils/useWithdrawBefore';
import { keyboardDismiss } from '#/platform/keyboard';
import {
  apiErrorGetMessage,
  apiErrorHasField,
  apiOutcomeIsUnknown,
  isApiError,
} from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { ModalClosedError, useForm } from '#/shared/designSystem';
import { transactionDescriptionIsRequired } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { quickTransferChatCreateMutation } from '../core/api/quickTransferChats';
import {
  QUICK_TRANSFER_CONFIRM_TYPE,
  quickTransferTransactionConfirmMutation,
  quickTransferTransactionMutation,
} from '../core/api/quickTransferTransactions';
import { quickTransferForm } from '../core/quickTransferForm';
import type { QuickTransferFormParams } from '../core/quickTransferRecords';
import { quickTransferCapturePaymentClick } from './quickTransferCapture';

type Draft = { amount: string; currency: string; message?: string };

async function transferCreate(route: QuickTransferFormParams, draft: Draft): Promise<string> {
  // Drops the first character, so '#FFAA00' is sent as 'FFAA00'.
  const color = route.color?.slice(1);
  const { userId } = route;
  // A route with an id has its chat already. Otherwise the chat has to be created before the
  // transfer, and the user id that it answers with takes precedence over the route's.
  const chat = route.id
    ? undefined
    : await mutationExecute(quickTransferChatCreateMutation(), { color, userId });
  const body = { ...draft, color, userId: chat?.userId ?? userId };
  return (await mutationExecute(quickTransferTransactionMutation(), body)).id;
}

/**
 * The e-mail and the confirmation are given the same typeId, the transfer's own id, so that both
 * concern this one transfer.
 */
function transferConfirm(id: string, user: ApiUser): Promise<void> {
  return twoFaPerformWithEmailLax(
    (twoFa) =>
      mutationExecute(quickTransferTransactionConfirmMutation(), { id, twoFa, typeId: id }),
    { user, ...twoFaEmailFor({ type: QUICK_TRANSFER_CONFIRM_TYPE, typeId: id }) },
  );
}

/**
 * Gives a text only where a description is required and the API's error names that field.
 * Undefined tells the caller to pass the error on as it is.
 */
function descriptionErrorOf(error: unknown): string | undefined {
  const isRouted = transactionDescriptionIsRequired() && isApiError(error);
  return isRouted && apiErrorHasField(error, 'description') ? apiErrorGetMessage(error) : undefined;
}

type Submit = Pick<ReturnType<typeof useWithdrawBefore>, 'onBeforeWithdraw'> & {
  messageErrorShow: (text: string) => void;
  route: QuickTransferFormParams;
  user: ApiUser;
};

/** Gives the transfer's id once it is confirmed, or may be. */
async function transferSend(typed: Required<Draft>, submit: Submit): Promise<string> {
  const { messageErrorShow, onBeforeWithdraw, route, user } = submit;
  const { currency: ticker } = typed;
  // The field may hold a decimal comma: '12,5' becomes '12.5' for the check and for the server.
  const amount = typed.amount.replace(',', '.');
  const message = typed.message.trim();
  const capture = (error: ReturnType<typeof captureErrorMake> | null) => {
    if (!route.analytics) return;
    // The event carries the amount as it was typed, so '12,5' stays '12,5' here.
    const payment = { amount: typed.amount, message: typed.message ? message : null, ticker };
    quickTransferCapturePaymentClick({ ...route.analytics, ...payment, error });
  };

  try {
    return await twoFaPay({
      ask: () => onBeforeWithdraw({ amount, ticker }),
      prepare: async () => {
        // A message that is empty or only spaces becomes undefined, so the draft carries no text
        // instead of an empty one.
        const draft = { amount, currency: ticker, message: message || undefined };
        const id = await transferCreate(route, draft);
        // The click counts as successful once the transfer exists. If the confirmation then fails,
        // a second event with the error follows for the same payment.
        capture(null);
        return id;
      },
      confirm: async (id) => {
        await transferConfirm(id, user).catch((error) => {
          // Staying on the form would invite a second payment. The result screen finds out what happened.
          if (!apiOutcomeIsUnknown(error)) throw error;
          capture(captureErrorMake(error));
        });
        // Reached after a confirmation and after an unknown outcome, so both lead on to the result
        // screen.
        return id;
      },
    });
  } catch (error) {
    capture(captureErrorMake(error));
    const description = descriptionErrorOf(error);
    if (description) {
      messageErrorShow(description);
      // The reason already stands at the message field, so the original error goes no further.
      // Throwing still matters: returning would hand onDone a transfer that was refused.
      throw new ModalClosedError();
    }
    throw error;
  }
}

/** The send form. Its submit creates and confirms a transfer to the route's user. */
export function useQuickTransferForm(route: QuickTransferFormParams, user: ApiUser) {
  const navigation = useNavigation();
  const { onBeforeWithdraw } = useWithdrawBefore();
  // A route without an amount opens an empty field, and one without a currency starts with the
  // stable coin.
  const { amount = '', analytics, currency = CURRENCY_STABLE, nickname, userId } = route;

  return useForm({
    defaultValues: { amount, currency, id: userId, message: '' },
    validators: { onSubmit: quickTransferForm },
    onSubmit: async ({ formApi, value }) => {
      keyboardDismiss();
      // Puts the server's text where the validator's own error for the message field would stand.
      const messageErrorShow = (message: string) =>
        formApi.setErrorMap({ onSubmit: { fields: { message } } });
      const id = await transferSend(value, {
        messageErrorShow,
        onBeforeWithdraw,
        route,
        user,
      });
      return { id, ticker: value.currency };
    },
    action: {
      whereToLook: t('quickTransfer.whereToLook'),
      leadsTo: 'QuickTransferSuccess',
      // Replacing takes the form off the stack, so going back from the result doesn't land on a
      // payment that was just sent.
      onDone: (sent) =>
        navigation.replace('QuickTransferSuccess', { ...sent, analytics, nickname }),
    },
  });
}
