/*
 * Shows where an account is signed in and its past sign-ins, and lets its owner end sessions and
 * choose when to be logged out. The lists come from the exchange's `sessions` and `signInHistory`,
 * looked up by the owner of the session that asks. Two small mappers turn their records into what
 * the app gets, with times in whole seconds and the visitor described in the caller's language.
 */
import type {
  AccountSession,
  LoginRecord,
} from '#/features/account/security/core/api/accountSessions';
import type { Exchange } from '../engine/Exchange';
import { fail, failField } from '../engine/fail';
import type { Language } from '../engine/languages';
import type { Session } from '../engine/sessions';
import type { SignInRecord } from '../engine/signInHistory';
import { pageMake } from '../server/page';
import type { Routes } from '../server/routes';
import { visitorIn } from '../server/visitor';

/**
 * In minutes, from a quarter of an hour to 43,200, which is 30 days. The same list is offered to
 * the app and checked when a choice comes back.
 */
const LOGOUT_TIMES = [15, 60, 240, 1440, 10_080, 43_200];

/**
 * Rounds down, so 1,999 milliseconds become 1 second.
 */
const seconds = (time: number) => Math.floor(time / 1000);

function sessionRecord(session: Session, current: Session, language: Language): AccountSession {
  return {
    id: session.publicId,
    isCurrent: session === current,
    lastActivity: seconds(session.lastActivityAt),
    createdAt: seconds(session.startedAt),
    ...visitorIn(language, session.visitor),
  };
}

function loginRecord(
  { id, at, isSuccessful, visitor }: SignInRecord,
  language: Language,
): LoginRecord {
  return { id: String(id), date: seconds(at), isSuccessful, ...visitorIn(language, visitor) };
}

/** Where the account is signed in, and for how long. */
export function activeSessionsRoutes({ get, post }: Routes, exchange: Exchange) {
  const { sessions, signInHistory } = exchange;

  get('/v2/settings/session', ({ language, session }) => ({
    data: {
      sessions: sessions.list(session.owner).map((each) => sessionRecord(each, session, language)),
    },
  }));

  post('/v2/settings/session/:id/terminate', ({ session, params }) => {
    // Searches only the owner's own sessions, so the id of somebody else's gets the same 404 as
    // one that has ended.
    const found =
      sessions.list(session.owner).find(({ publicId }) => publicId === params.id) ??
      fail(404, 'This session has ended already');
    // The caller's own session is ended, any other one is terminated.
    sessions[found === session ? 'end' : 'terminate'](found);
  });

  post('/v2/settings/session/terminate', ({ session }) => {
    sessions.terminateOthers(session);
  });

  get('/v2/settings/login-history', ({ language, session, query }) => {
    const records = signInHistory.of(session.owner);
    return pageMake(
      { query },
      records.map((each) => loginRecord(each, language)),
    );
  });

  get('/v2/common/logoutTimes', () => ({ data: LOGOUT_TIMES.map((minutes) => ({ minutes })) }));

  post('/v2/settings/general', ({ body, session }) => {
    // Compares strictly, so the string '60' is refused like a number that isn't in the list.
    // `failField` then throws before anything is assigned, and the earlier choice stays.
    const time = LOGOUT_TIMES.find((minutes) => minutes === body.logoutTime);
    session.owner.logoutTime = time ?? failField('logoutTime', 'Choose a time');
  });

  post('/v2/settings/qr-login/enable', ({ account }) => {
    account.isQrLoginOn = true;
  });

  post('/v2/settings/qr-login/disable', ({ account }) => {
    account.isQrLoginOn = false;
  });
}
