/*
 * Prices and books conversions between currencies. A request is first estimated into terms, the
 * lower of the market's rate less the exchange's share and what the order books would give. A
 * quote stores these terms for a short time without moving money, and confirm books them as
 * quoted, so a price that moves in between changes nothing. Booking takes the money from the main
 * and spot wallets and leaves a record under the quote's id, which is how a repeated confirmation
 * is recognised.
 */
import { randomUUID } from 'node:crypto';
import type { ConvertPair } from '#/features/convert/core/api/convertRates';
import type { Account } from '../../engine/accounts';
import { SECOND } from '../../engine/clock';
import type { Currency } from '../../engine/currencies';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { moneyRead } from '../../engine/money/Movements';
import { Records } from '../../engine/records';
import { rightRequire } from '../../engine/rights';
import { CreditLines } from '../borrow/creditLines';
import { bookGive, bookReceive } from './bookPrices';

/** What the user gets of the market's rate: the exchange keeps 0.2 %. */
const PAYOUT = new Decimal('0.998');
/**
 * Significant digits, not decimals, so that very small rates keep their precision.
 */
const PRICE_DIGITS = 12;
export const QUOTE_LIFETIME = 10 * SECOND;
const CODE_NOT_ENOUGH_BALANCE = 37;

type ConvertWallet = 'main' | 'spot';

/** What is asked for, as it came from outside. */
type ConvertRequest = {
  /**
   * Counts in units of from or of to, as direction says.
   */
  amount?: unknown;
  direction?: unknown;
  from?: unknown;
  to?: unknown;
};

export type Terms = {
  from: string;
  to: string;
  give: Decimal;
  receive: Decimal;
  /** Units of `to` for one of `from`. */
  rate: Decimal;
};

type Owned = { id: string; account: Account; createdAt: number };

export type Conversion = Owned & Terms & { kind: 'convert'; wallet: ConvertWallet };

/**
 * Keeps the direction, because confirm has to know which of the two amounts the user entered.
 */
type Quote = Owned & Terms & { direction: unknown; wallet: ConvertWallet };

/** After its delisting, a currency can only be withdrawn. */
export function convertibles({ clock, currencies }: Exchange): Currency[] {
  // Both times are in seconds; at the very second of delisting a currency is already out.
  return currencies.filter(
    ({ delistedAt, kind }) =>
      kind !== 'bonus' &&
      kind !== 'demo' &&
      kind !== 'launch' &&
      (delistedAt === null || clock.seconds() < delistedAt),
  );
}

/**
 * Returns never, so the callers can put it after ?? and still have a Decimal.
 */
export function tooMuchRefuse(): never {
  failField('amount', 'This is more than the market takes at once');
}

/** Changes one currency into another, outside the order books. */
export class Conversions {
  /** A conversion has the id of its quote. */
  readonly records = new Records<Conversion>();
  readonly preferredPairs = new Map<Account, ConvertPair>();
  private readonly quotes = new Records<Quote>();

  constructor(private readonly exchange: Exchange) {}

  pairRead({ from, to }: ConvertRequest): { from: Currency; to: Currency } {
    const currencyRead = (side: string, ticker: unknown) =>
      convertibles(this.exchange).find((each) => each.ticker === ticker) ??
      failField(side, 'This currency can’t be converted');
    const pair = { from: currencyRead('from', from), to: currencyRead('to', to) };
    // Both come from the same list, so comparing the objects is enough.
    return pair.from === pair.to ? failField('to', 'Choose another currency') : pair;
  }

  /** What the account converted last, as long as that is possible. */
  preferredPair(account: Account): ConvertPair | null {
    // Checked at each call, because a currency may have been delisted since the pair was stored.
    const tickers = convertibles(this.exchange).map(({ ticker }) => ticker);
    const pair = this.preferredPairs.get(account);
    return pair && tickers.includes(pair.from) && tickers.includes(pair.to) ? pair : null;
  }

  /** How much of `to` one unit of `from` buys. */
  price(from: string, to: string): Decimal {
    const { markets } = this.exchange;
    // With rates of 100 and 2, one unit buys 0.998 × 100 / 2 = 49.9.
    const price = PAYOUT.times(markets.rate(from)).div(markets.rate(to));
    return price.toSignificantDigits(PRICE_DIGITS);
  }

  /**
   * Both amounts at today's price, or at what the order books would give for so much. Rounding never
   * gives more than was paid for.
   */
  estimate(request: ConvertRequest): Terms {
    const { from, to } = this.pairRead(request);
    const { direction } = request;
    if (direction !== 'from' && direction !== 'to') failField('direction', 'Choose a side');
    // The amount is read in the currency of the side the user fixed; the other side is worked out.
    const { ticker } = direction === 'from' ? from : to;
    const { amount } = moneyRead(this.exchange.currencies, ticker, request.amount);
    const price = this.price(from.ticker, to.ticker);
    const pair = [from.ticker, to.ticker] as const;
    const { markets } = this.exchange;
    if (direction === 'from') {
      const exact = amount.times(price);
      // No result from the books means they can't take this amount, and the request is refused.
      const most = bookReceive(markets, ...pair, amount) ?? tooMuchRefuse();
      const receive = Decimal.min(exact, most).toDecimalPlaces(to.precision);
      // The rate follows whichever limit applied. At a price of 50, giving 10 makes 500; if the
      // books pay only 480, that is received and the rate is 48.
      return this.terms(pair, amount, receive, most.lt(exact) ? most.div(amount) : price);
    }
    const exact = amount.div(price);
    const least = bookGive(markets, ...pair, amount) ?? tooMuchRefuse();
    // The mirror case takes the larger cost and rounds it up. For 500 at a price of 50 the cost is
    // 10; if the books ask 12.5, that is given and the rate is 40.
    const give = Decimal.max(exact, least).toDecimalPlaces(from.precision, Decimal.ROUND_UP);
    return this.terms(pair, give, amount, least.gt(exact) ? amount.div(least) : price);
  }

  private terms(
    [from, to]: readonly [string, string],
    give: Decimal,
    receive: Decimal,
    price: Decimal,
  ): Terms {
    // The rate comes from the price before the amounts were rounded, so receive divided by give
    // can differ from it slightly.
    return { from, to, give, receive, rate: price.toSignificantDigits(PRICE_DIGITS) };
  }

  /**
   * Pending deposits are held back in the main wallet only. With 100 available and 30 pending, 70
   * can be spent; with 130 pending it is 0, not less.
   */
  spendable(account: Account, wallet: ConvertWallet, ticker: string): Decimal {
    const { deposits, ledger } = this.exchange;
    const { available } = ledger.holding(account, wallet, ticker);
    const pending = wallet === 'main' ? deposits.pendingAmount(account, ticker) : 0;
    return Decimal.max(available.minus(pending), 0);
  }

  maxGive(account: Account, ticker: string): Decimal {
    return this.spendable(account, 'main', ticker).plus(this.spendable(account, 'spot', ticker));
  }

  /**
   * Nothing is debited or set aside here, so the balance may be gone by the time of the
   * confirmation; book checks it again.
   */
  quote(account: Account, request: ConvertRequest, wallet: ConvertWallet = 'main'): Quote {
    rightRequire(account, 'spotEnabled');
    const terms = this.estimate(request);
    // A tiny amount can round to nothing at the precision of the other currency.
    if (terms.receive.isZero()) failField('amount', 'This amount is too small to convert');
    this.coverCheck(account, terms);
    // Called only for its check against the credit lines; the split is worked out again when
    // booking.
    this.giveSplit(account, terms, wallet);
    const createdAt = this.exchange.clock.now();
    const { direction } = request;
    return this.quotes.add({ ...terms, id: randomUUID(), account, createdAt, direction, wallet });
  }

  /** A quote converts once: whoever confirms it again is told the same conversion. */
  confirm(account: Account, quoteId: unknown, request: ConvertRequest): Conversion {
    const quote = this.quotes.get(account, quoteId);
    const { from, to, direction } = quote;
    // Only the amount the user entered is compared; the other one was the exchange's answer.
    const asked = direction === 'from' ? quote.give : quote.receive;
    const isSamePair = request.from === from && request.to === to;
    const ticker = direction === 'from' ? from : to;
    // The request has to repeat the pair, the side and the amount of the quote. Amounts are
    // compared as numbers, so 1.0 equals 1.
    if (
      !isSamePair ||
      request.direction !== direction ||
      !moneyRead(this.exchange.currencies, ticker, request.amount).amount.eq(asked)
    ) {
      failField('amount', 'This isn’t what was quoted');
    }
    // Has to come before the check of the age, or a repeated confirmation after ten seconds would
    // report an expired rate for a conversion that was made.
    const done = this.records.find(account, quote.id);
    if (done) return done;
    // At exactly ten seconds the quote still holds.
    if (this.exchange.clock.now() - quote.createdAt > QUOTE_LIFETIME) {
      failField('quoteId', 'The rate has expired. Check the new one and confirm again.');
    }
    return this.book(account, quote, quote.wallet, quote.id);
  }

  /** Credits `wallet`, and takes from it first, then from the other one. */
  book(account: Account, terms: Terms, wallet: ConvertWallet, id: string = randomUUID()) {
    // Also works without a quote: the conversion then gets a new id.
    const { clock, ledger } = this.exchange;
    const { from, to, give, receive, rate } = terms;
    this.coverCheck(account, terms);
    const record = { kind: 'convert', id } as const;
    const { first, rest } = this.giveSplit(account, terms, wallet);
    const other = wallet === 'main' ? 'spot' : 'main';
    const createdAt = clock.now();
    // Both debits, the credit and the record belong to one step. The ledger doesn't keep the
    // records itself, so back tells it how to remove this one.
    return ledger.whole(() => {
      // Either part may be zero when a single wallet pays everything, and then it has no entry in
      // the ledger.
      if (first.gt(0)) ledger.debit(account, wallet, from, first, record);
      if (rest.gt(0)) ledger.debit(account, other, from, rest, record);
      ledger.credit(account, wallet, to, receive, record);
      ledger.back(() => this.records.drop(id));
      return this.records.add({
        ...record,
        account,
        createdAt,
        wallet,
        from,
        to,
        give,
        receive,
        rate,
      });
    });
  }

  /** What `wallet` gives, and what the other one must add. */
  private giveSplit(account: Account, { from, give }: Terms, wallet: ConvertWallet) {
    // If 100 is to be given and the wallet has 70, first is 70 and rest 30. Run coverCheck
    // beforehand: nothing here makes sure that the other wallet has the rest.
    const { ledger, product } = this.exchange;
    // When isPastOpen is set, balances aren't looked at and the chosen wallet gives everything.
    const own = ledger.isPastOpen ? give : this.spendable(account, wallet, from);
    const first = Decimal.min(give, own);
    const rest = give.minus(first);
    if (wallet === 'main') {
      // The rest leaves the spot wallet, so it is passed as a negative change.
      product(CreditLines).backingCheck(account, [
        { wallet: 'spot', ticker: from, amount: rest.neg() },
      ]);
    }
    return { first, rest };
  }

  /**
   * Looks at both wallets together, whichever was chosen, because book may draw on the two.
   */
  private coverCheck(account: Account, { from, give }: Terms): void {
    if (!this.exchange.ledger.isPastOpen && give.gt(this.maxGive(account, from))) {
      fail(422, 'Not enough balance', { code: CODE_NOT_ENOUGH_BALANCE });
    }
  }
}
