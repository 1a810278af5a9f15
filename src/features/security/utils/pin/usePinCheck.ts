/*
 * Hands each PIN from the pad to authPinAttempt and turns the result into the verdict that
 * pinTyping waits for. A right PIN and the last wrong one end in 'done', after which the pad
 * judges nothing more; otherwise 'refused' lets the user try again. The text about attempts left
 * comes from a query of its own, not from the attempt's result.
 */
import { useState } from 'react';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { hapticPlayError, toastErrorShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { sleep } from '#/shared/other/core/sleep';
import type { PinStatus } from '../../components/PinStatus';
import { AUTH_PIN_ATTEMPTS_MAX } from '../../core/pin/AuthPinRecord';
import { AuthPinAttempt, authPinAttempt } from '../../core/pin/authPinAttempt';
import { authPinCountQuery } from '../../core/pin/authPinCountQuery';
import type { PinVerdict } from './pinTyping';
import { usePinTyping } from './usePinTyping';

/** Milliseconds that a wrong PIN stays in sight. */
const WRONG_SHOWN = 500;

type PinCheckOptions = {
  onRight: () => unknown;
  /** After the last attempt. */
  onExhausted: () => unknown;
};

/** Has the user type the current PIN. Gives what `PinEntry` needs. */
export function usePinCheck({ onExhausted, onRight }: PinCheckOptions) {
  // Counts as 0 until loaded, which shows no text.
  const wrongCount = useQuery(authPinCountQuery()).data ?? 0;
  const [status, setStatus] = useState<PinStatus>();

  const handleCheckPin = async (pin: string): Promise<PinVerdict> => {
    try {
      const attempt = await authPinAttempt(pin);
      if (attempt === AuthPinAttempt.Right) {
        setStatus('success');
        // Awaited inside the try: if the handler rejects, the error is reported and the pad opens
        // again.
        await onRight();
        return 'done';
      }
      hapticPlayError();
      setStatus('error');
      if (attempt === AuthPinAttempt.Exhausted) {
        await onExhausted();
        return 'done';
      }
      // The verdict is held back meanwhile, so the pad judges no other PIN while this one is shown
      // as wrong.
      await sleep(WRONG_SHOWN);
    } catch (error) {
      captureException(error);
      toastErrorShow(t('pinCode.toast.notChecked'));
    }
    setStatus(undefined);
    return 'refused';
  };

  return {
    status,
    text:
      wrongCount > 0
        ? t('pinCode.attemptsLeft', { count: Math.max(0, AUTH_PIN_ATTEMPTS_MAX - wrongCount) })
        : undefined,
    typing: usePinTyping({ onPin: handleCheckPin }),
  };
}
