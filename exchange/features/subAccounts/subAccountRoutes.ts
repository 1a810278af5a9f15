/*
 * Puts `SubAccounts` behind HTTP routes for whoever signed in. Routes with an id look it up under
 * `session.owner`, so they also work while the session is switched to a sub-account. Actions that
 * would end the session in use go through a stricter lookup. A sub-account with its own e-mail is
 * activated by the page at `ACTIVATION_PATH`, which then offers a link for choosing a password.
 * The seed and the control make sub-accounts through the same `create` as the route.
 */
import type { SubAccountLimitInfo } from '#/features/account/core/api/subAccount/subAccounts';
import {
  type SubAccount,
  type SubAccountPermissions,
  SubAccountStatus,
} from '#/features/account/core/subAccount/SubAccount';
import type { Whose } from '../../controlClient';
import { DAY } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { Seeding } from '../../engine/seeding';
import { devPageSend } from '../../server/devPageSend';
import { pageMake } from '../../server/page';
import type { Call, Routes } from '../../server/routes';
import { twoFaConfirm } from '../../server/twoFaConfirm';
import { PasswordLinks } from '../passwords';
import { ACTIVATION_PATH, SUB_ACCOUNT_LIMIT, type Sub, SubAccounts } from './SubAccounts';

/**
 * Just the parts that the lookup needs, so it accepts the calls of any route with an `id` in its
 * path.
 */
type NamingCall = Pick<Call, 'account' | 'session'> & { params: { id: string } };

/**
 * Both flags have to be real booleans. A missing one or the text "true" is refused, so no right is
 * granted or taken by a default.
 */
function permissionsRead(body: Call['body']): SubAccountPermissions {
  const flag = (name: keyof SubAccountPermissions) =>
    typeof body[name] === 'boolean' ? body[name] : failField(name, 'Say yes or no');
  return { collateralEnabled: flag('collateralEnabled'), spotEnabled: flag('spotEnabled') };
}

export function subAccountsRoutes(routes: Routes, exchange: Exchange) {
  const { get, post } = routes;
  const { ledger, product, sessions } = exchange;
  const subs = product(SubAccounts);

  // The e-mail is null where the address was only made up from the main account's. The rights are
  // spread in as fields of their own.
  const record = (sub: Sub): SubAccount => ({
    id: sub.id,
    userId: sub.account.externalId,
    alias: sub.account.alias ?? '',
    avatarColor: sub.account.avatarColor,
    email: sub.hasOwnEmail ? sub.account.email : null,
    status: subs.status(sub),
    kycStatus: subs.kycStatus(sub),
    ...sub.account.rights,
  });
  const named = ({ params, session }: NamingCall) => subs.get(session.owner, params.id);
  /** For what would end the very session that asks. */
  const namedAndLeft = (call: NamingCall) => {
    const sub = named(call);
    return sub.account === call.account ? fail(409, 'Switch to your main account first') : sub;
  };

  get('/v2/sub-account', ({ query, session }) => {
    const search = (query.search ?? '').trim().toLowerCase();
    // The search runs on the finished records, so a made-up address can't be found by it. The line
    // break between the fields keeps a word from matching across the end of the alias and the
    // start of the e-mail.
    const found = subs
      .of(session.owner)
      .map(record)
      .filter(({ alias, email }) => `${alias}\n${email ?? ''}`.toLowerCase().includes(search));
    return pageMake({ query }, found);
  });

  get('/v2/sub-account/info', ({ session }): { data: SubAccountLimitInfo } => ({
    data: { count: subs.of(session.owner).length, limit: SUB_ACCOUNT_LIMIT },
  }));

  get('/v2/sub-account/:id/balances', (call) => {
    // Covers the main wallet only, and of each holding just the available part; frozen amounts are
    // left out.
    const amounts = ledger
      .wallet(named(call).account, 'main')
      .map(([ticker, { available }]) => [ticker, { amount: available.toFixed() }]);
    return { data: Object.fromEntries(amounts) };
  });

  post('/v2/sub-account/create', async (call) => {
    const { body, session } = call;
    const { alias, email } = body;
    // Sharing the verification is the default: only an explicit false in the body turns it off.
    const draft = { alias, email, shareKyc: body.shareKyc !== false, ...permissionsRead(body) };
    // A mistake in the form doesn't use up the code.
    subs.draftRead(session.owner, draft);
    // Other requests can run during this wait and take the name or the last place, which is why
    // `create` checks the draft once more.
    await twoFaConfirm(call, exchange, 'factor');
    return { data: record(subs.create(session.owner, draft)) };
  });

  post('/v2/sub-account/:id/edit-alias', (call) =>
    subs.rename(call.session.owner, named(call), call.body.alias),
  );

  post('/v2/sub-account/:id/update-permissions', (call) => {
    // Replaces both rights at once, so a request has to send the two flags even to change one.
    named(call).account.rights = permissionsRead(call.body);
  });

  post('/v2/sub-account/:id/lock', (call) => subs.lockSet(namedAndLeft(call), true));

  // Ends no session, so the plain lookup is enough here.
  post('/v2/sub-account/:id/unlock', (call) => subs.lockSet(named(call), false));

  routes.delete('/v2/sub-account/:id', (call) => subs.remove(namedAndLeft(call)));

  post('/v2/sub-account/:id/resend-activation', (call) => subs.activationResend(named(call)));

  post('/v2/sub-account/:id/reset-password', (call) => {
    const sub = named(call);
    // A made-up address leads to the main account's mailbox, and an unconfirmed sub-account has to
    // be activated before it gets a password.
    if (!sub.hasOwnEmail || subs.status(sub) === SubAccountStatus.Unconfirmed) {
      fail(409, 'This sub-account has no login of its own');
    }
    product(PasswordLinks).send(sub.account);
  });

  post('/v2/sub-account/transfer', ({ body: { amount, from, ticker, to }, session }) =>
    subs.transfer(session.owner, { amount, from, ticker: String(ticker), to }),
  );

  post('/v2/sub-account/switch-to-main', ({ session }) => {
    // Here the sub-account signed in itself, so `owner` is that sub-account and the session has no
    // main account to return to.
    if (session.owner.mainAccountExternalId) fail(403, 'Log in with the main account');
    sessions.switchTo(session, session.owner);
  });

  post('/v2/sub-account/:id/switch', (call) => {
    const sub = named(call);
    // Refuses blocked and unconfirmed ones alike.
    if (subs.status(sub) !== SubAccountStatus.Active) fail(403, 'This sub-account isn’t active');
    sessions.switchTo(call.session, sub.account);
  });

  /** Stands in for the web site's page that the e-mail links to. */
  get(ACTIVATION_PATH, ({ query, reply }) => {
    // Gives nothing for an unknown token, and nothing for a sub-account that is activated or
    // removed already.
    const sub = subs.activationFind(query.token);
    if (!sub) return devPageSend(reply.status(410), 'This link is no longer valid', '');
    subs.activate(sub);
    // `make` yields the link for this page, whereas the password reset above uses `send`.
    const link = product(PasswordLinks).make(sub.account);
    return devPageSend(reply, 'Sub-account activated', `<a href="${link}">Choose a password</a>`);
  });
}

/** Beside the family's two active sub-accounts, one in each other state. */
export function subAccountsSeed({ demo, product }: Exchange, seed: Seeding) {
  const subs = product(SubAccounts);
  // A sub-account without its own e-mail isn't waiting for activation, so it can be locked
  // straight after creation.
  seed.ago(90 * DAY, () => subs.lockSet(subs.create(demo.family, { alias: 'Old bots' }), true));
  seed.ago(30 * DAY, () => {
    const draft = { alias: 'Jonas', email: 'jonas@korvex.test', shareKyc: false };
    const sub = subs.create(demo.family, draft);
    // Activated directly, without the link; the next line gives it the main demo account's
    // password, so it can sign in.
    subs.activate(sub);
    sub.account.passwordHash = demo.main.passwordHash;
  });
  // Half a day is within the link's one day, so this sub-account stays unconfirmed with a link
  // that still works.
  seed.ago(DAY / 2, () => subs.create(demo.family, { alias: 'Ruta', email: 'ruta@korvex.test' }));
}

export function subAccountsControls({ product }: Exchange) {
  return {
    /** Gives the account so many more sub-accounts, named "Desk 1", "Desk 2" and so on. */
    'sub-accounts-add': ({ count = 1 }: { count?: number }, { account }: Whose) => {
      const subs = product(SubAccounts);
      // The number comes from how many there are at that moment: an account with two starts at
      // "Desk 3". Going past the limit of 25 fails midway, and those made before it stay.
      const add = () => subs.create(account, { alias: `Desk ${subs.of(account).length + 1}` }).id;
      return { ids: Array.from({ length: count }, add) };
    },
  };
}

/**
 * Lets callers of the control have its `count` argument and the returned ids type-checked.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof subAccountsControls> {}
}
