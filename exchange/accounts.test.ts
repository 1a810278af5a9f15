/** @jest-environment node */
import { createHash, createPrivateKey, sign } from 'node:crypto';
import { TOTP } from 'otpauth';
import type { PasskeyChallenge } from '#/features/auth/core/api/authContract';
import { addressMake } from './engine/money/networkTable';
import { exchangeStart, type RunningExchange } from './exchangeStart';
import { Restrictions } from './features/funds/restrictions';
import { PasswordLinks } from './features/passwords';
import { Whitelists } from './features/whitelist';
import { TestBrowser } from './TestBrowser';

/**
 * One exchange serves all the tests. Several of them use the same accounts, change passwords or
 * move the clock, so they depend on the reset after each test.
 */
let running: RunningExchange;
let url: string;
const PASSWORD = 'Demo-2468';

beforeAll(async () => {
  running = await exchangeStart({ isTest: true });
  // Passkeys are bound to a domain, which an IP address is not. The same `url` is also the origin
  // that passkeySign puts into its answers.
  url = running.url.replace('127.0.0.1', 'localhost');
});
afterAll(() => running.close());
afterEach(() => new TestBrowser(url).post('/__control/reset'));

const browserOpen = (headers = {}) => new TestBrowser(url, headers);
const mailOf = (email: string) => browserOpen().get(`/__control/mail?email=${email}`);
/**
 * A code that certainly differs from the right one yet has its form: 123456 gives 000000, and
 * 000000 gives 000001.
 */
const wrongOf = (code: string) => (code === '000000' ? '000001' : '000000');
const totpOf = async (email: string) =>
  (await browserOpen().get(`/__control/totp?email=${email}`)).code;

/**
 * Opens a session through the control path, without password or second factor, for tests that are
 * about what comes after the sign-in.
 */
async function signedIn(name: string) {
  const browser = browserOpen();
  await browser.post('/__control/sign-in', { email: `${name}@korvex.test` });
  return browser;
}

/** What a phone's passkey answers. */
async function passkeySign(email: string, challenge: PasskeyChallenge, origin = url) {
  // The private key comes from the exchange's control path, so the signature made here is a real
  // one and the server's check runs in full.
  const key = await browserOpen().get(`/__control/passkey?email=${email}`);
  // Challenge and origin are part of what is signed. Passing another origin gives an answer that
  // is correctly signed, but for a different site.
  const clientData = Buffer.from(
    JSON.stringify({ type: 'webauthn.get', challenge: challenge.challenge, origin }),
  );
  const sha = (data: Buffer | string) => createHash('sha256').update(data).digest();
  const counter = Buffer.from([0, 0, 0, 0]);
  // The layout is fixed by WebAuthn: 32 bytes of hash, one of flags and four of counter, 37 in
  // all. A counter of zero says that the authenticator doesn't count its uses.
  const data = Buffer.concat([sha(challenge.rpId), Buffer.from([0x05]), counter]);
  const id = Buffer.from(key.credentialId, 'base64').toString('base64url');
  const privateKey = createPrivateKey({
    key: Buffer.from(key.privateKey, 'base64'),
    type: 'pkcs8',
    format: 'der',
  });
  // Signed are the authenticator data followed by the hash of the client data, in this order; the
  // raw client data travels in the response so that the server can hash it again.
  const signature = sign('sha256', Buffer.concat([data, sha(clientData)]), privateKey);
  return {
    id,
    rawId: id,
    type: 'public-key',
    clientExtensionResults: {},
    response: {
      clientDataJSON: clientData.toString('base64url'),
      authenticatorData: data.toString('base64url'),
      signature: signature.toString('base64url'),
    },
  };
}

test('a password opens a session only when it was sealed and sent by the app just now', async () => {
  const { email } = running.demo;
  const browser = browserOpen();
  expect((await browser.signIn(email, 'Wrong-2468')).errors).toHaveProperty('password');
  // Valid base64, but not a box sealed for the exchange. It and the plain password in the next
  // request are both refused as malformed, with 400, not as a wrong password.
  const sealedForOthers = { password: Buffer.alloc(64).toString('base64') };
  expect((await browser.signIn(email, PASSWORD, sealedForOthers)).status).toBe(400);
  expect((await browser.signIn(email, PASSWORD, { password: PASSWORD })).status).toBe(400);
  // Everything is right except that the timestamp, and with it the hash, is an hour old.
  expect((await browser.signIn(email, PASSWORD, {}, Date.now() / 1000 - 3600)).status).toBe(403);
  // The sealed address names another account than the one the hash was made for, so the two don't
  // agree.
  const foreign = { email: await browser.seal('family@korvex.test') };
  expect((await browser.signIn(email, PASSWORD, foreign)).status).toBe(403);
  // None of the refused attempts may have left a session in this browser's cookies.
  expect(await browser.user()).toEqual([]);

  const { data } = await browser.signIn(email, PASSWORD);
  expect(data.user_id).toBe((await browser.user()).externalId);
});

// Each row holds the account's name, which is also the key of its error, and the further errors
// that come with it; the locked account has none.
test.each([
  ['frozen', { username: ['frozen'] }],
  ['blocked', { username: ['blocked'] }],
  ['locked', {}],
])('a %s account says so to its owner alone', async (name, more) => {
  const browser = browserOpen();
  const email = `${name}@korvex.test`;
  // With a wrong password the answer must not give away the account's state; only the right
  // password brings it out.
  expect((await browser.signIn(email, 'Wrong-2468')).errors).not.toHaveProperty(name);
  const { errors } = await browser.signIn(email, PASSWORD);
  expect(errors).toEqual({ [name]: [expect.any(String)], ...more });
  expect(await browser.user()).toEqual([]);
});

test('a low captcha score asks for the puzzle, whose answer counts once', async () => {
  const browser = browserOpen();
  const email = 'robot@korvex.test';
  const settings = (enabled: boolean) =>
    browser.post('/__control/captcha', {
      captcha: { settings: { enabled, provider: 'reCaptcha' } },
    });
  await settings(true);
  // The password is right, so the refusal comes from the score alone.
  expect((await browser.signIn(email, PASSWORD)).errors).toHaveProperty('low_score');
  const { challenge, gt } = await browser.get('/v2/geetest');
  // The control side of the puzzle tells where the gap is, and solving it at that position gives
  // the proof that the sign-in carries.
  const { gap } = await browser.post('/provider/geetest/puzzle', { challenge, gt });
  const solved = await browser.post('/provider/geetest/solve', { challenge, position: gap });
  // Only one field of a correct solution is changed, which shows that this field is checked. The
  // forged attempt doesn't spend the solution: it still works in the next request.
  const forged = { ...solved, geetest_seccode: 'forged' };
  expect((await browser.signIn(email, PASSWORD, forged)).errors).toHaveProperty('low_score');
  expect((await browser.signIn(email, PASSWORD, solved)).status).toBe(200);
  // The same solution a second time counts as none, although password and puzzle are right.
  expect((await browser.signIn(email, PASSWORD, solved)).errors).toHaveProperty('low_score');
  // Switched off, the same account enters without any puzzle.
  await settings(false);
  expect((await browser.signIn(email, PASSWORD)).status).toBe(200);
});

test('an unknown device enters with the code from the e-mail, and is known from then on', async () => {
  const browser = browserOpen();
  const email = 'newdevice@korvex.test';
  expect((await browser.signIn(email, PASSWORD)).data).toMatchObject({ device_verify: true });
  expect(await browser.user()).toEqual([]);
  const first = await mailOf(email);
  await browser.post('/v2/login/confirmation/resend');
  const { code } = await mailOf(email);

  const confirm = (by: TestBrowser, value: string) =>
    by.post('/v2/login/confirmation', { code: value });
  expect((await confirm(browser, wrongOf(code))).errors).toHaveProperty('code');
  // Two codes drawn at random can be the same. Then the older one can't be told from the newer,
  // and trying it here would already confirm the sign-in, so the check is left out.
  if (first.code !== code) {
    expect((await confirm(browser, first.code)).errors).toHaveProperty('code');
  }
  // The code is right, but this browser has no sign-in that waits for it. Hence 401, and not an
  // error about the code.
  expect((await confirm(browserOpen(), code)).status).toBe(401);
  expect((await confirm(browser, code)).status).toBe(200);
  expect(await browser.user()).toMatchObject({ email });
  // Success ends the waiting sign-in, so the same code finds nothing left to confirm.
  expect((await confirm(browser, code)).status).toBe(401);

  await browser.post('/logout');
  // The first browser kept its cookies through the sign-out and isn't asked again. A new instance
  // sends the same headers but none of those cookies, and counts as unknown.
  expect((await browser.signIn(email, PASSWORD)).data.device_verify).toBeUndefined();
  expect((await browserOpen().signIn(email, PASSWORD)).data.device_verify).toBe(true);
});

test('a code that is guessed at is soon no longer good', async () => {
  const browser = browserOpen();
  await browser.signIn('newdevice@korvex.test', PASSWORD);
  const { code } = await mailOf('newdevice@korvex.test');
  // Five wrong tries use the code up; after them even the right one is answered like a wrong one.
  for (let count = 0; count < 5; count += 1) {
    await browser.post('/v2/login/confirmation', { code: wrongOf(code) });
  }
  expect((await browser.post('/v2/login/confirmation', { code })).errors).toHaveProperty('code');
});

test('a code of the authenticator app counts once', async () => {
  const email = 'totp@korvex.test';
  const browser = browserOpen();
  expect((await browser.signIn(email, PASSWORD)).data).toMatchObject({ two_fa: true });
  const totp = await totpOf(email);
  const validate = (by: TestBrowser, value: string) => by.post('/v2/2fa/validate', { totp: value });
  // A wrong code leaves the sign-in waiting, so the right one can still follow in the same
  // browser.
  expect((await validate(browser, wrongOf(totp))).errors).toHaveProperty('totp');
  expect(await browser.user()).toEqual([]);
  expect((await validate(browser, totp)).status).toBe(200);
  expect(await browser.user()).toMatchObject({ email, isTwoFactorEnabled: true });

  // A second browser gets as far as the code step with the right password. It then fails with the
  // code that the first browser has just used, even though too little time need have passed for a
  // new one.
  const other = browserOpen();
  await other.signIn(email, PASSWORD);
  expect((await validate(other, totp)).errors).toHaveProperty('totp');
  expect(await other.user()).toEqual([]);
});

test('a passkey opens the session with its own, fresh challenge', async () => {
  const email = 'passkey@korvex.test';
  const browser = browserOpen();
  const { data } = await browser.signIn(email, PASSWORD);
  expect(data).toMatchObject({ two_fa: false, passkeys: { rpId: 'localhost' } });
  const validate = (passkey: unknown) => browser.post('/v2/2fa/validate', { passkey });

  // Answers the right challenge, but with the key of another account.
  const strange = await passkeySign('both@korvex.test', data.passkeys);
  expect((await validate(strange)).errors).toHaveProperty('passkey');
  // The account's own key and challenge, signed for a foreign origin.
  const phished = await passkeySign(email, data.passkeys, 'https://evil.test');
  expect((await validate(phished)).errors).toHaveProperty('passkey');
  // The attempt has used the challenge up.
  expect((await validate(await passkeySign(email, data.passkeys))).errors).toHaveProperty(
    'passkey',
  );

  const start = '/v2/settings/passkeys/authentication/start';
  // Asks for another challenge within the sign-in that still waits; the failed attempts didn't end
  // it. A browser without such a sign-in gets 401 from the same path.
  const fresh = await browser.post(start, {});
  expect((await validate(await passkeySign(email, fresh.data))).status).toBe(200);
  expect(await browser.user()).toMatchObject({ email, isPasskeyEnabled: true });
  expect((await browserOpen().post(start, {})).status).toBe(401);
});

test('a new account is confirmed by e-mail and then works everywhere', async () => {
  const browser = browserOpen();
  const email = 'nora@mail.test';
  // Builds a complete registration with freshly sealed fields; `more` comes last, so each test
  // step replaces just the field it is about.
  const register = async (more: object) =>
    browser.post('/api/v1/encryption/register', {
      acceptWarning: true,
      code_mode: true,
      commercialEmails: false,
      country: 'DEU',
      email: await browser.seal(email),
      locale: 'ua',
      password: await browser.seal('Lime-tree-9'),
      terms: true,
      ...more,
    });
  expect((await register({ referralCode: 'NOBODY' })).errors).toHaveProperty('referralCode');
  expect((await register({ terms: false })).errors).toHaveProperty('terms');
  expect((await register({ password: await browser.seal('short') })).errors).toHaveProperty(
    'password',
  );
  const { data } = await register({ referralCode: 'ALEX24' });
  // Until it is confirmed, the new account answers a correct password just like a wrong one.
  expect((await browser.signIn(email, 'Lime-tree-9')).errors).toHaveProperty('password');

  const { code, link, subject } = await mailOf(email);
  // The locale was sent as "ua", and the mail comes in Ukrainian.
  expect(subject).toBe('Підтвердьте ел. пошту');
  const confirm = (value: string) =>
    browser.post('/v2/register/confirmation', { appsflyer: {}, code: value, email });
  expect((await confirm(wrongOf(code))).errors).toHaveProperty('code');
  expect((await confirm(code)).status).toBe(200);
  // The exchange stores other forms than it was sent: DEU becomes DE, and the locale "ua" becomes
  // the language "uk".
  expect(await browser.user()).toMatchObject({
    externalId: data.user_id,
    country: 'DE',
    language: 'uk',
    isTwoFactorEnabled: false,
  });
  expect((await browser.get('/v2/balances')).status).toBe(200);
  expect((await browser.get('/v2/notifications/messages')).data).toHaveLength(1);

  // Code and link come from the same mail. Once the code has confirmed the account, the link's
  // token is refused.
  const token = new URL(link, url).searchParams.get('token');
  expect(
    (await browserOpen().post('/v2/register/confirmation-token', { token })).errors,
  ).toHaveProperty('email');
  // The address now belongs to an account, so registering it once more fails on the e-mail.
  expect((await register({})).errors).toHaveProperty('email');
  await browser.post('/logout');
  expect((await browser.signIn(email, 'Lime-tree-9')).data).toEqual({ user_id: data.user_id });
});

test('a forgotten password is replaced by a link that works once, and ends all sessions', async () => {
  const email = 'family@korvex.test';
  // A session that was open before the reset, to see that the reset ends it.
  const elsewhere = await signedIn('family');
  const browser = browserOpen();
  // An unknown address gets the same status as a known one, so the answer doesn't tell who has an
  // account.
  expect((await browser.post('/v2/password/forgot', { email: 'nobody@mail.test' })).status).toBe(
    200,
  );
  await browser.post('/v2/password/forgot', { email });
  const token = new URL((await mailOf(email)).link, url).searchParams.get('token');
  const reset = (address: string) =>
    browser.post('/v2/password/reset', {
      email: address,
      password: 'Lime-tree-9',
      password_confirmation: 'Lime-tree-9',
      token,
    });
  // The token is tied to its account. This failed try with another address doesn't spend it, as
  // the next request shows.
  expect((await reset(running.demo.email)).errors).toHaveProperty('email');
  expect((await reset(email)).status).toBe(200);
  expect((await reset(email)).errors).toHaveProperty('token');
  expect(await elsewhere.user()).toEqual([]);
  expect((await browser.signIn(email, PASSWORD)).status).toBe(422);
  expect((await browser.signIn(email, 'Lime-tree-9')).status).toBe(200);
  const { data } = await browser.get('/v2/settings');
  // 86,000 seconds is a little less than the 86,400 of a day, which leaves room for the time that
  // passes between the reset and this request.
  expect(data.withdrawalRestrictionEndTimeInSeconds).toBeGreaterThan(86_000);
});

/**
 * The mail's link is resolved against the exchange's address, so a relative link works too; only
 * its token is used.
 */
const linkAsk = async (email: string) => {
  await browserOpen().post('/v2/password/forgot', { email });
  return new URL((await mailOf(email)).link, url).searchParams.get('token');
};
const resetBy = (token: unknown, email: string) =>
  browserOpen().post('/v2/password/reset', {
    email,
    password: 'Lime-tree-9',
    password_confirmation: 'Lime-tree-9',
    token,
  });
const passwordReset = async (email: string) => resetBy(await linkAsk(email), email);
/**
 * Takes the address it doesn't need, so that it has the same parameters as passwordReset and both
 * fit into the tables of the tests below.
 */
const passwordChange = async (_: string, owner: TestBrowser) =>
  owner.post('/api/v1/encryption/change-password', {
    oldPassword: await owner.seal(PASSWORD),
    newPassword: await owner.seal('Lime-tree-9'),
    passwordConfirmation: await owner.seal('Lime-tree-9'),
  });
const othersLogOut = (_: string, owner: TestBrowser) =>
  owner.post('/v2/settings/session/terminate');

/** An account of its own, and a browser that is signed in to it. */
async function ownerMake(name: string) {
  // Each test row passes a name of its own, so accounts, mails and codes of different rows don't
  // mix. The authenticator is needed by the test in which a sign-in waits for its code.
  const email = `${name}@korvex.test`;
  await browserOpen().post('/__control/account-add', { email, hasTotp: true });
  return { email, owner: await signedIn(name) };
}

test.each([
  ['reset', passwordReset],
  ['changed', passwordChange],
])('once a password is %s, no older link sets another', async (name, passwordSet) => {
  const { email, owner } = await ownerMake(`${name}-by-link`);
  // Asked for before the password is set. In the "reset" row a second link follows and does the
  // resetting, so there the older link was never used and still must not work.
  const older = await linkAsk(email);
  expect((await passwordSet(email, owner)).status).toBe(200);
  expect((await resetBy(older, email)).errors).toHaveProperty('token');
});

test.each([
  ['reset', passwordReset],
  ['changed', passwordChange],
  ['logged-out', othersLogOut],
])('a sign-in that waits for its code is over once its account is %s', async (name, end) => {
  const { email, owner } = await ownerMake(`${name}-meanwhile`);
  // Two sign-ins to the same account, which are to wait at different steps: one for the
  // authenticator's code, the other for the e-mailed one.
  const [withTotp, withMail] = [browserOpen(), browserOpen()];
  expect((await withTotp.signIn(email, PASSWORD)).data).toMatchObject({ two_fa: true });
  // Forgetting the account's devices makes the next sign-in ask for the e-mailed code. The first
  // sign-in already waits for the authenticator and is left as it is.
  running.exchange.accounts.byEmail(email)!.devices = new Set();
  expect((await withMail.signIn(email, PASSWORD)).data).toMatchObject({ device_verify: true });
  const { code } = await mailOf(email);
  expect((await end(email, owner)).status).toBe(200);

  // Read only after the account's sign-ins were ended, so the code is current. The 401 therefore
  // comes from the sign-in that is gone, not from a stale code.
  const totp = await totpOf(email);
  expect((await withTotp.post('/v2/2fa/validate', { totp })).status).toBe(401);
  expect((await withMail.post('/v2/login/confirmation', { code })).status).toBe(401);
  expect(await withTotp.user()).toEqual([]);
});

test('a sign-in that ends while its passkey is looked at opens no session', async () => {
  const { passkeys, sessions } = running.exchange;
  const browser = browserOpen();
  await browser.signIn('passkey@korvex.test', PASSWORD);
  // Stands in for a slow check: all sessions are ended while it runs, and then it reports success.
  // The server must look again after waiting for the passkey, or it would open a session for a
  // sign-in that is already over.
  jest.spyOn(passkeys, 'use').mockImplementationOnce(async (account) => {
    sessions.terminateAll(account);
    return true;
  });
  expect((await browser.post('/v2/2fa/validate', { passkey: {} })).status).toBe(401);
  expect(await browser.user()).toEqual([]);
});

test('only a sub-account’s first password holds nothing up, and a reset only its own withdrawals', async () => {
  const { exchange } = running;
  const restrictions = exchange.product(Restrictions);
  const { main } = exchange.demo;
  // The main account is passed as a list because an explicit undefined would bring the default
  // back. An empty list makes mains[0] undefined and so creates an account without a main one.
  const accountMake = (nickname: string, mains = [main]) =>
    exchange.accounts.create(
      { email: `${nickname}@korvex.test`, main: mains[0], nickname },
      Date.now(),
    );
  const [sub, other] = [accountMake('first'), accountMake('second')];
  const registeredByProvider = accountMake('provided', []);
  const browser = browserOpen();
  // The ticket is made directly in the exchange, so no mail is needed, and each call gets a new
  // one.
  const reset = (account = sub) =>
    browser.post('/v2/password/reset', {
      email: account.email,
      password: 'Lime-tree-9',
      password_confirmation: 'Lime-tree-9',
      token: exchange.product(PasswordLinks).tickets.make(account),
    });
  expect((await reset()).status).toBe(200);
  // A sub-account's first password brings no pause. The account without a main one, reset just
  // below, is paused already by its first.
  expect(restrictions.pauseLeft(sub)).toBeNull();
  await reset(registeredByProvider);
  expect(restrictions.pauseLeft(registeredByProvider)).not.toBeNull();
  // The second reset of the same sub-account does pause it, while its main account stays free.
  await reset();
  expect([restrictions.pauseLeft(sub), restrictions.pauseLeft(main)]).toEqual([
    expect.any(Number),
    null,
  ]);
  // In the other direction a pause does spread: set on the main account, it also holds up a
  // sub-account that was never reset.
  restrictions.pause(main, 60_000);
  expect(restrictions.pauseLeft(other)).not.toBeNull();
});

test('an account that is frozen while it is signed in can do nothing more', async () => {
  const email = 'newdevice@korvex.test';
  const browser = await signedIn('newdevice');
  const freeze = (state: string) =>
    browser.post('/__control/account', { email, account: { state } });
  await freeze('frozen');
  // The session was opened before the freeze, so this shows that the state is checked on requests
  // too, and not only at sign-in.
  expect((await browser.post('/v2/balances/transfer', {})).status).toBe(401);
  await freeze('open');
  // Reopening the account doesn't bring the old session back; its owner has to sign in again.
  expect(await browser.user()).toEqual([]);
});

test('a record that is sent whole goes without its owner, and says why', async () => {
  // Silences the expected complaint and records it for the check below. It is restored at the end,
  // so that later tests print their errors again.
  const log = jest.spyOn(console, 'error').mockImplementation();
  const { demo, product } = running.exchange;
  const record = { account: demo.main, isEnabled: true, isLocked: false, addresses: [] };
  // For one call the feature returns its whole record, owner included, as a careless handler would
  // pass it on.
  jest.spyOn(product(Whitelists), 'of').mockReturnValueOnce(record);
  const browser = await signedIn('demo');
  // Takes the owner out of a copy; the answer must hold exactly the remaining fields.
  const { account: _, ...sent } = record;
  expect((await browser.get('/v2/settings/whitelist')).data).toEqual(sent);
  expect(log).toHaveBeenCalledWith(expect.stringContaining('name the fields'));
  log.mockRestore();
});

test('an identity provider signs in, links by e-mail code and creates accounts', async () => {
  const tokenOf = async (email: string, provider = 'google') =>
    (await browserOpen().post(`/provider/${provider}/token`, { email, name: 'N' })).token;
  const login = async (browser: TestBrowser, token: string) =>
    browser.post('/v2/connection/auth/login', { provider: 'google', token });

  const known = browserOpen();
  const token = await tokenOf(running.demo.email);
  // The last four characters are replaced, so the token keeps its length and beginning but no
  // longer its end.
  const forged = `${token.slice(0, -4)}AAAA`;
  expect((await login(known, forged)).errors).toHaveProperty('token');
  // A token of the other provider for the same address; sent as Google's, it is refused.
  const apple = await tokenOf(running.demo.email, 'apple');
  expect((await login(known, apple)).errors).toHaveProperty('token');
  // The address already has an account, but no connection to this provider. The token alone then
  // opens no session: the code mailed to the owner has to confirm the link first.
  expect((await login(known, token)).data).toEqual({ consent: false, connection: true });
  expect(await known.user()).toEqual([]);
  const { code } = await mailOf(running.demo.email);
  const link = (value: string) =>
    known.post('/v2/connection/auth/link', { provider: 'google', token, code: value });
  expect((await link(wrongOf(code))).errors).toHaveProperty('code');
  expect((await link(code)).status).toBe(200);
  expect((await known.get('/v2/settings/auth-connections')).data).toEqual({
    google: { connectionId: running.demo.email },
  });
  // Once linked, the same token signs a new browser in at once, without a code.
  const again = browserOpen();
  expect((await login(again, token)).data).toMatchObject({ consent: false, connection: false });
  expect(await again.user()).toMatchObject({ email: running.demo.email });

  const stranger = browserOpen();
  const consent = { provider: 'google', token: await tokenOf('ida@mail.test'), terms: true };
  // No account has this address, so the exchange asks for consent first and creates the account
  // only with the next request.
  expect((await login(stranger, consent.token)).data).toEqual({ consent: true, connection: false });
  expect((await stranger.post('/v2/connection/auth/consent', consent)).data).toMatchObject({
    consent: false,
  });
  expect(await stranger.user()).toMatchObject({ isPasswordCreateEnabled: true });
  // This account has no password yet, so the connection is its only way in and can't be removed.
  const remove = await stranger.ask('DELETE', '/v2/settings/auth-connections/google', {});
  expect(remove.errors).toHaveProperty('provider');
});

test('sessions are listed and ended by their owner alone, and the phone hears of it', async () => {
  // The phone sends this token with each of its requests, which is how the exchange can tell which
  // device to notify about the session.
  const phoneToken = running.exchange.pushes.register();
  const phone = browserOpen({ 'notification-token': phoneToken });
  await phone.post('/__control/sign-in', {});
  await phone.user();
  const desk = await signedIn('demo');
  const stranger = await signedIn('totp');
  const listOf = async (browser: TestBrowser) =>
    (await browser.get('/v2/settings/session')).data.sessions;

  const [mine] = (await listOf(phone)).filter(({ isCurrent }: { isCurrent: boolean }) => isCurrent);
  const path = `/v2/settings/session/${mine.id}/terminate`;
  // Someone else's session is answered as if it didn't exist, and the phone stays signed in.
  expect((await stranger.post(path)).status).toBe(404);
  expect(await phone.user()).toMatchObject({ email: running.demo.email });
  expect((await desk.post(path)).status).toBe(200);
  expect(await phone.user()).toEqual([]);

  // Connected only after the session has ended: the message was kept for the phone and is handed
  // over during connect itself.
  const heard = jest.fn();
  running.exchange.pushes.connect(phoneToken, heard);
  expect(heard).toHaveBeenCalledWith({ data: { event: 'session_terminated' } });

  // Without an id it ends the account's other sessions and spares the one that asks. Other
  // accounts are not touched.
  await desk.post('/v2/settings/session/terminate');
  expect(await listOf(desk)).toEqual([expect.objectContaining({ isCurrent: true })]);
  expect(await stranger.user()).toMatchObject({ email: 'totp@korvex.test' });
});

test('an idle session ends after the time that its user has chosen', async () => {
  const browser = await signedIn('both');
  await browser.post('/v2/settings/general', { logoutTime: 15 });
  // 14 minutes is within the chosen 15, and the request that follows counts as activity. Moving on
  // to 30 minutes then leaves at least 16 without any, which is over the limit.
  await browser.post('/__control/clock', { offset: 14 * 60_000 });
  expect(await browser.user()).toMatchObject({ autoexit: 1 });
  await browser.post('/__control/clock', { offset: 30 * 60_000 });
  expect(await browser.user()).toEqual([]);
});

test('the authenticator app is in force once it has proven itself, and leaves only by proof', async () => {
  const browser = await signedIn('newdevice');
  const toggle = (totp: string) => browser.post('/v2/settings/2fa/toggle', { totp });
  const { secret, url: address } = (await browser.post('/v2/settings/2fa/generate', {})).data;
  expect(address).toContain(secret);
  // Computed from the secret just received, as an authenticator app would do. Until such a code is
  // sent back, the second factor stays off.
  const code = new TOTP({ secret }).generate();
  expect((await toggle(wrongOf(code))).errors).toHaveProperty('totp');
  expect((await browser.user()).isTwoFactorEnabled).toBe(false);
  expect((await toggle(code)).status).toBe(200);
  expect((await browser.user()).isTwoFactorEnabled).toBe(true);
  // The same request now would switch the factor off, but the code was already used to switch it
  // on. The fresh code in the next request is accepted.
  expect((await toggle(code)).errors).toHaveProperty('totp');
  expect((await toggle(await totpOf('newdevice@korvex.test'))).status).toBe(200);
  expect((await browser.user()).isTwoFactorEnabled).toBe(false);
});

test('an address enters the whitelist with both codes, each for this address', async () => {
  const browser = await signedIn('totp');
  const email = 'totp@korvex.test';
  const entry = { address: addressMake('BTC', 'cold'), ticker: 'BTC', description: 'Cold' };
  const type = 'add-to-whitelist';
  const add = async (code: string, totp: string) =>
    browser.post('/v2/settings/whitelist/address', {
      ...entry,
      type,
      typeId: entry.address,
      code,
      totp,
    });
  // Changes just the last character: a final q becomes p, anything else becomes q. Such an address
  // is refused when the code is asked for, before it could get near the whitelist.
  const mistyped = entry.address.replace(/.$/, (last) => (last === 'q' ? 'p' : 'q'));
  const refused = await browser.post('/v2/verification', { type, typeId: mistyped });
  expect(refused.errors).toHaveProperty('address');
  // Brings a real code for the same purpose and account, but for another address, so it can't add
  // this entry.
  await browser.post('/v2/verification', { type, typeId: addressMake('BTC', 'another') });
  const foreign = (await mailOf(email)).code;
  expect((await add(foreign, await totpOf(email))).errors).toHaveProperty('code');
  await browser.post('/v2/verification', { type, typeId: entry.address });
  const { code } = await mailOf(email);
  const totp = await totpOf(email);
  // The wrong authenticator code doesn't spend the e-mailed one, which is accepted together with
  // the right code in the next request.
  expect((await add(code, wrongOf(totp))).errors).toHaveProperty('totp');
  expect((await add(code, totp)).status).toBe(200);
  const { data } = await browser.get('/v2/settings/whitelist');
  expect(data.addresses).toEqual([expect.objectContaining(entry)]);

  await browser.post('/__control/whitelist-lock', { email, isLocked: true });
  const path = `/v2/settings/whitelist/address?address=${entry.address}&ticker=BTC`;
  // While the whitelist is locked, even its owner can't remove an entry.
  expect((await browser.ask('DELETE', path)).status).toBe(403);
  expect((await (await signedIn('demo')).post('/v2/settings/whitelist', {})).status).toBe(403);
});

test('an application gets the access that its user allows, at its own address only', async () => {
  const browser = await signedIn('demo');
  const { token: userToken } = (await browser.get('/auth/cookie/jwt')).data;
  const { data } = await browser.get(
    '/v2/auth/client?clientId=portfolio-tracker&scope=profile%20balance:read',
  );
  // A valid request by default; each step below replaces the one field that it is about.
  const authorize = (more: object) =>
    browser.post('/v2/auth/authorize', {
      allowed: true,
      clientId: 'portfolio-tracker',
      scopes: data.scopes,
      state: 'x',
      userToken,
      ...more,
    });
  expect((await authorize({ userToken: 'a.b.c' })).status).toBe(403);
  expect((await authorize({ redirect_uri: 'https://evil.test/' })).status).toBe(422);
  // A refusal also leads back to the application, with an error and the unchanged state. It leaves
  // no access behind, as the empty list after it shows.
  expect((await authorize({ allowed: false })).data.redirectUrl).toMatch(/error=.+&state=x$/);
  expect((await browser.get('/v2/auth/user/tokens')).data.tokens).toEqual([]);
  expect((await authorize({})).data.redirectUrl).toMatch(/code=.+&state=x$/);
  const { tokens } = (await browser.get('/v2/auth/user/tokens')).data;
  // The two entries are the scopes that were asked for above, profile and balance:read.
  expect(tokens).toMatchObject([{ clientId: 'portfolio-tracker', scopes: [{}, {}] }]);
  await browser.post('/v2/auth/revoke', {});
  expect((await browser.get('/v2/auth/user/tokens')).data.tokens).toEqual([]);
});

test('a computer is signed in by its code, which is decided once', async () => {
  const { code } = await browserOpen().get('/__control/qr-login');
  const browser = await signedIn('demo');
  expect((await browser.get(`/v2/login/qr/info/${code}`)).data).toMatchObject({ code });
  // Without a session nobody can decide, and the attempt leaves the code open for the signed-in
  // user.
  expect((await browserOpen().post('/v2/login/qr/confirm', { code })).status).toBe(401);
  expect((await browser.post('/v2/login/qr/confirm', { code })).status).toBe(200);
  // The first decision settles the code, so declining it afterwards finds nothing.
  expect((await browser.post('/v2/login/qr/decline', { code })).status).toBe(404);
});
