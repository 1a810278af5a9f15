/*
 * Registers a user in two steps, so that no account exists before the e-mail address is proved.
 * The first step checks everything and keeps a draft in two stores: by address for the code, and
 * by token for the link in the same message. Either way ends in `confirm`, which opens the
 * account. Two further routes tell whether an invitation code exists.
 */
import { type AccountDraft, externalIdMake } from '../engine/accounts';
import type { Exchange } from '../engine/Exchange';
import { fail, failField } from '../engine/fail';
import { Invitations } from '../engine/invitations';
import { passwordCheck, passwordHashMake } from '../engine/passwords';
import { Tickets } from '../engine/tickets';
import { accountOpen, registrationRead } from '../server/registration';
import type { Call, Routes } from '../server/routes';

const LIFETIME = 24 * 60 * 60_000;
const EMAIL = /^[^\s@]{1,64}@[^\s@]+\.[^\s@.]{2,}$/;

export function registrationRoutes({ get, post }: Routes, exchange: Exchange) {
  const { accounts, captcha, clock, emailCodes, sealedBoxes } = exchange;
  const invitations = exchange.product(Invitations);
  /** Those who have yet to prove their e-mail address, by that address. */
  const waiting = new Tickets<AccountDraft>(clock, LIFETIME);
  // The same draft again under a token of its own, because someone who opens the link sends
  // neither address nor code.
  const links = new Tickets<AccountDraft>(clock, LIFETIME);

  const confirm = (call: Call, draft: AccountDraft) => {
    waiting.take(draft.email);
    // Checked again because the account may have been opened since the draft was made, for
    // instance with the code before the link was followed. `failField` throws, so nothing is
    // opened then.
    if (accounts.byEmail(draft.email)) failField('email', 'This email is registered already');
    accountOpen(call, exchange, draft);
  };

  post('/api/v1/encryption/register', async ({ body, language }) => {
    // Comes first, so that a failed captcha costs neither decryption nor hashing.
    captcha.check(body);
    // Trimmed and lowercased because the address serves as a key from here on. The password is
    // taken exactly as typed.
    const email = (await sealedBoxes.open(body.email)).trim().toLowerCase();
    const password = await sealedBoxes.open(body.password);
    if (!EMAIL.test(email)) failField('email', 'Enter a valid email');
    passwordCheck(password);
    const registration = registrationRead(body, exchange);
    if (accounts.byEmail(email)) failField('email', 'This email is registered already');
    // The draft waits with the hash; the password itself isn't kept.
    const draft = { ...registration, email, passwordHash: passwordHashMake(password) };
    waiting.make(draft, email);
    // The confirmation looks the code up by this same key, so the two must be built alike.
    emailCodes.send(`register/${email}`, {
      to: email,
      language: registration.language ?? language,
      subject: {
        en: 'Confirm your email',
        uk: 'Підтвердьте ел. пошту',
        zh: '验证您的邮箱',
      },
      text: {
        en: 'Enter the code in the app, or open the link on your phone.',
        uk: 'Введіть код у застосунку або відкрийте посилання на телефоні.',
        zh: '请在应用中输入验证码，或在手机上打开链接。',
      },
      link: `/auth/email-verification?token=${links.make(draft)}`,
    });
    // There is no account yet, so the id is made from the address.
    return { data: { user_id: externalIdMake(email) } };
  });

  post('/v2/register/confirmation', (call) => {
    const email = String(call.body.email).trim().toLowerCase();
    // `find` leaves the draft in place, so a mistyped code can be tried again; `confirm` removes
    // it. A missing draft and a wrong code get the same answer.
    const draft = waiting.find(email);
    if (!draft || !emailCodes.use(`register/${email}`, call.body.code)) {
      return failField('code', 'The code is wrong or too old');
    }
    confirm(call, draft);
  });

  post('/v2/register/confirmation-token', (call) => {
    confirm(
      call,
      links.take(call.body.token) ?? failField('token', 'This link is no longer valid'),
    );
  });

  get('/v2/validate-affiliate-code', ({ query }) => ({
    data: invitations.linkFollow(query.affiliateCode) ?? fail(404, 'This code does not exist'),
  }));

  get('/v2/validate-referral-code', ({ query }) => {
    const offer = invitations.linkFollow(query.referralCode);
    // Only `undefined` means that there is no such code. A `null` offer is passed on as it is,
    // where `??` would have made it a 404.
    return { data: { affiliateCode: offer === undefined ? fail(404, 'No such code') : offer } };
  });
}
