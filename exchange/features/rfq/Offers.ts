/*
 * Makes and settles the one-time offer of a first purchase at a frozen rate. `termsShow` remembers
 * the rates that were shown, `create` turns one into a quote, and `pay` starts a payment for it.
 * The outcome comes back through the `finished` event of `Payments`, while the scheduler ends
 * quotes that nobody is paying. Every change of status goes through `statusSet`, which also tells
 * the account.
 */
import { randomUUID } from 'node:crypto';
import type { BuyCryptoSettings } from '#/features/buyCrypto/core/buyCryptoSettings';
import type {
  RfqAutoCancelReason,
  RfqIneligibilityReason,
  RfqQuoteStatus,
} from '#/features/rfq/core/rfqEnums';
import type { Account } from '../../engine/accounts';
import { DAY, MINUTE, SECOND } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { moneyRead } from '../../engine/money/Movements';
import type { Call } from '../../server/routes';
import { Purchases } from '../payments/cryptoBuy';
import { type Payment, Payments, paymentStatus } from '../payments/Payments';
import { Providers, providerLimitsCheck } from '../payments/providers';

const CRYPTO = ['BTC', 'ETH', 'SOL', 'XRP', 'KXT'];
const PURCHASE = 'crypto_buy';
const QUOTE_LIFETIME = 60 * MINUTE;
/** Only so young an account is offered a quote. */
const ELIGIBLE_AGE = 7 * DAY;
/** A phone's clock and the rate on its screen may be off by so much together. */
const SEEN_TOLERANCE = 2 * MINUTE;
const RATE_DIGITS = 8;
const DECIMALS = 8;

/**
 * The status stays `unpaid` while a payment is on its way; `payment` shows the difference. The
 * amount and rate are fixed at creation, so later prices don't touch them.
 */
type Quote = {
  id: string;
  account: Account;
  from: string;
  to: string;
  amount: Decimal;
  /** The price of one `to`; no fee comes on top. */
  rate: Decimal;
  receiveAmount: Decimal;
  expiresAt: number;
  status: RfqQuoteStatus;
  /** The latest attempt to pay. */
  payment: Payment | null;
};

/**
 * Paying, cancelling and expiring all have to ask this, because the status alone doesn't tell.
 */
export function quoteIsBeingPaid({ payment }: Quote): boolean {
  return payment !== null && paymentStatus(payment) === 'pending';
}

/** A newcomer's first purchase, at a rate that is frozen for an hour. */
export class Offers {
  /** Nobody gets a second one. */
  readonly quotes = new Map<Account, Quote>();
  /** The quotes of these accounts are cancelled when they are to be paid. */
  readonly doomed = new Map<Account, RfqAutoCancelReason>();
  private shownRates: { pair: string; rate: string; at: number }[] = [];

  constructor(private readonly exchange: Exchange) {
    exchange.product(Payments).finished.listen((payment) => {
      const quote = this.quotes.get(payment.account);
      // Passes over payments that have nothing to do with a quote, and earlier attempts that a
      // newer one has replaced.
      if (quote?.payment !== payment) return;
      // A success counts even if the hour ran out meanwhile. After a failure the quote can be paid
      // again for as long as it lasts.
      if (paymentStatus(payment) === 'success') this.statusSet(quote, 'paid');
      else this.statusSet(quote, exchange.clock.now() < quote.expiresAt ? 'unpaid' : 'expired');
    });
  }

  currencies(): BuyCryptoSettings {
    const { product } = this.exchange;
    const { crypto } = product(Purchases).settings();
    const fiat = product(Providers).purchaseMethods('p2p');
    return { crypto: CRYPTO.filter((ticker) => crypto.includes(ticker)), fiat };
  }

  /** The limits are those within which every method takes the payment. */
  terms(from: unknown, to: unknown) {
    const { product } = this.exchange;
    const { crypto, fiat } = this.currencies();
    // `hasOwn` keeps names that any object inherits, such as `constructor`, from passing as a
    // currency.
    if (!crypto.includes(String(to)) || !Object.hasOwn(fiat, String(from))) {
      fail(422, 'This pair isn’t part of the offer');
    }
    // Gathers the terms of each method, along with those of its additional options, since these
    // can have limits of their own.
    const schedules = Object.values(fiat[String(from)]!).flatMap((id) => {
      const { terms } = product(Providers).get(id);
      return [terms, ...Object.values(terms.options?.additional ?? {})];
    });
    // The highest minimum and the lowest maximum: methods taking 10 to 500 and 25 to 300 give 25
    // to 300. A method without a limit adds nothing to the comparison.
    return {
      rate: product(Purchases).price(to, from).toSignificantDigits(RATE_DIGITS).toFixed(),
      minAmount: Decimal.max(...schedules.flatMap(({ minAmount }) => minAmount ?? [])).toFixed(),
      maxAmount: Decimal.min(...schedules.flatMap(({ maxAmount }) => maxAmount ?? [])).toFixed(),
    };
  }

  /** The same, remembered for a guest who comes back with that rate after signing up. */
  termsShow(from: unknown, to: unknown) {
    const terms = this.terms(from, to);
    const at = this.exchange.clock.now();
    // Two hours is more than enough: `create` accepts rates up to an hour old, plus two minutes of
    // tolerance.
    this.shownRates = this.shownRates.filter((each) => at - each.at < 2 * QUOTE_LIFETIME);
    this.shownRates.push({ pair: `${from}/${to}`, rate: terms.rate, at });
    return terms;
  }

  /**
   * Gives the first reason that applies, or `undefined` if the account may have a quote. An
   * account of exactly seven days still may.
   */
  ineligibility(account: Account): RfqIneligibilityReason | undefined {
    const { clock, deposits } = this.exchange;
    if (account.mainAccountExternalId) return 'sub_account';
    if (this.quotes.has(account)) return 'already_has_quote';
    if (
      deposits.of(account).some(({ status, type }) => type === PURCHASE && status === 'success')
    ) {
      return 'already_has_buy_crypto';
    }
    return clock.now() - account.createdAt > ELIGIBLE_AGE ? 'not_eligible_window' : undefined;
  }

  /** A rate that the exchange didn't show at the time named is replaced by today's. */
  create(account: Account, body: Call['body']): Quote {
    const { clock, currencies, scheduler } = this.exchange;
    if (this.ineligibility(account)) fail(403, 'This offer isn’t available to you');
    const [from, to] = [String(body.from), String(body.to)];
    const terms = this.terms(from, to);
    const { amount } = moneyRead(currencies, from, body.amount);
    providerLimitsCheck({ ...terms, priority: 0 }, amount, from);

    const now = clock.now();
    const { frontQuoteCreatedAt: seenAt } = body;
    // The phone sends seconds. A time in the future is cut to now, so nobody gets more than an
    // hour; a rate seen 20 minutes ago has 40 left.
    const frozenAt = typeof seenAt === 'number' ? Math.min(seenAt * SECOND, now) : now;
    const expiresAt = frozenAt + QUOTE_LIFETIME;
    if (expiresAt <= now) failField('frontQuoteCreatedAt', 'This rate has expired');
    // The rate must be the very text that was shown for this pair, at about the time named.
    // Anything else falls back to today's terms, but the hour still counts from `frozenAt`.
    const shown = this.shownRates.find(
      ({ at, pair, rate }) =>
        pair === `${from}/${to}` && rate === body.rate && Math.abs(at - frozenAt) <= SEEN_TOLERANCE,
    );
    const rate = new Decimal((shown ?? terms).rate);
    // What is received follows from the frozen rate: 100 at a rate of 50000 gives 0.002.
    const quote: Quote = {
      id: randomUUID(),
      account,
      from,
      to,
      amount,
      rate,
      receiveAmount: amount.div(rate).toDecimalPlaces(DECIMALS),
      expiresAt,
      status: 'unpaid',
      payment: null,
    };
    // The entry is never removed, so a quote that was cancelled or has expired still rules out
    // another.
    this.quotes.set(account, quote);
    // A payment that was begun in time is waited for.
    scheduler.at(expiresAt, () => {
      // If a payment is pending at this moment, the listener in the constructor decides later
      // between `paid` and `expired`.
      if (quote.status === 'unpaid' && !quoteIsBeingPaid(quote)) this.statusSet(quote, 'expired');
    });
    return this.statusSet(quote, 'unpaid');
  }

  cancel(account: Account): void {
    // `payable` refuses a quote whose payment is under way, so money in transit doesn't lose its
    // quote.
    this.statusSet(this.payable(account), 'cancelled');
  }

  pay(account: Account, body: Call['body']): Payment {
    const { currencies, product } = this.exchange;
    const quote = this.payable(account);
    const reason = this.doomed.get(account);
    if (reason) {
      // Set before the failure is thrown, so the quote stays cancelled although the request is
      // refused.
      this.statusSet(quote, 'auto_cancelled');
      failField('quote', reason);
    }
    // Compared as numbers, so 100.0 matches a quote of 100.
    if (!moneyRead(currencies, quote.from, body.amount).amount.eq(quote.amount)) {
      failField('amount', 'This isn’t what was quoted');
    }
    // What the body calls `ticker` is the id of a payment method, and it must be one offered for
    // the quote's currency.
    if (!Object.values(this.currencies().fiat[quote.from] ?? {}).includes(String(body.ticker))) {
      failField('ticker', 'Choose a payment method');
    }
    const payment = product(Payments).pay({
      account,
      providerId: body.ticker,
      amount: quote.amount,
      beneficiary: body.beneficiary,
      // Fixes what is bought to the quoted amount. `PURCHASE` is also the type that
      // `ineligibility` looks for among the deposits.
      buys: () => ({ ticker: quote.to, amount: quote.receiveAmount, type: PURCHASE }),
    });
    // Replaces an earlier failed attempt; from here on the listener follows this payment.
    quote.payment = payment;
    // The status doesn't change, but the event is sent again now that a payment is under way.
    this.statusSet(quote, 'unpaid');
    return payment;
  }

  /**
   * The gate for cancelling and paying: it gives the quote only if it is unpaid and no payment is
   * pending, and otherwise ends the call with a 409.
   */
  private payable(account: Account): Quote {
    const quote = this.quotes.get(account);
    if (quote?.status !== 'unpaid') return fail(409, 'This quote is no longer active');
    return quoteIsBeingPaid(quote) ? fail(409, 'This quote is being paid already') : quote;
  }

  /**
   * Emits even when the status stays the same, and returns the quote so that `create` can end with
   * it.
   */
  private statusSet(quote: Quote, status: RfqQuoteStatus): Quote {
    quote.status = status;
    this.exchange.events.emit({
      account: quote.account,
      name: 'rfqQuoteUpdate',
      payload: { status },
    });
    return quote;
  }
}
