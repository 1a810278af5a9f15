import { focusManager } from '@tanstack/react-query';
import { noop } from '#/shared/other/core/noop';
import { DURATION_MINUTE } from '#/shared/time/duration';
import { apiSessionInvalidate } from './apiSessionChange';
import { apiUser } from './apiUser';

/** When the exchange has ended the session, if nobody asks for anything until then. */
function endAt(times = 1): number {
  const idle = apiUser()?.logoutTime;
  // What was asked for last may have been on its way for a minute.
  return idle ? performance.now() + (times * idle + 1) * DURATION_MINUTE : Number.POSITIVE_INFINITY;
}

/**
 * Notices that the exchange has ended the session because the phone lies about: otherwise the account
 * would stay on its screen until somebody touches it. To ask earlier would keep the session alive.
 * Returns what ends the watch.
 */
export function apiSessionIdleWatch(): () => void {
  let dueAt = Number.POSITIVE_INFINITY;
  const unsubscribe = focusManager.subscribe((isThere) => {
    dueAt = isThere ? Number.POSITIVE_INFINITY : endAt();
  });
  const timer = setInterval(() => {
    if (performance.now() < dueAt) return;
    apiSessionInvalidate().then(() => {
      // Another window uses it. Two that lie about would keep it alive by asking in turn, were it not for
      // the longer pause.
      if (!focusManager.isFocused()) dueAt = endAt(2);
    }, noop);
  }, DURATION_MINUTE);
  return () => {
    clearInterval(timer);
    unsubscribe();
  };
}
