// What acts leaves only for the account that it was shown for, soon or never. And the session changes
// only when nothing that was sent is unanswered: a request that arrives late would act for the next account.
import { appRestart } from '#/platform/appRestart';
import { pageEndSubscribe } from '#/platform/appState';
import { networkIsReachable } from '#/platform/network';
import { type Release, windowsLockTake } from '#/platform/windowsLock';
import { type ActionOrigin, actionsSent } from '#/shared/action/actionStep';
import { toastErrorShow } from '#/shared/designSystem/components/toast/toastShow';
import { t } from '#/shared/localization/t';
import { noop } from '#/shared/other/core/noop';
import { sleep } from '#/shared/other/core/sleep';
import { storage } from '#/shared/other/utils/storage/storage';
import { HttpError, type UnsentReason } from '../error/HttpError';
import { isNetworkError } from '../error/isNetworkError';
import type { HttpRequest } from '../http/httpRequest';
import { apiSession, apiSessionIsOutdated, apiSessionIsSwitching, isLoggedIn } from './apiSession';
import { accountChangedText, apiSessionAsk } from './apiSessionChange';
import { sessionIsUnproven } from './apiSessionDoubt';
import { apiStore } from './apiStore';
import { apiUser } from './apiUser';

/** Held together by all that act, and alone by what changes the session. */
const LOCK = 'session';
/** An order must not be carried out long after it was confirmed, at another price. */
const LEAVE_WITHIN = 8_000;
/** For so long a change of the account waits for answers. */
const ANSWERS_WAIT = 2_000;
/** What was handed to a line that broke may arrive once that is back, also when its page is gone. */
const ARRIVE_WITHIN = 30_000;
/** Until when something may. */
const ARRIVING_KEY = 'session.arriving';

function arrivingNote(): void {
  storage.set(ARRIVING_KEY, Date.now() + ARRIVE_WITHIN);
}

function isArriving(): boolean {
  const left = (storage.getNumber(ARRIVING_KEY) ?? 0) - Date.now();
  // The phone's clock may have been set back.
  return left > 0 && left <= ARRIVE_WITHIN;
}

function unsent(why: UnsentReason): HttpError {
  return new HttpError({ tag: 'unsent', why });
}

function lateThrow(cause?: unknown): never {
  const isCutOff =
    cause instanceof HttpError && cause.data.tag === 'fetch' && isNetworkError(cause.data.error);
  throw unsent(isCutOff || !networkIsReachable() ? 'offline' : 'late');
}

/** For how many milliseconds it may still leave. */
function timeLeft({ date, now }: ActionOrigin): number {
  return LEAVE_WITHIN - Math.max(performance.now() - now, Date.now() - date);
}

/**
 * Ends what was meant for another account than the session's. Asks the exchange whose that is, unless it is
 * known, as long as there is time.
 */
export async function apiSessionProve(origin: ActionOrigin): Promise<void> {
  const { account, since } = origin;
  // An app that has just started hasn't heard yet whose session it found.
  let isAsked = !apiSessionIsSwitching() && apiUser() !== null;
  while (isLoggedIn() && !apiSessionIsOutdated() && (!isAsked || sessionIsUnproven(since))) {
    if (timeLeft(origin) <= 0) lateThrow();
    await apiSessionAsk().catch(lateThrow);
    isAsked = true;
  }
  const current = apiSession()?.externalId;
  const isOutdated = apiSessionIsOutdated();
  if (isOutdated) appRestart();
  else if (account === undefined || account === current) return;
  if (!current) throw unsent('signedOut');
  // The sheet that would tell of it has left with its account, and the window may start anew.
  const text = t('api.httpError.otherAccount');
  toastErrorShow(isOutdated ? text : accountChangedText(text), {
    account: null,
    subject: 'session',
  });
  throw unsent('otherAccount');
}

/** Keeps the session as it is until the result is called, or until the user signs out: nobody waits for that. */
async function sessionKeep(patience: number): Promise<Release> {
  const release = await windowsLockTake(LOCK, 'shared', patience);
  if (!release) throw unsent('late');
  const unsubscribe = apiStore.subscribe(({ session }) => {
    if (!session) end();
  });
  const end = () => {
    unsubscribe();
    release();
  };
  return end;
}

type Send = () => Promise<Response>;

/** Notes what nobody hears of any more though it may arrive: its line broke, or its window was closed. */
async function sendFollowed(send: Send): Promise<Response> {
  const stop = pageEndSubscribe(arrivingNote);
  try {
    return await send();
  } catch (error) {
    const wasSent = !(error instanceof HttpError);
    if (wasSent) arrivingNote();
    throw error;
  } finally {
    stop();
  }
}

async function sendForAccount(send: Send, origin: ActionOrigin, acts: boolean): Promise<Response> {
  const release = acts ? await sessionKeep(timeLeft(origin)) : noop;
  try {
    const patience = sleep(timeLeft(origin)).then(() => lateThrow());
    await Promise.race([apiSessionProve(origin), patience]);
    // A phone that slept meanwhile wakes with the answer.
    if (timeLeft(origin) <= 0) lateThrow();
    return await (acts ? sendFollowed(send) : send());
  } finally {
    release();
  }
}

/** What the app notes by itself belongs to the session that it finds: nobody waits for it, or is told. */
function sendNoted(send: Send, { account }: ActionOrigin): Promise<Response> {
  const isCurrent = !account || account === apiSession()?.externalId;
  if (!isCurrent || apiSessionIsOutdated() || apiSessionIsSwitching()) throw unsent('otherAccount');
  return send();
}

/** Tells what is on its way, in the words of an action that this window has sent. */
function unansweredThrow(): never {
  const [{ unknownTitle, whereToLook } = {}] = actionsSent('unanswered');
  const text = t('accountSwitch.unanswered.text');
  toastErrorShow(whereToLook ? `${text} ${whereToLook}` : text, {
    title: unknownTitle ?? t('accountSwitch.unanswered.title'),
  });
  throw unsent('unanswered');
}

/** After a lost answer there is nothing to wait for but time. */
function arrivingThrow(): never {
  toastErrorShow(t('accountSwitch.arriving.text'), { title: t('accountSwitch.arriving.title') });
  throw unsent('unanswered');
}

async function sendAlone(send: Send): Promise<Response> {
  const release = (await windowsLockTake(LOCK, 'exclusive', ANSWERS_WAIT)) ?? unansweredThrow();
  try {
    // A session that has ended opens to nothing that arrives late.
    if (isLoggedIn() && isArriving()) arrivingThrow();
    return await send();
  } finally {
    release();
  }
}

/** Sends what may act, as soon as it may. */
export function apiSessionGuard(
  { acts, session }: HttpRequest,
  origin: ActionOrigin,
  send: Send,
): Promise<Response> {
  if (session === 'opens') return sendAlone(send);
  // A guest's request moves nobody's money: it keeps nobody from signing in.
  const holds = acts !== false && isLoggedIn();
  return holds || origin.isPressed ? sendForAccount(send, origin, holds) : sendNoted(send, origin);
}
