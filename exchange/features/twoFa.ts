/*
 * Lets users manage their passkeys and authenticator app, and hands out the email codes and
 * passkey challenges with which they confirm themselves. Setting up either factor takes two calls:
 * the first returns options or an offer, the second checks what the user's device made of it and
 * stores the result. Passkeys and authenticator apps belong to the session's owner, not to the
 * account in use. Adding or removing one is confirmed first, then carried out, then told to the
 * owner, so a refusal on the way changes nothing.
 */
import type { RegistrationResponseJSON } from '@simplewebauthn/server';
import type { PasskeyEntry } from '#/features/twoFa/core/api/twoFaContract';
import type { Exchange } from '../engine/Exchange';
import { fail, failField } from '../engine/fail';
import type { Passkey } from '../engine/passkeys';
import { CONFIRMED, ConfirmedActions } from '../server/confirmedActions';
import type { Routes } from '../server/routes';
import { securityChangeTell } from '../server/securityNotices';
import { signInRead } from '../server/signIn';
import { emailCodePurpose, twoFaConfirm } from '../server/twoFaConfirm';
import { deviceName, siteOf, visitorOf } from '../server/visitor';

/**
 * The engine keeps milliseconds and the contract wants whole seconds, rounded down: 1999 becomes
 * 1.
 */
function passkeyRecord({ credential, name, createdAt }: Passkey): PasskeyEntry {
  const { id, transports = [] } = credential;
  return { id, name, transports, createdAt: Math.floor(createdAt / 1000) };
}

/**
 * The length is checked after trimming, so a name of nothing but spaces is refused like a missing
 * one.
 */
function nameRead(value: unknown): string {
  const name = String(value ?? '').trim();
  return name && name.length <= 64 ? name : failField('name', 'Use 1 to 64 characters');
}

export function twoFaRoutes(routes: Routes, exchange: Exchange) {
  const { get, post } = routes;
  const { emailCodes, passkeys, totps } = exchange;

  post('/v2/verification', ({ account, body, session }) => {
    const { type } = body;
    if (typeof type !== 'string' || !type) return failField('type', 'Nothing to confirm');
    const purpose = { type, typeId: String(body.typeId) };
    // Checked before the code is made, so a refused purpose sends no mail. The code is then filed
    // under this account and purpose.
    exchange.product(ConfirmedActions).check(account, purpose);
    emailCodes.send(emailCodePurpose(account.id, purpose), {
      to: session.owner.email,
      subject: {
        en: 'Your confirmation code',
        uk: 'Ваш код підтвердження',
        zh: '您的验证码',
      },
      text: CONFIRMED.get(type) ?? type,
    });
  });

  post('/v2/settings/passkeys/authentication/start', async (call) => {
    const { request, viewer } = call;
    // The challenge serves two callers: someone signed in gets it for the session's owner, someone
    // still signing in for the account that the sign-in names. The latter must have confirmed the
    // device first.
    const signIn = viewer ? null : signInRead(call, exchange);
    if (signIn?.isDeviceDue) fail(403, 'Confirm this device first');
    const user = signIn?.account ?? call.session.owner;
    return { data: await passkeys.challenge(user, siteOf(request)) };
  });

  get('/v2/settings/passkeys', ({ session }): { data: PasskeyEntry[] } => {
    return { data: passkeys.of(session.owner).map(passkeyRecord) };
  });

  post('/v2/settings/passkeys/register/start', async ({ request, session }) => ({
    data: await passkeys.registrationOptions(session.owner, siteOf(request)),
  }));

  post('/v2/settings/passkeys/register/finish', async (call) => {
    const { body, request, session } = call;
    const user = session.owner;
    await twoFaConfirm(call, exchange, 'factorIfAny');
    const answer = body as unknown as RegistrationResponseJSON;
    const credential = await passkeys.registrationRead(user, answer, siteOf(request));
    if (!credential) return fail(422, 'The passkey could not be added. Try again');
    const passkey = passkeys.add(user, credential, deviceName(visitorOf(request)));
    securityChangeTell(exchange, 'passkeyAdded', user, session);
    return { data: passkeyRecord(passkey) };
  });

  post('/v2/settings/passkeys/:id/rename', ({ body, params, session }) => {
    // The search covers only the owner's passkeys, so another user's id gives the same 404 as an
    // unknown one.
    const passkey = passkeys
      .of(session.owner)
      .find(({ credential }) => credential.id === params.id);
    if (!passkey) return fail(404, 'Passkey not found');
    passkey.name = nameRead(body.name);
  });

  routes.delete('/v2/settings/passkeys/:id', async (call) => {
    const user = call.session.owner;
    await twoFaConfirm(call, exchange, 'factor');
    passkeys.remove(user, call.params.id);
    securityChangeTell(exchange, 'passkeyRemoved', user, call.session);
  });

  /** Those who have a passkey prove themselves with it. */
  const passkeyDemand = async ({ body, request, session }: Parameters<typeof twoFaConfirm>[0]) => {
    const user = session.owner;
    // Without a passkey there is nothing to prove, and the user passes.
    const isDue = passkeys.of(user).length > 0;
    if (isDue && !(await passkeys.use(user, body.passkey, siteOf(request)))) {
      failField('passkey', 'Confirm with your passkey');
    }
    return user;
  };

  post('/v2/settings/2fa/generate', async (call) => {
    // Comes first, so that nobody is asked for a passkey only to be refused.
    if (totps.has(call.session.owner)) {
      fail(409, 'The authenticator app is in use already');
    }
    return { data: totps.offer(await passkeyDemand(call)) };
  });

  post('/v2/settings/2fa/toggle', async (call) => {
    const user = call.session.owner;
    // The stored state, not the request, decides the direction: an app in use is switched off
    // after confirmation, otherwise the code in `totp` has to be accepted to switch it on.
    if (totps.has(user)) {
      await twoFaConfirm(call, exchange, 'factor');
      totps.remove(user);
      securityChangeTell(exchange, 'totpOff', user, call.session);
      return;
    }
    await passkeyDemand(call);
    if (!totps.accept(user, call.body.totp)) {
      failField('totp', 'The code is wrong. Check the time of your phone');
    }
    securityChangeTell(exchange, 'totpOn', user, call.session);
  });
}
