/*
 * Takes a user from a right password to an open session, with up to two steps between: confirming
 * the device, then a second factor. signInBegin works out which are due and signInGoOn answers
 * with the next one. After each step signInStepEnd clears its flag and calls signInGoOn again,
 * until nothing is due and sessionOpen runs. Between requests the pending sign-in is found by its
 * cookie.
 */
import type { LoginResult } from '#/features/auth/core/api/authContract';
import type { Account } from '../engine/accounts';
import type { Exchange } from '../engine/Exchange';
import { ExchangeError, fail } from '../engine/fail';
import type { SignIn } from '../engine/signIn';
import type { Call } from './routes';
import { loginTell } from './securityNotices';
import {
  deviceRead,
  sessionCookieRead,
  sessionCookieWrite,
  signInCookieRead,
  signInCookieWrite,
} from './sessionCookie';
import { deviceName, siteOf, visitorOf } from './visitor';

type Visit = Pick<Call, 'request' | 'reply'>;

const STATES = {
  frozen: 'This account is frozen',
  blocked: 'This account is blocked',
  locked: 'This account is locked. Contact support',
};

function stateCheck({ accounts }: Exchange, account: Account): void {
  const state = accounts.stateOf(account);
  const { nickname } = account;
  if (state !== 'open') {
    const message = STATES[state];
    // The state itself is the key of the error: a frozen account answers with errors.frozen and,
    // under username, its nickname. A locked one leaves the nickname out.
    throw new ExchangeError(403, {
      message,
      errors: { [state]: [message], ...(state !== 'locked' && { username: [nickname] }) },
    });
  }
}

/** Opens the session, in place of the one that the browser had. `isNew`: so is the account. */
export function sessionOpen(
  { request, reply }: Visit,
  exchange: Exchange,
  account: Account,
  isNew = false,
) {
  const { sessions, signInHistory } = exchange;
  const previous = sessions.find(sessionCookieRead(request));
  // The browser's cookie is about to be overwritten, so the session it named is ended first.
  if (previous) sessions.end(previous);
  // The pending sign-in is used up here, and its cookie is cleared only if there was one.
  if (sessions.signIns.take(signInCookieRead(request))) signInCookieWrite(reply, '');
  const visitor = visitorOf(request);
  const session = sessions.start(account, visitor);
  sessionCookieWrite(reply, session);
  signInHistory.add(account, visitor, true);
  // Comes after the start, since the notice is made from the session's owner and visitor.
  if (!isNew) loginTell(exchange, session);
}

export function deviceCodeSend(
  { account, device }: SignIn,
  { request }: Visit,
  exchange: Exchange,
) {
  const name = deviceName(visitorOf(request));
  // The key joins account and device, so codes for two devices of one user are kept apart.
  exchange.emailCodes.send(`device/${account.id}/${device}`, {
    to: account.email,
    subject: { en: 'Confirm your device', uk: 'Підтвердьте пристрій', zh: '确认您的设备' },
    text: {
      en: `Somebody signs in to your account with ${name}.`,
      uk: `Хтось входить у ваш акаунт. Пристрій: ${name}.`,
      zh: `有人正在登录您的账户。设备：${name}。`,
    },
  });
}

/** Asks for what is due next, or opens the session when nothing is. */
async function signInGoOn(visit: Visit, exchange: Exchange, signIn: SignIn): Promise<LoginResult> {
  const { passkeys, totps } = exchange;
  const { account } = signIn;
  const result: LoginResult = { user_id: account.externalId };
  // The device comes before the factor. With both due, the first answer has only device_verify,
  // and the factor is asked for in the next round.
  if (signIn.isDeviceDue) {
    deviceCodeSend(signIn, visit, exchange);
    return { ...result, device_verify: true };
  }
  // Reached only when the device is known or has just been confirmed, so it is remembered even if
  // the factor is never given. Accounts whose devices are null skip this.
  account.devices?.add(signIn.device);
  // two_fa tells whether the authenticator can be used, and passkeys holds a challenge or null. An
  // account with both gets both offered.
  if (signIn.isFactorDue) {
    const hasPasskey = passkeys.of(account).length > 0;
    return {
      ...result,
      two_fa: totps.has(account),
      passkeys: hasPasskey ? await passkeys.challenge(account, siteOf(visit.request)) : null,
    };
  }
  sessionOpen(visit, exchange, account);
  return result;
}

/** Begins where the password was right. `isDeviceKnown`: the user has just proven it otherwise. */
export async function signInBegin(
  visit: Visit,
  exchange: Exchange,
  account: Account,
  isDeviceKnown = false,
): Promise<LoginResult> {
  const { passkeys, sessions, totps } = exchange;
  // Runs before any cookie is written or code sent, so an account that is not open gets no further
  // than the 403.
  stateCheck(exchange, account);
  const device = deviceRead(visit.request, visit.reply);
  // An account whose devices are null is not asked to confirm one. Either a passkey or an
  // authenticator is enough to make the factor due.
  const signIn: SignIn = {
    account,
    device,
    isDeviceDue: !isDeviceKnown && account.devices !== null && !account.devices.has(device),
    isFactorDue: totps.has(account) || passkeys.of(account).length > 0,
  };
  // With nothing due, no pending sign-in is stored, and signInGoOn opens the session within this
  // same request.
  if (signIn.isDeviceDue || signIn.isFactorDue) {
    signInCookieWrite(visit.reply, sessions.signIns.make(signIn));
  }
  return signInGoOn(visit, exchange, signIn);
}

/** The sign-in that a browser has begun. */
export function signInRead({ request }: Pick<Visit, 'request'>, { sessions }: Exchange): SignIn {
  return sessions.signIns.find(signInCookieRead(request)) ?? fail(401, 'Please sign in again');
}

/** Goes on after what was due, unless the sign-in has ended while that was looked at. */
export function signInStepEnd(
  visit: Visit,
  exchange: Exchange,
  step: 'isDeviceDue' | 'isFactorDue',
): Promise<LoginResult> {
  // Looked up afresh by the cookie, so a sign-in that is gone by now gives a 401 instead of a
  // session.
  const signIn = signInRead(visit, exchange);
  signIn[step] = false;
  return signInGoOn(visit, exchange, signIn);
}
