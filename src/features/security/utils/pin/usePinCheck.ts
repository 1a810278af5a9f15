import { useState } from 'react';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { hapticPlayError, toastErrorShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { sleep } from '#/shared/other/core/sleep';
import { PIN_LENGTH } from '../../components/PinDots';
import type { PinStatus } from '../../components/PinStatus';
import { AUTH_PIN_ATTEMPTS_MAX } from '../../core/pin/AuthPinRecord';
import { AuthPinAttempt, authPinAttempt } from '../../core/pin/authPinAttempt';
import { authPinCountQuery } from '../../core/pin/authPinCountQuery';

/** Milliseconds that a wrong PIN stays in sight. */
const WRONG_SHOWN = 500;

type PinCheckOptions = {
  onRight: () => unknown;
  /** After the last attempt. */
  onExhausted: () => unknown;
};

/** Has the user type the current PIN. Gives what `PinEntry` needs. */
export function usePinCheck({ onExhausted, onRight }: PinCheckOptions) {
  const wrongCount = useQuery(authPinCountQuery()).data ?? 0;
  const [code, setCode] = useState('');
  const [status, setStatus] = useState<PinStatus>();

  const reset = () => {
    setCode('');
    setStatus(undefined);
  };

  const handleWrong = async (attempt: AuthPinAttempt) => {
    hapticPlayError();
    setStatus('error');
    if (attempt === AuthPinAttempt.Exhausted) return onExhausted();
    await sleep(WRONG_SHOWN);
    reset();
  };

  const handleCheckPin = async (entered: string) => {
    try {
      const attempt = await authPinAttempt(entered);
      if (attempt !== AuthPinAttempt.Right) return await handleWrong(attempt);
      setStatus('success');
      await onRight();
    } catch (error) {
      captureException(error);
      toastErrorShow(t('pinCode.toast.notChecked'));
      reset();
    }
  };

  return {
    code,
    status,
    text:
      wrongCount > 0
        ? t('pinCode.attemptsLeft', { count: Math.max(0, AUTH_PIN_ATTEMPTS_MAX - wrongCount) })
        : undefined,
    onChange: (next: string) => {
      setCode(next);
      if (next.length === PIN_LENGTH) void handleCheckPin(next);
    },
    reset,
  };
}
