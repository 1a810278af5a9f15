import { useLayoutEffect, useState } from 'react';
import { ActivityAppState } from '#/platform/ActivityAppState';
import { drawNow } from '#/platform/drawNow';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { authPinQuery } from '../../core/pin/authPinQuery';
import { pinIsKnownAbsent, pinLockStore } from '../../core/pin/pinLock';
import { supportChatLock, supportChatResume, supportChatSuspend } from '../../core/supportChatLock';
import { useInactiveEffectEager } from '../useInactiveEffectEager';

/** Milliseconds away from the app, after which it asks for the PIN. */
const AWAY_MAX = 60_000;

/**
 * Whether the lock screen covers the app, and the way to release it. The app starts closed, and opens
 * by itself only when it is known that there is no PIN.
 */
export function usePinGate(): [isLocked: boolean, setIsClosed: (isClosed: boolean) => void] {
  // The stored session, which a restart knows at once.
  const isLoggedIn = useIsLoggedIn();
  const { data: record } = useQuery(authPinQuery());
  const isPinKnownAbsent = pinIsKnownAbsent(record);
  const isActive = isLoggedIn && !isPinKnownAbsent;
  const [isClosed, setIsClosed] = useState(() => {
    if (isActive) supportChatLock();
    return true;
  });

  // A PIN made from now on asks for itself only after the next time away.
  if (isClosed && isPinKnownAbsent) setIsClosed(false);

  // The start held the chat back before it was known that no PIN screen would release it.
  useLayoutEffect(() => {
    if (isPinKnownAbsent) void supportChatResume();
  }, [isPinKnownAbsent]);

  const close = () => {
    if (!isActive) return;
    // Whoever comes back must not see the balances for the blink of an eye.
    drawNow(() => setIsClosed(true));
    supportChatSuspend().catch(captureException);
  };
  useInactiveEffectEager(AWAY_MAX, close, ActivityAppState.addEventListener);

  const isLocked = isClosed && isActive;
  useLayoutEffect(() => pinLockStore.setState({ isLocked }), [isLocked]);

  return [isLocked, setIsClosed];
}
