/*
 * Runs the phone's biometric prompt for the lock screen and calls onUnlock only if the user passed
 * and the session and PIN record still permit it. One prompt runs at a time. Failures end as a
 * toast and a plain false, so the hook needs no error handling of its own.
 */
import { useRef, useState } from 'react';
import { LocalAuthErrorCode } from '#/platform/localAuthentication';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { isLoggedIn } from '#/shared/api/core/session/apiSession';
import { toastErrorShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { sleep } from '#/shared/other/core/sleep';
import { checksStoreActions } from '#/shared/other/store/checksStore';
import { authPinCanUnlock } from '../../core/pin/AuthPinRecord';
import { authPinQuery } from '../../core/pin/authPinQuery';
import { securityStoreActions } from '../../core/securityStore';
import { BiometryResponse, biometryPrompt } from '../localAuth/biometryPrompt';

/** Milliseconds: the lock screen is drawn before the phone's prompt lies over it. */
const PROMPT_DELAY = 32;
const ANIMATION_END_DELAY = 800;

/**
 * Keyed by the phone's error codes, which biometryPrompt rejects with as the message. Any other
 * message gets the text for a cancelled prompt.
 */
const ERROR_TEXTS: Record<string, string> = {
  [LocalAuthErrorCode.Lockout]: 'pinCode.toast.biometry.tooManyAttempts',
  [LocalAuthErrorCode.NotAvailable]: 'pinCode.toast.biometry.disabled',
};

function handleBiometryError({ message }: Error): void {
  toastErrorShow(t(ERROR_TEXTS[message] ?? 'pinCode.toast.biometry.cancel'));
}

/** Whether the user passed, and what is stored allows it now, not when the prompt appeared. */
async function biometryPass(): Promise<boolean> {
  try {
    await sleep(PROMPT_DELAY);
    checksStoreActions().setIsBiometryAnimationActive(true);
    // With false, a phone that can't recognise anybody rejects here, and pinConfirm is never
    // reached.
    const answer = await biometryPrompt({ passIfUnavailable: false });
    const canUnlock = isLoggedIn() && authPinCanUnlock(queryGet(authPinQuery()));
    return canUnlock && answer === BiometryResponse.Pass;
  } catch (error) {
    // If the session ended while the prompt was up, the failure stays silent.
    if (error instanceof Error && isLoggedIn()) handleBiometryError(error);
    return false;
  }
}

/** Unlocks with the phone's fingerprint or face check. */
export function useBiometryUnlock(onUnlock: () => void) {
  const [isPrompting, setIsPrompting] = useState(false);
  // A ref changes at once, whereas the state is seen only after a render, so two quick calls can't
  // both get past the check.
  const isRunning = useRef(false);

  const promptBiometry = async () => {
    if (isRunning.current) return;
    isRunning.current = true;
    setIsPrompting(true);
    const isPassed = await biometryPass();
    isRunning.current = false;
    setIsPrompting(false);
    // Runs after a failure too, so the flag doesn't stay set when the user cancels.
    setTimeout(() => checksStoreActions().setIsBiometryAnimationActive(false), ANIMATION_END_DELAY);
    if (!isPassed) return;
    securityStoreActions().setBiometryIdentitySaved(true);
    onUnlock();
  };
  return { isPrompting, promptBiometry };
}
