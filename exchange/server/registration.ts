/*
 * Checks what a newcomer sends and opens the account. registrationRead turns the request body into
 * a draft without an email, which the caller has to add before passing it to accountOpen. That one
 * creates the account, reports the sign-up to Invitations, opens a session and leaves a welcome in
 * the inbox, in this order, since each later step needs the account.
 */
import { randomInt } from 'node:crypto';
import type { Account, AccountDraft } from '../engine/accounts';
import { countries } from '../engine/countries';
import type { Exchange } from '../engine/Exchange';
import { failField } from '../engine/fail';
import { Invitations } from '../engine/invitations';
import { languageFind } from '../engine/languages';
import type { Call } from './routes';
import { deviceRead } from './sessionCookie';
import { sessionOpen } from './signIn';

type Body = Call['body'];

function invitationRead({ affiliateCode, referralCode }: Body, { product }: Exchange) {
  const code = affiliateCode || referralCode;
  // An empty code counts as none. An unknown one is reported under referralCode, whichever of the
  // two fields it came in.
  if (code && product(Invitations).offer(code) === undefined) {
    failField('referralCode', 'This code does not exist');
  }
  // At most one code is kept: when both are sent, the affiliate code wins and the referral code
  // becomes null.
  return {
    affiliateCode: affiliateCode ? String(affiliateCode) : null,
    referralCode: referralCode && !affiliateCode ? String(referralCode) : null,
  };
}

/** What everybody says who registers, by whichever way. */
export function registrationRead(body: Body, exchange: Exchange): Omit<AccountDraft, 'email'> {
  // Only a real true passes; the string 'true' or the number 1 is refused.
  if (body.terms !== true) failField('terms', 'Accept the terms to go on');
  // Without a country, Lithuania is assumed. A code that is sent but not listed finds nothing and
  // fails below.
  const country = body.country
    ? countries.find(({ alpha3code }) => alpha3code === body.country)
    : countries.find(({ code }) => code === 'LT');
  // The upper bound of randomInt is exclusive, so the nickname's number has six digits, from
  // 100000 to 999999.
  return {
    nickname: `user${randomInt(100_000, 1_000_000)}`,
    country: country?.code ?? failField('country', 'Choose a country'),
    language: languageFind(body.locale)?.iso,
    consents: {
      terms: true,
      acceptWarning: body.acceptWarning === true,
      commercialEmails: body.commercialEmails === true,
      processingPersonalData: body.processingPersonalData === true,
      affiliateIsAnonymous: body.affiliateIsAnonymous === true,
      ...invitationRead(body, exchange),
    },
  };
}

const WELCOME = {
  en: ['Welcome', 'Your account is ready.'],
  uk: ['Вітаємо', 'Ваш акаунт готовий.'],
  zh: ['欢迎', '您的账户已就绪。'],
} as const;

/** Opens the account, on a device that is known from then on, and signs its user in. */
export function accountOpen(call: Call, exchange: Exchange, draft: AccountDraft): Account {
  const { accounts, clock, inbox } = exchange;
  // Stored with the account, so that signInBegin finds this device known next time. deviceRead
  // sets the cookie if the browser has none yet.
  const devices = [deviceRead(call.request, call.reply)];
  const account = accounts.create({ ...draft, devices }, clock.now());
  const { affiliateCode, affiliateIsAnonymous, referralCode } = draft.consents ?? {};
  exchange
    .product(Invitations)
    .signUp(account, affiliateCode ?? referralCode, affiliateIsAnonymous);
  // The true marks a new account, which spares its owner a notice about a new login.
  sessionOpen(call, exchange, account, true);
  const [title, text] = WELCOME[account.language];
  inbox.add(account, { tab: 'system', title, text });
  return account;
}
