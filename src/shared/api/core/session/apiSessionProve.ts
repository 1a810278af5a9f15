// The session is a cookie, which all windows of the browser share: another one may enter another account
// or sign in as somebody else. What acts leaves only a window that shows the account it would act for.
import { appRestart } from '#/platform/appRestart';
import { noop } from '#/shared/other/core/noop';
import { HttpError } from '../error/HttpError';
import {
  apiSession,
  apiSessionFromUser,
  apiSessionIsOutdated,
  apiSessionIsSame,
  apiSessionIsSwitching,
  isLoggedIn,
} from './apiSession';
import { fetchApiSettings } from './apiSettingsQuery';
import { apiStore } from './apiStore';
import { apiUser } from './apiUser';

/** The session has changed, and nobody has read yet whose it is. */
let isInDoubt = false;
/** It is another account's: this window can only start anew. */
let isForeign = false;
let reading: Promise<void> | undefined;

async function sessionRead(): Promise<void> {
  const { user } = await fetchApiSettings();
  isInDoubt = false;
  // Whoever is signed in no more is told by the answer to any request.
  isForeign = !!user && !apiSessionIsSame(apiSessionFromUser(user), apiSession());
  if (isForeign) appRestart();
}

function sessionReadOnce(): Promise<void> {
  reading ??= sessionRead().finally(() => {
    reading = undefined;
  });
  return reading;
}

/** For whoever hears from the exchange that the session has changed. */
export async function apiSessionDoubt(): Promise<void> {
  // This window changes it, and reads it then.
  if (apiStore.getState().isSwitchOpen) return;
  isInDoubt = true;
  // What acts next asks again.
  await sessionReadOnce().catch(noop);
}

/** Before each request that acts. It asks the exchange only when there is a doubt. */
export async function apiSessionProve(): Promise<void> {
  if (apiStore.getState().isSwitchOpen) return;
  const isDoubtful = isInDoubt || apiSessionIsSwitching();
  // An app that has just started hasn't heard yet whose session it found.
  if (isDoubtful || (isLoggedIn() && !apiUser())) {
    await sessionReadOnce().catch(() => {
      if (isDoubtful) throw new HttpError({ tag: 'unsent', why: 'offline' });
    });
  }
  if (isForeign || apiSessionIsOutdated()) {
    appRestart();
    throw new HttpError({ tag: 'unsent', why: 'otherAccount' });
  }
}
