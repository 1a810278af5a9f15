/*
 * Splits one session change into an end, a start or both: a switch from A to B ends A, then starts
 * B, both marked with `isSwitch`.
 */
import { authSessionEndTell } from '#/features/auth/utils/authSessionLeave';
import type { ApiSessionChange } from '#/shared/api/core/session/apiSessionTypes';
import { globalNotifySessionEnd, globalNotifySessionStart } from './globalNotifySession';

/** Ends the previous session before the new one begins. */
export function globalNotifySessionChange(change: ApiSessionChange): void {
  const { isSwitch, session, sessionPrevious } = change;
  if (sessionPrevious) globalNotifySessionEnd({ ...sessionPrevious, isSwitch });
  // Without a new session there is nothing to start, so a plain sign-out ends up in the `else`.
  if (session) globalNotifySessionStart({ ...session, isSwitch });
  else authSessionEndTell();
}
