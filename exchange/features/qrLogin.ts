/*
 * Lets a signed-in phone approve or decline the login of a computer that shows a QR code. The
 * computer's page starts a login and reloads itself until the state changes; the phone looks the
 * login up by its code, then confirms or declines it. The shared login object links the two sides:
 * its state goes from 'waiting' to either 'declined' or the account that confirmed.
 */
import QRCode from 'qrcode';
import type { QrLoginInfo } from '#/features/auth/core/api/authContract';
import type { Account } from '../engine/accounts';
import type { Exchange } from '../engine/Exchange';
import { fail } from '../engine/fail';
import type { Language } from '../engine/languages';
import type { QrLogin } from '../engine/qrLogins';
import { devPageSend } from '../server/devPageSend';
import type { Routes } from '../server/routes';
import { loginTell } from '../server/securityNotices';
import { deviceOf, visitorIn, visitorOf } from '../server/visitor';

function infoRecord(
  { code, createdAt, visitor }: QrLogin,
  account: Account,
  language: Language,
): QrLoginInfo {
  return {
    code,
    ...deviceOf(visitor),
    ip: visitor.ipAddress,
    location: visitorIn(language, visitor).country,
    email: account.email,
    createdAt: Math.floor(createdAt / 1000),
  };
}

/** Signing a computer in by scanning the code that it shows. */
export function qrLoginRoutes({ get, post }: Routes, exchange: Exchange) {
  const { qrLogins, sessions } = exchange;

  // A login that was already confirmed or declined gets the same 404 as an unknown code, so each
  // one can be decided just once.
  const waitingFind = (code: unknown) => {
    const login = qrLogins.find(code);
    return login?.state === 'waiting' ? login : fail(404, 'This code is invalid or has expired');
  };

  get('/v2/login/qr/info/:code', ({ account, language, params }) => ({
    data: infoRecord(waitingFind(params.code), account, language),
  }));

  post('/v2/login/qr/confirm', ({ account, body, session }) => {
    const login = waitingFind(body.code);
    if (!account.isQrLoginOn) fail(403, 'Signing in by QR code is turned off');
    // The new session belongs to the computer, hence the visitor stored with the login and not the
    // phone that sends this request.
    login.state = account;
    loginTell(exchange, sessions.start(account, login.visitor), session);
  });

  post('/v2/login/qr/decline', ({ account, body }) => {
    const login = waitingFind(body.code);
    login.state = account && 'declined';
  });

  /** The computer: a page that shows a code and waits. */
  get('/dev/qr-login', async ({ query, request, reply }) => {
    // A missing or unknown code starts a new login for this visitor, so opening the bare page is
    // enough.
    const login = qrLogins.find(query.code) ?? qrLogins.start(visitorOf(request));
    if (login.state !== 'waiting') {
      const isDeclined = login.state === 'declined';
      return devPageSend(reply, isDeclined ? 'Declined' : 'This computer is signed in', '');
    }
    const picture = await QRCode.toString(login.code, { type: 'svg', margin: 2, width: 280 });
    // The code goes into the reload address so that the next request, two seconds later, finds
    // this login again and doesn't start another.
    reply.header('refresh', `2; url=/dev/qr-login?code=${login.code}`);
    const body = `${picture}<p>Scan the code with the app.</p><p class="quiet">${login.code}</p>`;
    return devPageSend(reply, 'Sign in by QR code', body);
  });
}
