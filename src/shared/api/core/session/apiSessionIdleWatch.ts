import { focusManager } from '@tanstack/react-query';
import { appStateGet, appStateSubscribe } from '#/platform/appState';
import { presenceListen, touchListen } from '#/platform/touchListen';
import { endAll } from '#/shared/other/core/endAll';
import { noop } from '#/shared/other/core/noop';
import { DURATION_MINUTE } from '#/shared/time/duration';
import { apiSessionInvalidate } from './apiSessionChange';
import { apiUser } from './apiUser';

/** The shortest time after which a user can have the exchange log them out is a quarter of an hour. */
const ATTENTION = 5 * DURATION_MINUTE;

/**
 * What the app reads by itself counts as the user's activity. So for those whom the exchange logs out by
 * time it rests while it lies open and nobody touches it, as it does in the background; the next touch
 * reads anew what is old by then. All others can watch it for hours.
 */
function restUntouched(): () => void {
  let rest: ReturnType<typeof setInterval> | undefined;
  const follow = () => {
    clearInterval(rest);
    focusManager.setFocused(appStateGet() === 'active');
    rest = setInterval(() => {
      if (apiUser()?.autoexit === 1) focusManager.setFocused(false);
    }, ATTENTION);
  };
  follow();
  return endAll([
    () => clearInterval(rest),
    appStateSubscribe(follow),
    touchListen(follow),
    presenceListen(follow),
  ]);
}

/** When the exchange has ended the session, if nobody asks for anything until then. */
function endAt(times = 1): number {
  const idle = apiUser()?.logoutTime;
  // What was asked for last may have been on its way for a minute.
  return idle ? performance.now() + (times * idle + 1) * DURATION_MINUTE : Number.POSITIVE_INFINITY;
}

/**
 * Lets the exchange end the session of whoever leaves the phone lying about, and notices it: otherwise
 * the account would stay on its screen until somebody touches it. To ask earlier would keep the session
 * alive. Returns what ends the watch.
 */
export function apiSessionIdleWatch(): () => void {
  let dueAt = Number.POSITIVE_INFINITY;
  const timer = setInterval(() => {
    if (performance.now() < dueAt) return;
    apiSessionInvalidate().then(() => {
      // Another window uses it. Two that lie about would keep it alive by asking in turn, were it not for
      // the longer pause.
      if (!focusManager.isFocused()) dueAt = endAt(2);
    }, noop);
  }, DURATION_MINUTE);
  return endAll([
    () => clearInterval(timer),
    focusManager.subscribe((isThere) => {
      dueAt = isThere ? Number.POSITIVE_INFINITY : endAt();
    }),
    restUntouched(),
  ]);
}
