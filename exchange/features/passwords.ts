import type { Account } from '../engine/accounts';
import { DAY } from '../engine/clock';
import type { Exchange } from '../engine/Exchange';
import { fail, failField } from '../engine/fail';
import { passwordCheck, passwordHashMake, passwordMatches } from '../engine/passwords';
import type { Session } from '../engine/sessions';
import { Tickets } from '../engine/tickets';
import { ConfirmedActions } from '../server/confirmedActions';
import type { Call, Routes } from '../server/routes';
import { securityChangeTell } from '../server/securityNotices';
import { twoFaConfirm } from '../server/twoFaConfirm';
import { Restrictions } from './funds/restrictions';

const LINK_LIFETIME = 60 * 60_000;

/** The links with which a password is chosen without knowing the old one. */
export class PasswordLinks {
  readonly tickets: Tickets<Account>;

  constructor(private readonly exchange: Exchange) {
    this.tickets = new Tickets(exchange.clock, LINK_LIFETIME);
  }

  make(account: Account): string {
    return `/auth/reset-password?token=${this.tickets.make(account)}`;
  }

  send(account: Account): void {
    this.exchange.mailbox.send({
      to: account.email,
      subject: {
        en: 'Choose a new password',
        uk: 'Виберіть новий пароль',
        zh: '设置新密码',
      },
      text: {
        en: 'Open the link to choose a new password. It works once, for one hour.',
        uk: 'Відкрийте посилання, щоб вибрати новий пароль. Воно діє один раз, протягом години.',
        zh: '请打开链接设置新密码。链接仅可使用一次，一小时内有效。',
      },
      link: this.make(account),
    });
  }
}

export function passwordsRoutes({ post }: Routes, exchange: Exchange) {
  const { accounts, captcha, product, sealedBoxes, sessions } = exchange;
  const links = product(PasswordLinks).tickets;

  /**
   * Whoever came in with the old one has to leave, and no older link sets another; only the session that
   * sets it stays.
   */
  const passwordSet = (account: Account, password: string, by?: Session) => {
    account.passwordHash = passwordHashMake(password);
    links.drop((owner) => owner === account);
    if (by) sessions.terminateOthers(by);
    else sessions.terminateAll(account);
    securityChangeTell(exchange, 'passwordChanged', account, by);
  };

  /** Says nothing about who has an account. */
  post('/v2/password/forgot', ({ body }) => {
    captcha.check(body);
    const account = accounts.byEmail(String(body.email));
    if (account) product(PasswordLinks).send(account);
  });

  post('/v2/password/reset', ({ body }) => {
    captcha.check(body);
    const account = links.find(body.token);
    if (!account) return failField('token', 'This link is no longer valid');
    if (accounts.byEmail(String(body.email)) !== account) {
      failField('email', 'The link was sent to another email');
    }
    const password = String(body.password);
    passwordCheck(password);
    if (body.password_confirmation !== password) {
      failField('password_confirmation', 'The passwords differ');
    }
    // A sub-account's first password is how its owner lets somebody in.
    const isNewLogin = account.passwordHash === null && accounts.mainOf(account) !== account;
    passwordSet(account, password);
    // Whoever reads the user's e-mail may have done this: the user gets time to notice.
    if (!isNewLogin) product(Restrictions).pause(account, DAY);
  });

  /** The new password of a sealed body, typed twice. */
  const newPasswordRead = async (body: Call['body']) => {
    const password = await sealedBoxes.open(body.newPassword);
    passwordCheck(password, 'newPassword');
    if ((await sealedBoxes.open(body.passwordConfirmation)) !== password) {
      failField('passwordConfirmation', 'The passwords differ');
    }
    return password;
  };

  /** A password is set by whoever signs in with it. */
  const ownerOf = ({ session }: Call) =>
    session.account === session.owner
      ? session.owner
      : fail(403, 'Switch back to your main account first');

  const passwordlessRequire = (account: Account) => {
    if (account.passwordHash) failField('newPassword', 'This account has a password already');
  };
  exchange.product(ConfirmedActions).checkWith('create-password', passwordlessRequire);

  /** For those who registered through a provider. */
  post('/api/v1/encryption/create-password', async (call) => {
    const { body } = call;
    const account = ownerOf(call);
    captcha.check(body);
    passwordlessRequire(account);
    const password = await newPasswordRead(body);
    const purpose = { type: 'create-password', typeId: account.externalId };
    await twoFaConfirm(call, exchange, 'email', purpose);
    passwordSet(account, password, call.session);
  });

  post('/api/v1/encryption/change-password', async (call) => {
    const { body } = call;
    const account = ownerOf(call);
    captcha.check(body);
    const oldPassword = await sealedBoxes.open(body.oldPassword);
    if (!account.passwordHash || !passwordMatches(oldPassword, account.passwordHash)) {
      failField('oldPassword', 'Wrong password');
    }
    passwordSet(account, await newPasswordRead(body), call.session);
  });
}
