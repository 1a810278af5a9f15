import { focusManager } from '@tanstack/react-query';
import { appStateGet, appStateSubscribe } from '#/platform/appState';
import { presenceListen, touchListen } from '#/platform/touchListen';
import { endAll } from '#/shared/other/core/endAll';
import { noop } from '#/shared/other/core/noop';
import { storage } from '#/shared/other/utils/storage/storage';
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

/** In minutes, if the exchange doesn't tell after how many it logs the user out. */
const IDLE_SHORTEST = 15;

/** The app's windows share one session, so they also share since when none of them asks for anything. */
const QUIET_KEY = 'session.quietSince';

function quietNote(): void {
  storage.set(QUIET_KEY, Date.now());
}

function isQuietFor(minutes: number): boolean {
  // The phone's clock may have been set back meanwhile.
  const time = Math.abs(Date.now() - (storage.getNumber(QUIET_KEY) ?? 0));
  return time >= minutes * DURATION_MINUTE;
}

/**
 * Lets the exchange end the session of whoever leaves the phone lying about, and notices it: otherwise
 * the account would stay on its screen until somebody touches it. To ask earlier would keep the session
 * alive. Returns what ends the watch.
 */
export function apiSessionIdleWatch(): () => void {
  let idleGuess = IDLE_SHORTEST;
  const timer = setInterval(() => {
    const user = apiUser();
    if (focusManager.isFocused() || user?.autoexit !== 1) return;
    // What was asked for last may have been on its way for a minute.
    if (!isQuietFor((user.logoutTime ?? idleGuess) + 1)) return;
    apiSessionInvalidate().then(() => {
      // Another window is in use, or the time is one of the longer ones: the next is about four times it.
      quietNote();
      idleGuess *= 4;
    }, noop);
  }, DURATION_MINUTE);
  return endAll([
    () => clearInterval(timer),
    focusManager.subscribe((isThere) => {
      if (isThere) idleGuess = IDLE_SHORTEST;
      else quietNote();
    }),
    restUntouched(),
  ]);
}
