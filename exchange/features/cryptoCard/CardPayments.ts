/*
 * Turns a shop's request into a purchase, decides on it, draws its price from the owner's coins
 * and follows the payment to its end. A paid purchase starts as pending and settles after a day,
 * unless something settles it earlier; a declined one is recorded too, with its reason. Online
 * purchases can first wait as challenges, which move no money and run the checks when they are
 * approved. Payments live in the card account's list, oldest first, and the checks read the same
 * card, its limits and the account's blocked merchants. Refunds need a payment that has already
 * succeeded.
 */
import { createHash, randomInt, randomUUID } from 'node:crypto';
import type { CryptoCardBlockedMerchant } from '#/features/cryptoCard/core/api/cryptoCardControls';
import type { CryptoCardDeclineReason } from '#/features/cryptoCard/core/api/cryptoCardTransactions';
import {
  type CryptoCard3DSStatus,
  CryptoCardChannel,
  CryptoCardTransactionCategory,
  type CryptoCardWalletProvider,
} from '#/shared/api/core/enums/cryptoCardEnums';
import type { Account } from '../../engine/accounts';
import { DAY, MINUTE, secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import { moneyRead } from '../../engine/money/Movements';
import { Records } from '../../engine/records';
import { CardAccounts, cardAccountIsUsable } from './CardAccounts';
import { CardMoney } from './CardMoney';
import { CardRewards, cashbackFor } from './CardRewards';
import type { Card, Coins, Payment, Purchase } from './cardTypes';
import { FEES } from './offer';
import { spentBy } from './spending';

/** How long a shop takes to collect what it has reserved. */
export const SETTLING_TIME = DAY;
/**
 * A challenge expires at exactly 15 minutes, not just after them. Expiry is worked out from
 * `createdAt` when asked and isn't written into the status.
 */
const CHALLENGE_LIFETIME = 15 * MINUTE;

/** A purchase as a shop describes it; it comes from outside. */
type PurchaseDraft = {
  /**
   * The fields are `unknown` because nothing has checked them yet. `purchaseRead` reads the amount
   * as money and gives the other three a fallback when they are missing or unknown.
   */
  amount: unknown;
  merchant?: unknown;
  category?: unknown;
  channel?: unknown;
};

/** An online purchase that waits for its holder (3-D Secure). Until then nothing moves. */
export type Challenge = {
  id: string;
  account: Account;
  createdAt: number;
  /**
   * Goes from `pending` to `approved` or `rejected`, with `external_site` as a possible stop in
   * between when there is a code. An expired challenge keeps the status that it had.
   */
  status: CryptoCard3DSStatus;
  purchase: Purchase;
  /** The dollar card's holder types this at the shop instead of approving in the app. */
  code?: string;
  walletProvider?: CryptoCardWalletProvider;
};

/**
 * Lower-casing makes "Corner Shop" and "CORNER SHOP" one merchant. Blocking and checking both go
 * through this function, so a change to it would make the stored blocks miss their merchants.
 */
export function merchantIdOf(name: string): string {
  return createHash('sha256').update(name.toLowerCase()).digest('hex').slice(0, 12);
}

/** Decides on what shops ask of a card, and moves the money. */
export class CardPayments {
  readonly challenges = new Records<Challenge>();
  private readonly money: CardMoney;

  constructor(private readonly exchange: Exchange) {
    this.money = exchange.product(CardMoney);
  }

  /** What a shop doesn't collect in the end comes back. */
  owes(account: Account): string | undefined {
    return this.of(account).some(({ status }) => status === 'pending')
      ? 'A payment with your card isn’t finished yet. It takes up to a day. Then try again.'
      : undefined;
  }

  /** A user's payments in all currencies, the newest first. */
  of(owner: Account): Payment[] {
    const { cardAccounts } = this.exchange.product(CardAccounts).holder(owner);
    // Each account's list is oldest first. Reversing before the stable sort puts the later of two
    // payments with the same `createdAt` first, which the sort alone wouldn't do.
    return cardAccounts
      .flatMap(({ payments }) => payments)
      .reverse()
      .sort((a, b) => b.createdAt - a.createdAt);
  }

  get(owner: Account, id: unknown): Payment {
    return (
      this.of(owner).find((payment) => payment.id === id) ?? fail(404, 'Transaction not found')
    );
  }

  purchaseRead(card: Card, draft: PurchaseDraft): Purchase {
    const { amount } = moneyRead(this.exchange.currencies, card.cardAccount.currency, draft.amount);
    const merchant =
      String(draft.merchant ?? '')
        .trim()
        .slice(0, 60) || 'Corner Shop';
    const named =
      Object.values(CryptoCardTransactionCategory).find((each) => each === draft.category) ??
      'other';
    const channel =
      Object.values(CryptoCardChannel).find((each) => each === draft.channel) ?? 'online';
    // Either sign of a withdrawal sets both fields. A draft with category `atm_withdrawal` and
    // channel `online` becomes `cash`, so the fee and the cashback, which look at the channel,
    // treat it as a withdrawal.
    const isCash = channel === 'cash' || named === 'atm_withdrawal';
    return isCash
      ? { card, amount, merchant, category: 'atm_withdrawal', channel: 'cash' }
      : { card, amount, merchant, category: named, channel };
  }

  /** Takes the money at once; what can't be paid is listed as declined. */
  pay(purchase: Purchase, refusal?: CryptoCardDeclineReason): Payment {
    const { clock, scheduler } = this.exchange;
    const { amount, card, channel, merchant } = purchase;
    const { cardAccount } = card;
    const id = randomUUID();
    const percent = channel === 'cash' ? FEES[cardAccount.provider].atmPercent : 0;
    // Rounded up to the cent: at 2 percent, a withdrawal of 10.30 gives 0.206 and costs 0.21.
    const fee = amount.times(percent).div(100).toDecimalPlaces(2, Decimal.ROUND_UP);
    const price = amount.plus(fee);
    // A given refusal skips the checks, and no money is drawn. The price with its fee, not the
    // bare amount, is what counts against the limits.
    const reason = refusal ?? this.objectionTo(purchase, price);
    const details = { purpose: 'payment', transactionId: id, merchant };
    // `draw` takes the whole price or nothing. When it answers `null`, there is no `reason` yet,
    // and the payment below falls back to `insufficient_funds`.
    const paidWith = reason
      ? null
      : this.money.draw(cardAccount, price, cardAccount.currencies, details);
    // The cashback rate is fixed here, so categories or promos chosen later don't change it for
    // this payment.
    const payment: Payment = {
      ...purchase,
      id,
      createdAt: clock.now(),
      status: paidWith ? 'pending' : 'declined',
      fee: paidWith ? fee : new Decimal(0),
      refund: new Decimal(0),
      paidWith: paidWith ?? [],
      cashback: paidWith && cashbackFor(purchase),
      declineReason: paidWith ? null : (reason ?? 'insufficient_funds'),
    };
    // Keeps the list in order of time even if the clock stands before payments already listed.
    // With times 1, 5 and 9, a new payment at 5 goes to index 2, after its equal; if all are
    // later, the index is -1 and it goes to the front.
    const place = cardAccount.payments.findLastIndex(
      ({ createdAt }) => createdAt <= payment.createdAt,
    );
    cardAccount.payments.splice(place + 1, 0, payment);
    if (!paidWith) return payment;
    // A disposable card is good for one paid purchase. A declined one has returned above and
    // leaves it open.
    if (card.type === 'disposable') card.status = 'closed';
    // The status is checked again when the timer fires, because a payment settled in the meantime
    // would make `settle` fail.
    scheduler.after(SETTLING_TIME, () => payment.status === 'pending' && this.settle(payment));
    return payment;
  }

  /** A payment that doesn't go through gives back the very coins that it took. */
  settle(payment: Payment, status: 'success' | 'failed' | 'cancelled' = 'success'): void {
    const { cardAccount } = payment.card;
    if (payment.status !== 'pending') fail(409, 'This payment isn’t pending');
    // Must come before the pizza day check, which counts payments with status `success` and would
    // otherwise miss this one.
    payment.status = status;
    if (status === 'success') this.exchange.product(CardRewards).pizzaDayCheck(cardAccount);
    else for (const coins of payment.paidWith) this.giveBack(payment, coins);
  }

  /** Goes to the preferred currency, at today's rate; without an amount, all that is left. */
  refund(payment: Payment, given?: unknown): void {
    const { cardAccount } = payment.card;
    const { currencies, currency } = cardAccount;
    // Counts from the amount without the fee, so a withdrawal fee isn't refunded. After 30 of 100
    // has gone back, at most 70 is left.
    const left = payment.amount.minus(payment.refund);
    if (payment.status !== 'success' || left.isZero()) fail(409, 'This payment can’t be refunded');
    const { amount } = moneyRead(this.exchange.currencies, currency, given ?? left);
    if (amount.gt(left)) fail(422, 'A refund can’t be more than the payment');
    payment.refund = payment.refund.plus(amount);
    // The amount is in the account's currency and is converted at the rate of this moment, unlike
    // `giveBack` in `settle`, which returns the coins of `paidWith` unchanged.
    this.giveBack(payment, this.money.coins(amount, currency, currencies[0] ?? 'USDC'));
  }

  private giveBack({ card, id, merchant }: Payment, coins: Coins): void {
    const details = { transactionId: id, merchant };
    this.money.give(card.cardAccount, coins, 'crypto_card_refund', details);
  }

  merchantBlock({ card, category, merchant }: Payment): CryptoCardBlockedMerchant {
    const { blockedMerchants } = card.cardAccount;
    const merchantId = merchantIdOf(merchant);
    // Blocking a merchant again keeps the first entry with its time and category.
    const blocked = blockedMerchants.get(merchantId) ?? {
      merchantId,
      name: merchant,
      categoryLabel: category,
      blockedAt: secondsOf(this.exchange.clock.now()),
    };
    blockedMerchants.set(merchantId, blocked);
    return blocked;
  }

  challenge(purchase: Purchase, walletProvider?: CryptoCardWalletProvider): Challenge {
    const { owner, provider } = purchase.card.cardAccount;
    // The upper bound of `randomInt` is exclusive, so codes run from 100000 to 999999. Whether
    // there is a code also decides how the challenge can be answered.
    return this.challenges.add({
      id: randomUUID(),
      account: owner,
      createdAt: this.exchange.clock.now(),
      status: 'pending',
      purchase,
      code: provider === 'brenholt' ? String(randomInt(100_000, 1_000_000)) : undefined,
      walletProvider,
    });
  }

  /** Those that may still end in a payment, the oldest first. */
  challengesOpen(owner: Account): Challenge[] {
    return this.challenges
      .of(owner)
      .filter(
        (challenge) =>
          !this.hasExpired(challenge) && ['pending', 'external_site'].includes(challenge.status),
      )
      .reverse();
  }

  /** The holder's answer in the app. An approved payment that is declined after all is a refusal. */
  challengeAnswer(challenge: Challenge, action: unknown): void {
    // Stricter than for the code: once the holder has gone on to the shop's site, the app takes no
    // further answer.
    this.openRequire(challenge, challenge.status === 'pending');
    if (challenge.code && action === 'external_site') {
      challenge.status = 'external_site';
    } else if (!challenge.code && action === 'approve') {
      this.approve(challenge);
    } else if (!challenge.code && action === 'reject') {
      challenge.status = 'rejected';
      // Moves no money, but leaves a declined payment in the history.
      this.pay(challenge.purchase, 'rejected_by_holder');
    } else fail(422, 'This request takes another answer');
  }

  /** The code that the holder has typed at the shop; a wrong one ends the purchase. */
  challengeCodeEnter(challenge: Challenge, code: unknown): void {
    // Accepts `pending` as well as `external_site`, so the code works without a step in the app
    // first.
    this.openRequire(challenge, this.challengesOpen(challenge.account).includes(challenge));
    if (!challenge.code) fail(409, 'This request is answered in the app');
    // Compared strictly as text, so the number 123456 doesn't match the code "123456". There is no
    // second try.
    if (code !== challenge.code) {
      challenge.status = 'rejected';
      fail(422, 'Wrong code');
    }
    this.approve(challenge);
  }

  private approve(challenge: Challenge): void {
    // The card, its limits and the funds are checked now, not when the challenge was made. The
    // status is set before `fail` throws, so a declined challenge can't be approved again.
    const { declineReason } = this.pay(challenge.purchase);
    challenge.status = declineReason ? 'rejected' : 'approved';
    if (declineReason) fail(422, DECLINE_TEXTS[declineReason]);
  }

  private hasExpired({ createdAt }: Challenge): boolean {
    return this.exchange.clock.now() - createdAt >= CHALLENGE_LIFETIME;
  }

  private openRequire(challenge: Challenge, isUnanswered: boolean): void {
    // Expiry comes first, so an old challenge answers 410 even if it was answered in time.
    if (this.hasExpired(challenge)) fail(410, 'This request has expired');
    if (!isUnanswered) fail(409, 'This request has been answered');
  }

  /** What stands against a purchase, funds aside. */
  private objectionTo(
    { card, channel, merchant }: Purchase,
    price: Decimal,
  ): CryptoCardDeclineReason | null {
    // The first objection wins, so a blocked merchant on an inactive card gives `card_inactive`.
    const { cardAccount, limits } = card;
    if (card.status !== 'active' || !cardAccountIsUsable(cardAccount)) return 'card_inactive';
    if (card.channelsOff.has(channel)) return 'channel_off';
    if (cardAccount.blockedMerchants.has(merchantIdOf(merchant))) return 'merchant_blocked';
    const spent = spentBy(card, this.exchange.clock.now());
    // Reaching a limit exactly is allowed: with 60 spent of a daily 100, a price of 40 passes and
    // 40.01 doesn't.
    const isOver =
      spent.daily.plus(price).gt(limits.daily) || spent.monthly.plus(price).gt(limits.monthly);
    return isOver ? 'limit_exceeded' : null;
  }
}

/**
 * The `Record` type makes the compiler ask for a text whenever a decline reason is added.
 */
export const DECLINE_TEXTS: Record<CryptoCardDeclineReason, string> = {
  card_inactive: 'Declined: the card isn’t active',
  channel_off: 'Declined: this way to pay is switched off',
  merchant_blocked: 'Declined: the merchant is blocked',
  limit_exceeded: 'Declined: over the card’s limit',
  insufficient_funds: 'Declined: not enough balance',
  rejected_by_holder: 'Declined: rejected in the app',
};
