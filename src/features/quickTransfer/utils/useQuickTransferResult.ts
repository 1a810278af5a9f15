/*
 * Drives the screen after a confirmed transfer: a countdown in which it can still be cancelled,
 * then its completion and outcome. The polled details feed the status, and the countdown runs
 * while that is pending and no step has been tried. Its end runs 'complete' through
 * useQuickTransferEnd, whereas a successful cancel leads back to the form.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { appStateSubscribe } from '#/platform/appState';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { toastSuccessShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { Routes } from '#/shared/navigation/core/routes';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { quickTransferChatDetailsQuery } from '../core/api/quickTransferChats';
import { quickTransferTransactionDetailsQuery } from '../core/api/quickTransferTransactions';
import { QuickTransferStatus, quickTransferIsOpen } from '../core/quickTransferRecords';
import { useQuickTransferStatus } from '../core/quickTransferSent';
import {
  quickTransferAnalyticsMake,
  quickTransferCapturePaymentConfirm,
} from './quickTransferCapture';
import { quickTransferResolveChatName } from './quickTransferResolveChatName';
import { useQuickTransferEnd } from './useQuickTransferEnd';

export const COUNTDOWN_SECONDS = 10;
/** An exchange may end a transfer by itself, too. */
const POLL_INTERVAL = 3000;

/** Whole seconds that are left. Whoever leaves the screen or the app doesn't wait for the end. */
function useCountdown(isRunning: boolean, onEnd: () => void): number {
  const navigation = useNavigation();
  const [left, setLeft] = useState(COUNTDOWN_SECONDS);
  // The timer, a blur, the background and the unmount can each call end, some of them before a
  // render has changed isRunning. This ref lets onEnd run once only.
  const isOver = useRef(false);
  // An effect event sees the latest isRunning and onEnd, so the listeners below needn't be renewed
  // with each render.
  const end = useEffectEvent(() => {
    if (!isRunning || isOver.current) return;
    isOver.current = true;
    onEnd();
  });
  useEffect(() => {
    if (!isRunning) return;
    // Each tick sets up the next one: 10, 9 and so on to 0, where a timer without delay ends the
    // countdown. Stopping clears the timer and leaves the number as it is.
    const timer = left > 0 ? setTimeout(setLeft, 1000, left - 1) : setTimeout(() => end());
    return () => clearTimeout(timer);
  }, [isRunning, left]);
  useEffect(() => {
    const blurStop = navigation.addListener('blur', () => end());
    const stateStop = appStateSubscribe((state) => state === 'background' && end());
    return () => {
      blurStop();
      stateStop();
    };
  }, [navigation]);
  // Covers a screen that is removed; after a blur that already ended the countdown, this does
  // nothing.
  useEffect(() => () => end(), []);
  return left;
}

type Params = Readonly<Routes['QuickTransferSuccess']>;

/** A confirmed transfer's last seconds, in which it can be taken back, and its outcome. */
export function useQuickTransferResult({ analytics, id, nickname }: Params) {
  const navigation = useNavigation();
  const details = useQuery(quickTransferTransactionDetailsQuery({ id }), {
    // Asks every 3 seconds while there is no data yet or the transfer is open. The resulting false
    // stops the polling.
    refetchInterval: ({ state }) =>
      (!state.data || quickTransferIsOpen(state.data)) && POLL_INTERVAL,
  });
  const transfer = details.data;
  // The chat's id comes with the transfer, so this query waits for it. Until then the name is the
  // transfer's receiver or the route's nickname.
  const { data: chat } = useQuery(
    transfer ? quickTransferChatDetailsQuery({ id: transfer.chatId }) : queryConfigSkip(),
  );
  const name = chat ? quickTransferResolveChatName(chat) : (transfer?.receiver ?? nickname);

  const formReturn = async () => {
    if (!transfer) return;
    const known = await queryEnsure(quickTransferChatDetailsQuery({ id: transfer.chatId }));
    // The user may have moved on while the chat was loading, and popping now would pull them off
    // another screen.
    if (!navigation.isFocused()) return;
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
  const end = useQuickTransferEnd(id, {
    name,
    // It may have come too late.
    onDone: (status) => status === QuickTransferStatus.Cancelled && formReturn(),
    onSettle: (step, error) => {
      // A cancel is no payment, so it isn't captured; nor is a completion without the route's
      // analytics or the loaded transfer.
      if (step === 'cancel' || !analytics || !transfer) return;
      quickTransferCapturePaymentConfirm({
        ...analytics,
        amount: transfer.amount,
        error: error ? captureErrorMake(error) : null,
        message: transfer.message ?? null,
        ticker: transfer.currency,
      });
    },
  });

  const status = useQuickTransferStatus(id, transfer?.status);
  // The step is set as soon as one is tried, before the status changes, and is never cleared. So a
  // press stops the countdown at once, and a failed try doesn't restart it.
  const isCounting = status === QuickTransferStatus.Pending && !end.step;
  const secondsLeft = useCountdown(isCounting, () => void end.run('complete'));
  return { details, end, name, secondsLeft: isCounting ? secondsLeft : undefined, status };
}
