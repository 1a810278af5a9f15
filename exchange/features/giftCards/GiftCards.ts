/*
 * Sells gift cards for crypto in three steps: an estimate fixes the price, a request holds it
 * while the user finds the second factor, and a confirmation freezes the money. A timer then
 * either issues the code and settles the payment or, if delivery fails, cancels it. Whether a card
 * can be paid is checked both at the request and at the confirmation. The card and its withdrawal
 * share one id.
 */
import { randomBytes, randomUUID } from 'node:crypto';
import type { GiftCardCountry } from '#/features/giftCard/core/api/giftCardCatalogue';
import type { GiftCardRequestStatus } from '#/features/giftCard/core/giftCardEnums';
import type { Account } from '../../engine/accounts';
import { MINUTE, SECOND } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { amountRead } from '../../engine/ledger';
import { Records } from '../../engine/records';
import { Bonuses } from '../bonuses';
import { Restrictions } from '../funds/restrictions';
import { Verifications } from '../verification/Verifications';
import { type Brand, brandGet } from './brands';

export const GIFT_CARD_ASSETS = ['USDT', 'USDC', 'BTC', 'ETH', 'KXT', 'SOL'];
export const DISCOUNT_PERCENT = 2;
export const ESTIMATE_LIFETIME = MINUTE;
/** A request keeps its price so long, while the user looks for the second factor. */
export const REQUEST_LIFETIME = 2 * MINUTE;
/** From the payment until the card is there. */
export const ISSUE_TIME = 3 * SECOND;

type Estimate = {
  id: string;
  account: Account;
  brand: Brand;
  country: GiftCardCountry;
  faceValue: Decimal;
  /** In `asset`. */
  price: Decimal;
  asset: string;
  /**
   * Kept on the estimate and not on the card, because several requests can be made from one
   * estimate and one payment must close them all.
   */
  isPaid: boolean;
  /** Milliseconds since 1970. */
  createdAt: number;
};

/**
 * The status goes from new to confirmed and then to success or failed, or from new to cancelled.
 * The code stays null until success.
 */
export type GiftCard = {
  id: string;
  account: Account;
  estimate: Estimate;
  status: GiftCardRequestStatus;
  code: string | null;
  createdAt: number;
};

/**
 * A brand with listed amounts sells exactly those. Otherwise the value must lie between low and
 * high, both included, with at most two decimals.
 */
function faceValueRead(
  { currency, prices: { amounts, high = '0', low = '0' } }: Brand,
  value: unknown,
): Decimal {
  const amount = amountRead(value);
  const isSold =
    amounts.length > 0
      ? amounts.some((each) => amount.eq(each))
      : amount.gte(low) && amount.lte(high) && amount.decimalPlaces() <= 2;
  return isSold ? amount : failField('amount', `There is no card of ${amount} ${currency}`);
}

/**
 * Eight random bytes give 16 hex digits, written as four groups of four.
 */
function cardCodeMake(): string {
  return randomBytes(8).toString('hex').toUpperCase().match(/.{4}/g)!.join('-');
}

/** Purchases of gift cards. Each is a withdrawal from the main balance, with the same id. */
export class GiftCards {
  readonly records = new Records<GiftCard>();
  /** The accounts whose next card the supplier doesn't deliver. */
  readonly failing = new Set<Account>();
  private readonly estimates = new Records<Estimate>();

  constructor(private readonly exchange: Exchange) {}

  estimate(account: Account, body: Record<string, unknown>): Estimate {
    const { clock, currencies, markets } = this.exchange;
    const brand = brandGet(body.slug);
    const { country } =
      brand.countries.find((each) => each.country.code === body.country) ??
      failField('country', 'This card isn’t sold there');
    const faceValue = faceValueRead(brand, body.amount);
    // The asset must be on the list of accepted ones and also be a currency of this exchange.
    const { precision, ticker: asset } =
      currencies.find(({ ticker }) => ticker === body.asset && GIFT_CARD_ASSETS.includes(ticker)) ??
      failField('asset', 'Choose a currency');
    // Converts through the two rates, takes off the discount and rounds up to the asset's
    // precision. A card of 100 at a rate of 1, paid in an asset at a rate of 50, costs 100 × 98 /
    // 5000 = 1.96.
    const price = faceValue
      .times(markets.rate(brand.currency))
      .times(100 - DISCOUNT_PERCENT)
      .div(new Decimal(markets.rate(asset)).times(100))
      .toDecimalPlaces(precision, Decimal.ROUND_UP);
    return this.estimates.add({
      id: randomUUID(),
      account,
      brand,
      country,
      faceValue,
      price,
      asset,
      isPaid: false,
      createdAt: clock.now(),
    });
  }

  /** Moves nothing. */
  request(account: Account, body: Record<string, unknown>): GiftCard {
    const { clock, scheduler } = this.exchange;
    const estimate = this.estimates.get(account, body.estimationId);
    // An estimate is too old at exactly one minute. A request made before that keeps the price for
    // its own two minutes.
    if (clock.now() >= estimate.createdAt + ESTIMATE_LIFETIME)
      fail(410, 'The price has changed. Look at the new one');
    if (body.country !== estimate.country.code)
      failField('country', 'The price is for another country');
    const card: GiftCard = {
      id: randomUUID(),
      account,
      estimate,
      status: 'new',
      code: null,
      createdAt: clock.now(),
    };
    // Comes before the timer and the record, so a refused request leaves neither.
    this.payableCheck(card);
    scheduler.after(REQUEST_LIFETIME, () => {
      if (card.status === 'new') card.status = 'cancelled';
    });
    return this.records.add(card);
  }

  /**
   * A confirmed card is caught by its paid estimate, so its status needs no test of its own.
   */
  payableCheck({ account, estimate, status }: GiftCard): void {
    const { deposits, product } = this.exchange;
    if (status === 'cancelled') fail(410, 'This took too long. Look at the new price');
    if (estimate.isPaid) fail(409, 'This card is paid already');
    product(Verifications).require(account);
    product(Restrictions).check(account, 'withdraw', estimate.asset);
    deposits.spendableCheck(account, estimate.asset, estimate.price);
  }

  confirm(card: GiftCard): GiftCard {
    const { product, scheduler, withdrawals } = this.exchange;
    const { account, estimate, id } = card;
    const { asset: ticker, brand, price: amount } = estimate;
    this.payableCheck(card);
    // The money is frozen at once but leaves only when the payment is settled, so a failed
    // delivery can give it back.
    const payment = withdrawals.freeze(
      withdrawals.open({
        id,
        account,
        amount,
        ticker,
        type: 'gift_card',
        details: { brand: brand.name },
      }),
    );
    // Set after the freeze: if that throws, the card can still be paid.
    estimate.isPaid = true;
    card.status = 'confirmed';
    // Takes the mark away while reading it, so it affects one card and the next one is delivered.
    const fails = this.failing.delete(account);
    scheduler.after(ISSUE_TIME, () => {
      card.status = fails ? 'failed' : 'success';
      // Leaves before the code, the settlement and the burning of bonuses, none of which belong to
      // a failed card.
      if (fails) return void withdrawals.cancel(payment);
      card.code = cardCodeMake();
      withdrawals.settle(payment);
      product(Bonuses).burn(account, ticker, amount);
    });
    return card;
  }
}
