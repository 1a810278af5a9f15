/*
 * Takes a sign-in from the sealed password to the finished session, and ends sessions again. The
 * login route checks the request and the credentials, then `signInBegin` opens a sign-in that may
 * still have steps due. The confirmation and two-factor routes each read that pending sign-in,
 * check one proof and close one step through `signInStepEnd`. The device step has to be closed
 * before the second factor is looked at.
 */
import { createHash } from 'node:crypto';
import type { Exchange } from '../engine/Exchange';
import { fail, failField } from '../engine/fail';
import type { Call, Routes } from '../server/routes';
import { sessionCookieClear } from '../server/sessionCookie';
import { deviceCodeSend, signInBegin, signInRead, signInStepEnd } from '../server/signIn';
import { siteOf, visitorOf } from '../server/visitor';

/**
 * Part of the hashed text, so the app has to use the same prefix or its sign-ins are refused.
 */
const HASH_PREFIX = 'kxmb';
/** How far a phone's clock may be off, in seconds. */
const CLOCK_TOLERANCE = 600;

/** Refuses credentials that the app didn't send, or not just now. */
function headersCheck({ headers }: Call['request'], email: string, seconds: number): void {
  // A missing header becomes the text "undefined". As a number that is NaN, which fails the
  // comparison below, so the request is refused.
  const timestamp = String(headers['mobile-timestamp']);
  const hash = createHash('md5').update(`${HASH_PREFIX}${email}${timestamp}`).digest('hex');
  // Counts in both directions: 600 seconds ahead or behind still passes, 601 doesn't.
  const isRecent = Math.abs(Number(timestamp) - seconds) <= CLOCK_TOLERANCE;
  if (!isRecent || headers['mobile-hash'] !== hash) {
    fail(403, 'The sign-in could not be verified. Check the time of your phone');
  }
}

export function signInRoutes({ get, post }: Routes, exchange: Exchange) {
  const { accounts, captcha, clock, emailCodes, passkeys, sealedBoxes, sessions, totps } = exchange;

  get('/api/v1/encryption/get-public-key', async () => ({
    data: { key: await sealedBoxes.publicKey() },
  }));

  post('/api/v1/encryption/login', async (call) => {
    const { body, request } = call;
    const email = await sealedBoxes.open(body.email);
    const password = await sealedBoxes.open(body.password);
    // Needs the opened e-mail, because the hash is made from the plain address.
    headersCheck(request, email, clock.seconds());
    captcha.formulaDemand(email);
    const named = accounts.byEmail(email);
    captcha.check(body, named?.isSuspicious);
    const account = accounts.byCredentials(email, password);
    if (!account) {
      // An attempt is recorded only where the address belongs to an account. The answer is the
      // same in both cases, so it doesn't tell whether the address exists.
      if (named) exchange.signInHistory.add(named, visitorOf(request), false);
      return failField('password', 'Wrong email or password');
    }
    // Reached only with the right password, so failed attempts leave the demand for this address
    // in place.
    captcha.formulaForget(email);
    return { data: await signInBegin(call, exchange, account) };
  });

  post('/v2/login/confirmation', async (call) => {
    const signIn = signInRead(call, exchange);
    // Ties the code to one account and one device: a code sent for another device doesn't fit.
    const purpose = `device/${signIn.account.id}/${signIn.device}`;
    // Thanks to the short circuit, a code isn't tried at all when no device step is due.
    if (!signIn.isDeviceDue || !emailCodes.use(purpose, call.body.code)) {
      failField('code', 'The code is wrong or too old');
    }
    return { data: await signInStepEnd(call, exchange, 'isDeviceDue') };
  });

  post('/v2/login/confirmation/resend', (call) => {
    const signIn = signInRead(call, exchange);
    if (signIn.isDeviceDue) deviceCodeSend(signIn, call, exchange);
  });

  post('/v2/2fa/validate', async (call) => {
    const { body, request } = call;
    const signIn = signInRead(call, exchange);
    if (signIn.isDeviceDue) fail(403, 'Confirm this device first');
    // A passkey takes precedence: if one is sent, it alone decides, and `totp` isn't read even
    // when the passkey fails.
    if (body.passkey && !(await passkeys.use(signIn.account, body.passkey, siteOf(request)))) {
      failField('passkey', 'The passkey was not accepted');
    }
    if (!body.passkey && !totps.use(signIn.account, body.totp)) {
      failField('totp', 'The code is wrong or was used already');
    }
    return { data: await signInStepEnd(call, exchange, 'isFactorDue') };
  });

  post('/logout', (call) => {
    // The cookie is cleared for a guest too, which removes one whose session has ended already.
    if (call.viewer) sessions.end(call.session);
    sessionCookieClear(call.reply);
  });
}
