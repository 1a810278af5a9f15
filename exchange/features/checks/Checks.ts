/*
 * Keeps checks: sums that leave the writer's balance and can be claimed to an address by whoever
 * has the link. A request is validated first and moves nothing; confirming it debits the writer,
 * creates the check under the id drawn for the request and schedules its expiry. From then on the
 * status decides what is allowed. A claim passes the code check, becomes Submitted and then
 * Claimed, while cancelling and expiry refund the writer, and too many wrong codes freeze the
 * check.
 */
import { randomBytes, randomUUID } from 'node:crypto';
import {
  CheckSecurityType,
  CheckStatusCode,
  CheckStatusReason,
  isCheckActive,
} from '#/features/checks/core/checksEnums';
import type { Account } from '../../engine/accounts';
import { DAY, SECOND } from '../../engine/clock';
import { countries } from '../../engine/countries';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { wordsQuote } from '../../engine/languages';
import { moneyRead } from '../../engine/money/Movements';
import { destinationRead, type Network } from '../../engine/money/networks';
import { Records } from '../../engine/records';
import { secretDigest } from '../../engine/secrets';
import { handoverCheck, handoverDebit } from '../funds/handovers';

export const CHECK_LIFETIME = 30 * DAY;
/** From a claim until its money has left. */
export const CLAIM_TIME = 5 * SECOND;
/** The least worth of a check, in the stable coin. */
export const CHECK_WORTH_MIN = '10';
/** The app works the minimum out from a rate that is some moments old. */
const RATE_SLACK = '0.99';
/**
 * The fourth wrong code leaves one try, and the fifth freezes the check.
 */
const WRONG_CODES_MOST = 5;
const NOTE_LENGTH_MAX = 140;

const { Cancelled, Claimed, Expired, Frozen, Initial, Submitted, Unclaimed } = CheckStatusCode;

type Draft = {
  id: string;
  account: Account;
  amount: Decimal;
  ticker: string;
  note: string | null;
  /** Of the security code, if it has one. */
  codeDigest: string | null;
  /** Milliseconds since 1970. */
  createdAt: number;
};

/** A check that waits for its writer's second factor. */
type CheckRequest = Draft & { checkId: string; isConfirmed: boolean };

/**
 * Each claim is a new object, and its identity tells the claim's timer whether it is still the
 * current one.
 */
type Claim = {
  address: string;
  network: Network;
  receive: Decimal;
  recipient: Record<string, string>;
};

export type Check = Draft & {
  kind: 'check';
  status: CheckStatusCode;
  statusReason: CheckStatusReason | null;
  /**
   * True from the moment a mailed code replaces the writer's until the recipient sets one of their
   * own; no claim is accepted meanwhile.
   */
  isPasswordReassigned: boolean;
  /**
   * A right code doesn't reset this; mailing a new code does.
   */
  wrongCodes: number;
  claim: Claim | null;
  expiresAt: number;
};

/**
 * Derived from the digest, so mailing a code to a check that had none changes its type as well.
 */
export function securityTypeOf({ codeDigest }: Check): CheckSecurityType {
  return codeDigest ? CheckSecurityType.Unrecoverable : CheckSecurityType.Recoverable;
}

/**
 * Takes only strings: as a number, a code such as 012345 would lose its leading zero.
 */
function codeRead(field: string, value: unknown): string {
  return typeof value === 'string' && /^\d{6}$/.test(value)
    ? value
    : failField(field, 'Enter six digits');
}

function recipientRead(body: Record<string, unknown>): Claim['recipient'] {
  const { walletType } = body;
  if (walletType !== 'exchange' && walletType !== 'selfHosted')
    failField('walletType', 'Choose the kind of wallet');
  if (!countries.some(({ code }) => code === body.country))
    failField('country', 'Choose a country');
  // The name of the exchange is asked for only when the wallet is at one. A self-hosted wallet
  // gives three fields, the other kind four.
  const fields = [
    'firstName',
    'lastName',
    'country',
    ...(walletType === 'exchange' ? ['exchange'] : []),
  ];
  // Each value is trimmed before the test, so one made of spaces is refused like a missing one.
  return Object.fromEntries(
    fields.map((field) => [
      field,
      String(body[field] ?? '').trim() ||
        failField(field, 'Fill in all of the recipient’s details'),
    ]),
  );
}

/** Money that has left its writer's balance and waits for whoever brings its link. */
export class Checks {
  readonly records = new Records<Check>();
  readonly requests = new Records<CheckRequest>();
  /**
   * Finds a check without knowing its account, as someone who only has the link must.
   */
  private readonly byId = new Map<string, Check>();

  constructor(private readonly exchange: Exchange) {}

  /**
   * Returns the reason as text while a check is open, and undefined when nothing stands in the
   * way.
   */
  owes(account: Account): string | undefined {
    const isOpen = this.records.of(account).some(({ status }) => isCheckActive(status));
    return isOpen
      ? 'One of your checks hasn’t been claimed. Cancel it or wait until it is, then try again.'
      : undefined;
  }

  /** A claim has no place for a memo, and a check must not outlive its currency. */
  tickers(): string[] {
    const { currencies, networks } = this.exchange;
    return currencies
      .filter(({ delistedAt, ticker }) => {
        // The length test below is needed because every() is true for an empty list: a currency
        // without networks would otherwise pass.
        const ways = networks.of(ticker);
        return (
          !delistedAt &&
          ways.length > 0 &&
          ways.every(({ isBank, memo }) => !isBank && !memo.required)
        );
      })
      .map(({ ticker }) => ticker);
  }

  /** Anybody's: the id is the right to see it. */
  get(id: unknown): Check {
    return this.byId.get(String(id)) ?? fail(404, 'There is no such check');
  }

  /** Moves nothing. */
  request(account: Account, body: Record<string, unknown>): CheckRequest {
    const { clock, currencies, markets } = this.exchange;
    const {
      amount,
      currency: { ticker },
    } = moneyRead(currencies, body.ticker, body.amount);
    if (!this.tickers().includes(ticker)) failField('ticker', `There are no checks in ${ticker}`);
    const rate = new Decimal(markets.rate(ticker));
    // A ticker with a rate of exactly 1 must reach the full 10; for others 9.9 is enough. At a
    // rate of 2, an amount of 4.95 is worth 9.9 and passes, while 4.94 is worth 9.88 and is
    // refused.
    if (amount.times(rate).lt(new Decimal(CHECK_WORTH_MIN).times(rate.eq(1) ? 1 : RATE_SLACK))) {
      failField('amount', `A check must be worth at least ${CHECK_WORTH_MIN} USDT`);
    }
    const hasCode = body.type === CheckSecurityType.Unrecoverable;
    if (!hasCode && body.type !== CheckSecurityType.Recoverable) failField('type', 'Choose a type');
    // A note that is missing or blank becomes null, so later code can test it simply for truth.
    const note = String(body.note ?? '').trim() || null;
    if (note && note.length > NOTE_LENGTH_MAX)
      failField('note', `Use at most ${NOTE_LENGTH_MAX} characters`);
    // Drawn now, not on confirmation, because the code's digest is bound to this id. The check
    // must take over the same id, or no code would ever match.
    const checkId = randomBytes(16).toString('hex');
    const codeDigest = hasCode
      ? secretDigest(checkId, codeRead('securityCode', body.securityCode))
      : null;
    const request = {
      id: randomUUID(),
      account,
      amount,
      ticker,
      note,
      codeDigest,
      createdAt: clock.now(),
      checkId,
      isConfirmed: false,
    };
    // Runs before the request is stored, so one that is refused here leaves no record.
    handoverCheck(this.exchange, request);
    return this.requests.add(request);
  }

  confirm(request: CheckRequest): Check {
    const { clock, scheduler, withdrawals } = this.exchange;
    const { account, amount, checkId, codeDigest, note, ticker } = request;
    // The lifetime counts from the confirmation, however long the request has waited.
    const createdAt = clock.now();
    const check: Check = {
      kind: 'check',
      id: checkId,
      account,
      amount,
      ticker,
      note,
      codeDigest,
      createdAt,
      expiresAt: createdAt + CHECK_LIFETIME,
      status: Unclaimed,
      statusReason: null,
      isPasswordReassigned: false,
      wrongCodes: 0,
      claim: null,
    };
    // The debit comes before the check is stored and its expiry scheduled. If it throws, there is
    // no check that could be claimed or refunded without having been paid for.
    handoverDebit(this.exchange, request, (movement) =>
      withdrawals.debit({ ...movement, type: 'check', details: { checkId } }),
    );
    this.byId.set(check.id, this.records.add(check));
    // This timer isn't taken back when the check closes earlier; expire looks at the status when
    // it fires.
    scheduler.at(check.expiresAt, () => this.expire(check));
    return check;
  }

  /**
   * A claim under way is refused before the general test, so its writer learns the real reason.
   * The reason is recorded before the refund closes the check.
   */
  cancel(check: Check, reason: CheckStatusReason = CheckStatusReason.CancelledByUser): void {
    if (check.status === Submitted) fail(409, 'This check is being claimed and can’t be cancelled');
    if (!isCheckActive(check.status)) fail(409, 'This check is closed already');
    check.statusReason = reason;
    this.refund(check, Cancelled);
  }

  /** An access code takes the place of any security code, and never travels with the mail. */
  mail(check: Check, { code, email }: Record<string, unknown>): void {
    if (check.status !== Initial) this.claimableCheck(check);
    const to = String(email ?? '').trim();
    if (!/^[^\s@]+@[^\s@]+\.[^\s@.]{2,}$/.test(to)) failField('email', 'Check the email address');
    // The old code stops working here, and the wrong tries start again from zero.
    if (code) {
      check.codeDigest = secretDigest(check.id, codeRead('code', code));
      check.isPasswordReassigned = true;
      check.wrongCodes = 0;
    }
    const money = `${check.amount} ${check.ticker}`;
    // The letter is the exchange's: what the writer says in it must be seen to be theirs.
    const textOf = (claim: string, ask: string, author: string) =>
      [claim, check.codeDigest && ask, check.note && `${author}: ${wordsQuote(check.note)}`]
        .filter(Boolean)
        .join('\n');
    this.exchange.mailbox.send({
      to,
      language: check.account.language,
      subject: {
        en: `You have a check for ${money}`,
        uk: `Вам надіслали чек на ${money}`,
        zh: `您收到一张 ${money} 的支票`,
      },
      text: {
        en: textOf(
          'Open the link to claim it.',
          'Ask the sender for the code.',
          'The sender, not Korvex, writes',
        ),
        uk: textOf(
          'Відкрийте посилання, щоб отримати його.',
          'Код запитайте у відправника.',
          'Відправник, а не Korvex, пише',
        ),
        zh: textOf('请打开链接领取。', '请向发送者索取兑换码。', '发送者（并非 Korvex）留言'),
      },
      link: checkLinkPath(check),
    });
  }

  /** Refuses a check that can't be claimed, and counts a wrong code against it. */
  unlock(check: Check, code: unknown): void {
    this.claimableCheck(check);
    // A check without a code opens whatever was sent. A malformed code is refused by codeRead
    // before the count goes up, so only six digits that don't match cost a try.
    if (!check.codeDigest || check.codeDigest === secretDigest(check.id, codeRead('code', code)))
      return;
    check.wrongCodes += 1;
    const left = WRONG_CODES_MOST - check.wrongCodes;
    if (left > 0) failField('code', `Wrong code. ${left} ${left === 1 ? 'try' : 'tries'} left`);
    // Must come before the refusal, which throws and would leave the check open to more tries.
    this.freeze(check);
    fail(403, 'Too many wrong codes. This check is blocked');
  }

  codeChange(check: Check, { code, personalCode }: Record<string, unknown>): void {
    if (!check.isPasswordReassigned) fail(409, 'The security code of this check is set already');
    // Read before the unlocking, so a malformed new code can't cost a try on the present one.
    const digest = secretDigest(check.id, codeRead('personalCode', personalCode));
    this.unlock(check, code);
    // Both digests are made with the same check id, so equal digests mean that the recipient
    // repeated the mailed code.
    if (digest === check.codeDigest) failField('personalCode', 'Choose a code of your own');
    check.codeDigest = digest;
    check.isPasswordReassigned = false;
  }

  claim(check: Check, body: Record<string, unknown>, duration = CLAIM_TIME): Claim {
    const { networks, scheduler } = this.exchange;
    this.unlock(check, body.code);
    if (check.isPasswordReassigned) fail(409, 'Set a security code of your own first');
    const network = networks.get(check.ticker, body.network);
    if (!network.isWithdrawal) failField('network', 'This network is paused. Choose another one');
    // The claimant bears the network's fee: 10 with a fee of 1 pays out 9. With a fee of 10
    // nothing would be left, and the claim is refused.
    const receive = check.amount.minus(network.withdrawFee.fixed);
    if (receive.lte(0))
      failField('network', 'The fee of this network is more than the check holds');
    const { address } = destinationRead(network, { address: body.address });
    // The last step that can refuse. The check changes only after it, so a claim with a bad
    // address or missing details leaves it unclaimed.
    const claim = { address, network, receive, recipient: recipientRead(body) };
    check.claim = claim;
    check.status = Submitted;
    // Compares the claim itself, not only the status. If the first claim was returned and a second
    // one has begun, the first one's timer finds another object and does nothing.
    scheduler.after(duration, () => {
      if (check.claim === claim) check.status = Claimed;
    });
    return claim;
  }

  /** The network didn't take the claim: the check is open again, if its time isn't over. */
  claimReturn(check: Check): void {
    if (check.status !== Submitted) fail(409, 'No claim is under way');
    check.claim = null;
    check.status = Unclaimed;
    // The expiry timer may have fired during the claim and passed over the check, so it has to be
    // made up for here. The status is set back first because expire skips a Submitted check.
    if (check.expiresAt <= this.exchange.clock.now()) this.expire(check);
  }

  /**
   * Works only on an unclaimed check, so a claim under way can't be frozen.
   */
  freeze(check: Check): void {
    this.claimableCheck(check);
    check.status = Frozen;
  }

  private claimableCheck({ status }: Check): void {
    if (status === Submitted || status === Claimed)
      fail(409, 'This check has been claimed already');
    if (status !== Unclaimed) fail(409, 'This check can’t be claimed');
  }

  /**
   * Leaves a check alone while it is being claimed, or its money could go both to the claimant and
   * back to the writer.
   */
  private expire(check: Check): void {
    if (isCheckActive(check.status) && check.status !== Submitted) this.refund(check, Expired);
  }

  /**
   * Gives back the whole amount and doesn't look at the present status. Callers must make sure
   * that the check is still open, since a second call would credit the writer twice.
   */
  private refund(check: Check, status: CheckStatusCode): void {
    const { account, amount, ticker } = check;
    check.status = status;
    const details = { checkId: check.id };
    this.exchange.deposits.credit({ account, ticker, amount, type: 'check', details });
  }
}

export function checkLinkPath({ id }: Check): string {
  return `/kx-check/activate/intro/${id}`;
}
