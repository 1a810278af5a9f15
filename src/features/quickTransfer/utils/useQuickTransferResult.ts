import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { actionStepsRun } from '#/shared/action/actionStep';
import { useIsInFrontGet } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { toastSuccessShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { noop } from '#/shared/other/core/noop';
import { quickTransferChatDetailsQuery } from '../core/api/quickTransferChats';
import {
  quickTransferTransactionCancelMutation,
  quickTransferTransactionCompleteMutation,
  quickTransferTransactionDetailsQuery,
} from '../core/api/quickTransferTransactions';
import {
  type QuickTransferAnalytics,
  QuickTransferStatus,
  quickTransferIsOpen,
} from '../core/quickTransferRecords';
import {
  quickTransferAnalyticsMake,
  quickTransferCapturePaymentConfirm,
} from './quickTransferCapture';
import { quickTransferResolveChatName } from './quickTransferResolveChatName';

export const COUNTDOWN_SECONDS = 10;
/** The exchange ends a transfer by itself too. */
const POLL_INTERVAL = 3000;

type Step = 'cancel' | 'complete';

const ENDS = {
  cancel: QuickTransferStatus.Cancelled,
  complete: QuickTransferStatus.Completed,
} as const;

const isKnown = (status: string | undefined) =>
  Object.values<string | undefined>(QuickTransferStatus).includes(status);

/** Whole seconds that are left. */
function useCountdown(isRunning: boolean, onEnd: () => void): number {
  const [left, setLeft] = useState(COUNTDOWN_SECONDS);
  const end = useEffectEvent(onEnd);
  useEffect(() => {
    if (!isRunning) return;
    const timer = left > 0 ? setTimeout(setLeft, 1000, left - 1) : setTimeout(() => end());
    return () => clearTimeout(timer);
  }, [isRunning, left]);
  return left;
}

/** Ends a confirmed transfer. Of the countdown and the two buttons, the first one wins. */
export function useQuickTransferResult(id: string, analytics: QuickTransferAnalytics | undefined) {
  const navigation = useNavigation();
  const isInFront = useIsInFrontGet();
  const details = useQuery(quickTransferTransactionDetailsQuery({ id }), {
    refetchInterval: ({ state }) =>
      (!state.data || quickTransferIsOpen(state.data)) && POLL_INTERVAL,
  });
  const transfer = details.data;
  const { data: chat } = useQuery(
    transfer ? quickTransferChatDetailsQuery({ id: transfer.chatId }) : queryConfigSkip(),
  );
  const [last, setLast] = useState<{ step: Step; state: 'done' | 'failed' | 'running' }>();
  const isTaken = useRef(false);

  /** The failure, if there was one. */
  const stepRun = async (step: Step) => {
    isTaken.current = true;
    setLast({ step, state: 'running' });
    const mutation =
      step === 'cancel'
        ? quickTransferTransactionCancelMutation()
        : quickTransferTransactionCompleteMutation();
    const words = { whereToLook: t('quickTransfer.result.whereToLook') };
    const sent = actionStepsRun(() => mutationExecute(mutation, { id }), words, isInFront);
    const failure = await sent.then(noop, (error) => ({ error }));
    if (failure) actionErrorReport(failure.error, words);
    isTaken.current = !failure;
    setLast({ step, state: failure ? 'failed' : 'done' });
    return failure;
  };

  const complete = async () => {
    if (isTaken.current) return;
    const failure = await stepRun('complete');
    if (!analytics || !transfer) return;
    quickTransferCapturePaymentConfirm({
      ...analytics,
      amount: transfer.amount,
      error: failure ? captureErrorMake(failure.error) : null,
      message: transfer.message ?? null,
      ticker: transfer.currency,
    });
  };

  const cancel = async () => {
    if (isTaken.current || (await stepRun('cancel')) || !transfer) return;
    // It may have come too late.
    const ended = queryGet(quickTransferTransactionDetailsQuery({ id }));
    if (ended?.status !== QuickTransferStatus.Cancelled) return;
    const known = await queryEnsure(quickTransferChatDetailsQuery({ id: transfer.chatId })).catch(
      noop,
    );
    if (!known || !isInFront()) return;
    // The screen that says so is left.
    toastSuccessShow(t('quickTransfer.result.cancelled.text'));
    navigation.popTo('QuickTransferForm', {
      analytics: quickTransferAnalyticsMake('chat'),
      color: known.color,
      id: transfer.chatId,
      nickname: quickTransferResolveChatName(known),
      userId: known.userId,
    });
  };

  // Until it has been ended here, one whose state isn't told is pending.
  const untold = last?.state === 'done' ? ENDS[last.step] : QuickTransferStatus.Pending;
  const status = transfer && !isKnown(transfer.status) ? untold : transfer?.status;
  const isCounting = status === QuickTransferStatus.Pending && !last;
  const secondsLeft = useCountdown(isCounting, () => void complete());

  return {
    cancel,
    chat,
    complete,
    details,
    last,
    secondsLeft: isCounting ? secondsLeft : undefined,
    status,
  };
}
