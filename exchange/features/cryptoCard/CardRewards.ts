/*
 * Works out what purchases earn and pays it to the main balance, as cashback on request or as a
 * one-time prize. The rate is chosen when a purchase is paid and kept on the payment; the balance
 * isn't stored but summed from the payments, less what was claimed. Progress towards the prize is
 * counted from the payments as well, and the check for it relies on the payment being marked as
 * successful first.
 */
import type {
  CryptoCardCashbackBalance,
  CryptoCardCashbackTotals,
} from '#/features/cryptoCard/core/api/cryptoCardCashback';
import type { CryptoCardActivityProgress } from '#/features/cryptoCard/core/api/cryptoCardPromos';
import type { CryptoCardAmount } from '#/features/cryptoCard/core/api/cryptoCardRequest';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import { CardMoney } from './CardMoney';
import type { CardAccount, Payment, Purchase } from './cardTypes';
import { CASHBACK, CASHBACK_CATEGORIES, PIZZA_DAY, PROMOS } from './offer';
import { amountsSum, cashbackOf, chargedOf, monthStartOf, paymentsIn } from './spending';

/** What a purchase would earn now: the best of the account's cashback and of its joined promos. */
export function cashbackFor({ card, category, channel, merchant }: Purchase): Payment['cashback'] {
  if (channel === 'cash') return null;
  const { cashback, promos } = card.cardAccount;
  // The account stores category ids, while a purchase carries the category itself, which is
  // matched with the label.
  const chosen = CASHBACK_CATEGORIES.find(
    ({ id, label }) => label === category && cashback.categoryIds.includes(id),
  );
  // The global rate replaces the chosen categories; it isn't added to them.
  const own = cashback.isGlobal ? CASHBACK.globalPercent : chosen?.percent;
  const offers = PROMOS.filter(
    (promo) => promos.has(promo.id) && (promo.category === category || promo.merchant === merchant),
  ).map(({ id, percent }) => ({ percent, promoId: id }));
  // Sorting is stable and the account's own rate stands first, so it wins a tie, without a
  // `promoId`. With 1 percent of its own and a promo of 5, the promo is taken; the two aren't
  // summed.
  const [best] = [...(own ? [{ percent: own }] : []), ...offers].sort(
    (a, b) => Number(b.percent) - Number(a.percent),
  );
  return best ?? null;
}

/** Cashback, and the prize of pizza day. */
export class CardRewards {
  private readonly money: CardMoney;

  constructor(private readonly exchange: Exchange) {
    this.money = exchange.product(CardMoney);
  }

  /** Below zero after a refund of what was claimed already: later cashback makes up for it. */
  private saved({ cashback, payments }: CardAccount): Decimal {
    // With 5 claimed and the sum brought down to 3 by a refund, this is -2.
    return amountsSum(payments, cashbackOf).minus(cashback.claimed);
  }

  private unclaimed(cardAccount: CardAccount): Decimal {
    return Decimal.max(this.saved(cardAccount), 0);
  }

  private leftToClaim(cardAccount: CardAccount): Decimal {
    const least = this.money
      .worth(CASHBACK.claimMinEur, 'EUR', cardAccount.currency)
      .toDecimalPlaces(2, Decimal.ROUND_UP);
    // Uses `saved`, not `unclaimed`, so a debt raises the distance: with a minimum of 10 and -2
    // saved, 12 is left to earn.
    return Decimal.max(least.minus(this.saved(cardAccount)), 0);
  }

  balance(cardAccount: CardAccount): CryptoCardCashbackBalance {
    const { cashback, currency } = cardAccount;
    const amount = this.unclaimed(cardAccount);
    const payout = this.money.coins(amount, currency, cashback.currency);
    return {
      amount: amount.toFixed(),
      currency,
      payout: { amount: payout.amount.toFixed(), currency: payout.asset },
      leftToClaim: this.leftToClaim(cardAccount).toFixed(),
    };
  }

  totals(cardAccount: CardAccount): CryptoCardCashbackTotals {
    const { cashback, currency, payments } = cardAccount;
    const ofMonth = paymentsIn(cardAccount, monthStartOf(this.exchange.clock.now()));
    return {
      currency,
      thisMonth: amountsSum(ofMonth, cashbackOf).toFixed(),
      allTime: amountsSum(payments, cashbackOf).toFixed(),
      claimed: cashback.claimed.toFixed(),
    };
  }

  claim(cardAccount: CardAccount): CryptoCardAmount {
    const { cashback, currency } = cardAccount;
    // Runs before anything is paid, and `balance` shows the same figure, so both agree on when a
    // claim is possible.
    if (this.leftToClaim(cardAccount).gt(0))
      fail(422, `You can claim from ${CASHBACK.claimMinEur} EUR of cashback`);
    const amount = this.unclaimed(cardAccount);
    const payout = this.money.coins(amount, currency, cashback.currency);
    this.money.give(cardAccount, payout, 'crypto_card_cashback');
    // Kept in the account's currency, like the sums it is subtracted from, not in the currency of
    // the payout.
    cashback.claimed = cashback.claimed.plus(amount);
    return { amount: payout.amount.toFixed(), currency: payout.asset };
  }

  /** Choosing categories ends the one percent for everything. */
  categoriesSet({ cashback }: CardAccount, ids: unknown): void {
    const given = Array.isArray(ids) ? ids : [];
    // Walking the offered categories gives each id once, in the offer's order. Unknown or repeated
    // ids make the result shorter than the input, which the next check refuses: two equal ids
    // leave one.
    const known = CASHBACK_CATEGORIES.map(({ id }) => id).filter((id) => given.includes(id));
    if (known.length !== given.length || known.length !== CASHBACK.categoriesMax) {
      fail(422, `Choose ${CASHBACK.categoriesMax} categories`);
    }
    Object.assign(cashback, { categoryIds: known, isGlobal: false });
  }

  pizzaDayJoin(cardAccount: CardAccount): void {
    // Joining again keeps the first date and the reward flag, so the prize can't be earned a
    // second time.
    cardAccount.pizzaDay ??= { joinedAt: this.exchange.clock.now(), isRewarded: false };
  }

  pizzaDayProgress(cardAccount: CardAccount): CryptoCardActivityProgress {
    const { pizzaDay } = cardAccount;
    // Nothing counts before joining. Pending payments, withdrawals and payments with nothing left
    // charged are left out.
    const counted = (pizzaDay ? paymentsIn(cardAccount, pizzaDay.joinedAt) : []).filter(
      (payment) =>
        payment.status === 'success' && payment.channel !== 'cash' && chargedOf(payment).gt(0),
    );
    return {
      isJoined: pizzaDay !== null,
      isRewarded: pizzaDay?.isRewarded ?? false,
      targets: [
        {
          type: 'transaction_count',
          current: String(counted.length),
          required: String(PIZZA_DAY.count),
        },
        {
          type: 'transaction_volume',
          current: amountsSum(counted, chargedOf).toFixed(),
          required: PIZZA_DAY.volume,
        },
      ],
    };
  }

  /** Pays the prize, once, when both targets are met. */
  pizzaDayCheck(cardAccount: CardAccount): void {
    const { pizzaDay } = cardAccount;
    if (!pizzaDay || pizzaDay.isRewarded) return;
    const { targets } = this.pizzaDayProgress(cardAccount);
    // The targets hold numbers as text, so they are compared as decimals. Reaching a target
    // exactly is enough.
    if (targets.some(({ current, required }) => new Decimal(current).lt(required))) return;
    const { amount, currency } = PIZZA_DAY.reward;
    // Each later settlement runs this check again; the flag is what stops a second prize.
    pizzaDay.isRewarded = true;
    const prize = { asset: currency, amount: new Decimal(amount) };
    this.money.give(cardAccount, prize, 'crypto_card_prize', { promo: PIZZA_DAY.id });
  }
}
