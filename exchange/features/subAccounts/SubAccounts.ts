/*
 * Carries out what a main account does with its sub-accounts, from creation and activation to
 * transfers and removal. The accounts live in `exchange.accounts`; the map here only adds what a
 * main account knows of them. A sub-account with its own e-mail starts locked, is sent a link and
 * opens through `activate`, while one without is open at once. Methods that take a `Sub` don't
 * check whose it is, so callers first fetch it with `get`, which searches one main account's own.
 */
import { randomUUID } from 'node:crypto';
import {
  SUB_ACCOUNT_ALIAS_LENGTH_MAX,
  type SubAccountPermissions,
  SubAccountStatus,
  subAccountKycIsVerified,
} from '#/features/account/core/subAccount/SubAccount';
import { AccountKycStatus } from '#/features/kyc/core/AccountKycStatus';
import { KycTierStatus } from '#/features/kyc/core/kycEnums';
import type { Account } from '../../engine/accounts';
import { DAY, MINUTE } from '../../engine/clock';
import { currencyIsMovable } from '../../engine/currencies';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { Tickets } from '../../engine/tickets';
import { Verifications } from '../verification/Verifications';

/**
 * Locked and unconfirmed sub-accounts count towards it as well.
 */
export const SUB_ACCOUNT_LIMIT = 25;
/**
 * Shared by the link in the e-mail and the route that answers it, so the two can't drift apart.
 */
export const ACTIVATION_PATH = '/dev/sub-account-activation';

/**
 * Given out in turn: the sixth sub-account has index 5, and 5 % 5 is 0, so it starts again with
 * the first colour.
 */
const COLORS = ['accentBlue', 'accentGreen', 'accentOrange', 'accentIndigo', 'accentRed'];

/** What a main account knows of one of its sub-accounts. */
export type Sub = {
  /**
   * Made at random for this record. It differs from the account's `externalId`, which is what
   * transfers go by.
   */
  id: string;
  account: Account;
  /** Without one, it is only entered from its main account. */
  hasOwnEmail: boolean;
  /** When the link was last sent that its e-mail's owner has yet to open. */
  activationSentAt: number | null;
};

/**
 * The unknown fields come straight from a request and count as valid only after `draftRead`.
 */
type SubDraft = Partial<SubAccountPermissions> & {
  alias: unknown;
  email?: unknown;
  shareKyc?: boolean;
};

/**
 * `from` and `to` are external ids of accounts, and one of them has to be the main account's.
 */
type TransferDraft = { from: unknown; to: unknown; ticker: string; amount: unknown };

/** `main` is always who signed in: a sub-account that did so itself owns nothing here. */
export class SubAccounts {
  /**
   * Filled by `subOf` when an account is first looked at, so an account created elsewhere gets its
   * record too.
   */
  private readonly subs = new Map<Account, Sub>();
  private readonly activations: Tickets<Sub>;
  /**
   * Raised before use, so the first address gets 101. All main accounts share the count.
   */
  private lastNumber = 100;

  constructor(private readonly exchange: Exchange) {
    this.activations = new Tickets(exchange.clock, DAY);
  }

  /** The oldest first. */
  of(main: Account): Sub[] {
    return this.exchange.accounts.subAccounts(main).map((account) => this.subOf(account));
  }

  get(main: Account, id: unknown): Sub {
    // Another main account's sub-account isn't in this list, so its id gives the same 404 as an
    // unknown one.
    return this.of(main).find((sub) => sub.id === id) ?? fail(404, 'Sub-account not found');
  }

  status({ account, activationSentAt }: Sub): SubAccountStatus {
    // Has to come first: a sub-account that waits for activation is locked too, and would
    // otherwise pass for blocked.
    if (activationSentAt !== null) return SubAccountStatus.Unconfirmed;
    return account.state === 'open' ? SubAccountStatus.Active : SubAccountStatus.Blocked;
  }

  kycStatus({ account }: Sub): AccountKycStatus {
    const verifications = this.exchange.product(Verifications);
    if (verifications.isVerified(account)) {
      // The verification may be held by another account, the main one for instance, and then it
      // counts as shared.
      const isOwn = verifications.holderOf(account) === account;
      return isOwn ? AccountKycStatus.Verified : AccountKycStatus.Shared;
    }
    const { tiers } = verifications.of(account);
    // One submitted tier is enough, whatever the state of the others.
    const isHandedIn = tiers.some(({ state }) => state.status === KycTierStatus.Submitted);
    return isHandedIn ? AccountKycStatus.Submitted : AccountKycStatus.Required;
  }

  /** Refuses what `create` would refuse, and makes nothing. */
  draftRead(main: Account, draft: SubDraft): { alias: string; email: string | null } {
    if (main.mainAccountExternalId) fail(403, 'Only a main account has sub-accounts');
    if (this.of(main).length >= SUB_ACCOUNT_LIMIT) {
      fail(409, `You can have up to ${SUB_ACCOUNT_LIMIT} sub-accounts`);
    }
    const alias = this.aliasRead(main, draft.alias);
    // Only a missing e-mail means that none is wanted. An empty text goes on to the pattern and is
    // refused there.
    if (draft.email === undefined) return { alias, email: null };
    const email = String(draft.email).trim().toLowerCase();
    if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)) failField('email', 'Check the email address');
    if (this.exchange.accounts.byEmail(email)) failField('email', 'This email is in use already');
    return { alias, email };
  }

  create(main: Account, draft: SubDraft): Sub {
    const { accounts, clock, product } = this.exchange;
    // The checks run here as well, because seeds and controls call `create` directly and a form's
    // first check may be out of date by now.
    const { alias, email } = this.draftRead(main, draft);
    // The number of sub-accounts is read before the new one exists, so the first gets colour 0. An
    // account with its own e-mail stays locked until `activate`; one without gets a made-up
    // address and is open at once.
    const account = accounts.create(
      {
        alias,
        avatarColor: COLORS[this.of(main).length % COLORS.length],
        country: main.country,
        email: email ?? this.addressMake(main),
        language: main.language,
        main,
        nickname: alias,
        state: email ? 'locked' : 'open',
      },
      clock.now(),
    );
    // What the draft leaves out is allowed; only an explicit false takes a right away.
    const { collateralEnabled = true, spotEnabled = true } = draft;
    account.rights = { collateralEnabled, spotEnabled };
    const sub = this.subOf(account);
    if (email) {
      sub.hasOwnEmail = true;
      // Verification stays shared unless the draft says false, and that counts only for a
      // sub-account with its own e-mail.
      if (draft.shareKyc === false) product(Verifications).setApart(account);
      this.activationSend(sub);
    }
    return sub;
  }

  rename(main: Account, sub: Sub, alias: unknown): void {
    // Passing `sub` keeps its present name from counting as taken, so "desk" can become "Desk".
    sub.account.alias = this.aliasRead(main, alias, sub);
  }

  activationResend(sub: Sub): void {
    if (sub.activationSentAt === null) fail(409, 'This sub-account is activated already');
    // After 59 seconds this refuses, after 60 it lets the next e-mail out. `activationSend` then
    // restarts the minute.
    if (this.exchange.clock.now() - sub.activationSentAt < MINUTE) {
      fail(429, 'The last email was sent less than a minute ago');
    }
    this.activationSend(sub);
  }

  /** The sub-account that still waits for a link. */
  activationFind(token: unknown): Sub | undefined {
    const sub = this.activations.take(token);
    // A link can outlive its purpose: the sub-account may have been activated through another one
    // or removed in the meantime.
    return sub && sub.activationSentAt !== null && this.subs.has(sub.account) ? sub : undefined;
  }

  /**
   * Both fields have to change together. With the time still set, `status` would go on saying
   * unconfirmed for an open account.
   */
  activate(sub: Sub): void {
    sub.activationSentAt = null;
    sub.account.state = 'open';
  }

  lockSet(sub: Sub, isLocked: boolean): void {
    // Unlocking would otherwise open the account without its e-mail's owner ever having followed
    // the link.
    if (sub.activationSentAt !== null) fail(409, 'This sub-account isn’t activated yet');
    sub.account.state = isLocked ? 'locked' : 'open';
    // Without this, sessions begun earlier would outlive the lock. Unlocking doesn't bring them
    // back.
    if (isLocked) this.exchange.sessions.terminateAll(sub.account);
  }

  /** What its owner can't move out doesn't count, unless it is at work. */
  hasFunds({ account }: Sub): boolean {
    const { currencies, ledger } = this.exchange;
    return ledger.entries(account).some(({ ticker, wallet }) => {
      const { available, borrowed, frozen } = ledger.holding(account, wallet, ticker);
      // Take a currency that can't be moved: 5 available and nothing else counts as no funds, but
      // with 1 of it frozen or borrowed the answer is true.
      const left = currencyIsMovable(currencies, ticker) ? [available] : [];
      return [borrowed, frozen, ...left].some((amount) => !amount.isZero());
    });
  }

  remove(sub: Sub): void {
    const { accounts, sessions } = this.exchange;
    const { account } = sub;
    // Both checks stand before the first change, so a refusal leaves the account and its sessions
    // untouched.
    if (this.hasFunds(sub)) fail(409, 'This sub-account still holds funds. Move them out first');
    accounts.leaveCheck(account);
    sessions.terminateAll(account);
    accounts.remove(account);
    // Once the record is gone, `activationFind` refuses a link that was still on its way.
    this.subs.delete(account);
  }

  /** Between the main wallets of the main account and of one sub-account, which may be locked. */
  transfer(main: Account, { from, to, ticker, amount }: TransferDraft): void {
    const isFromMain = from === main.externalId;
    // Picks the side that isn't the main account. If neither side is, this is false and no
    // sub-account matches; if both are, the main account's id isn't among its sub-accounts. Either
    // way the answer is 404.
    const other = isFromMain ? to : to === main.externalId && from;
    const sub =
      this.of(main).find(({ account }) => account.externalId === other) ??
      fail(404, 'Sub-account not found');
    if (sub.activationSentAt !== null) fail(403, 'This sub-account isn’t activated yet');
    if (!subAccountKycIsVerified(this.kycStatus(sub))) fail(403, 'This sub-account isn’t verified');
    // A gift would escape its expiry.
    if (!currencyIsMovable(this.exchange.currencies, ticker)) {
      fail(422, `${ticker} can’t be transferred`);
    }
    // The sub-account was found under `main`, so money moves only within one family, in the
    // direction that `from` gave.
    const [account, toAccount] = isFromMain ? [main, sub.account] : [sub.account, main];
    this.exchange.transfers.make({ account, toAccount, from: 'main', to: 'main', ticker, amount });
  }

  private subOf(account: Account): Sub {
    // Returns the same object for an account each time. Callers change its fields and `aliasRead`
    // compares by identity, so a fresh copy would lose the activation state.
    const sub = this.subs.get(account) ?? {
      id: randomUUID(),
      account,
      hasOwnEmail: false,
      activationSentAt: null,
    };
    this.subs.set(account, sub);
    return sub;
  }

  private aliasRead(main: Account, value: unknown, renamed?: Sub): string {
    // Anything but text becomes empty and is refused below. The length is measured after trimming.
    const alias = typeof value === 'string' ? value.trim() : '';
    if (!alias || alias.length > SUB_ACCOUNT_ALIAS_LENGTH_MAX) {
      failField('alias', `Use 1 to ${SUB_ACCOUNT_ALIAS_LENGTH_MAX} characters`);
    }
    // Names are compared without regard to case and only within this main account, so two main
    // accounts may both have a "Desk 1".
    const isTaken = this.of(main).some(
      (sub) => sub !== renamed && sub.account.alias?.toLowerCase() === alias.toLowerCase(),
    );
    return isTaken ? failField('alias', 'Another sub-account has this name') : alias;
  }

  /** Every account has an address; this one leads to the main account's mailbox. */
  private addressMake(main: Account): string {
    // `name@host` becomes `name+101@host`. If that address is taken, the call repeats with the
    // next number until one is free.
    const email = main.email.replace('@', `+${++this.lastNumber}@`);
    return this.exchange.accounts.byEmail(email) ? this.addressMake(main) : email;
  }

  private activationSend(sub: Sub): void {
    const { clock, mailbox } = this.exchange;
    // This time is what marks the sub-account as unconfirmed, and what `activationResend` measures
    // its minute from.
    sub.activationSentAt = clock.now();
    mailbox.send({
      to: sub.account.email,
      subject: {
        en: 'Activate your sub-account',
        uk: 'Активуйте субакаунт',
        zh: '激活您的子账户',
      },
      text: {
        en: `Open the link to activate “${sub.account.alias}” and choose its password. It works for one day.`,
        uk: `Відкрийте посилання, щоб активувати «${sub.account.alias}» і вибрати його пароль. Воно діє один день.`,
        zh: `请打开链接激活“${sub.account.alias}”并设置其密码。链接一天内有效。`,
      },
      link: `${ACTIVATION_PATH}?token=${this.activations.make(sub)}`,
    });
  }
}
