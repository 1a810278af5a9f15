import type {
  CryptoCardAsset,
  CryptoCardPotentialBalance,
} from '#/features/cryptoCard/core/api/cryptoCardCurrencies';
import type { Account } from '../../engine/accounts';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import { moneyRead } from '../../engine/money/Movements';
import { rightRequire } from '../../engine/rights';
import { Conversions, convertibles } from '../convert/Conversions';
import { Restrictions } from '../funds/restrictions';
import type { CardAccount, Coins } from './cardTypes';
import { PAYING_COINS } from './offer';

/** What the history calls the payments and fees of the card, and what it brings. */
const PAYMENT = 'crypto_card';
type Gift = 'crypto_card_refund' | 'crypto_card_cashback' | 'crypto_card_prize';

type Details = Record<string, unknown>;

/** The card's way to the main balance: prices in an account's currency, paid in coins. */
export class CardMoney {
  constructor(private readonly exchange: Exchange) {}

  /** What an amount is worth in another currency, not rounded. */
  worth(amount: Decimal | string, from: string, to: string): Decimal {
    const { markets } = this.exchange;
    const value = new Decimal(amount);
    return from === to ? value : value.times(markets.rate(from)).div(markets.rate(to));
  }

  /** The same, as much of it as `to` can express. */
  coins(amount: Decimal, from: string, to: string): Coins {
    return { asset: to, amount: this.worth(amount, from, to).toDecimalPlaces(this.precision(to)) };
  }

  /** What the card may take of a coin. */
  spendable(owner: Account, ticker: string): Decimal {
    const { accounts, ledger, product } = this.exchange;
    if (ledger.isPastOpen) return new Decimal(Number.POSITIVE_INFINITY);
    if (accounts.stateOf(owner) !== 'open') return new Decimal(0);
    if (product(Restrictions).assets(owner).withdraw.includes(ticker)) return new Decimal(0);
    return product(Conversions).spendable(owner, 'main', ticker);
  }

  /**
   * Takes a price from the coins in their order, running over into the next. Takes nothing, and
   * answers `null`, unless they cover all of it.
   */
  draw(
    { currency, owner }: CardAccount,
    price: Decimal,
    tickers: string[],
    details: Details,
  ): Coins[] | null {
    const drawn: Coins[] = [];
    let left = price;
    for (const asset of tickers) {
      if (left.lte(0)) break;
      const needed = this.worth(left, currency, asset).toDecimalPlaces(
        this.precision(asset),
        Decimal.ROUND_UP,
      );
      const amount = Decimal.min(needed, this.spendable(owner, asset));
      if (amount.isZero()) continue;
      drawn.push({ asset, amount });
      left = amount.eq(needed) ? new Decimal(0) : left.minus(this.worth(amount, asset, currency));
    }
    if (left.gt(0)) return null;
    const { ledger, withdrawals } = this.exchange;
    const type = PAYMENT;
    ledger.whole(() => {
      for (const { asset: ticker, amount } of drawn) {
        withdrawals.debit({ account: owner, ticker, amount, type, details });
      }
    });
    return drawn;
  }

  /** Takes a fee in one of `tickers`, or refuses the request. */
  charge(
    cardAccount: CardAccount,
    fee: Decimal | string,
    tickers: string[],
    purpose: string,
  ): void {
    if (!this.draw(cardAccount, new Decimal(fee), tickers, { purpose })) {
      fail(422, 'Not enough balance for the fee', { code: 'BLC001' });
    }
  }

  /** The currency that a request names to pay a fee with. */
  chargeCurrencyRead({ currency }: CardAccount, ticker: unknown): string {
    return (
      [currency, 'EUR', ...PAYING_COINS].find((each) => each === ticker) ??
      fail(422, 'Choose a currency to pay with')
    );
  }

  give({ owner }: CardAccount, { asset, amount }: Coins, type: Gift, details?: Details): void {
    if (amount.isZero()) return;
    this.exchange.deposits.credit({ account: owner, ticker: asset, amount, type, details });
  }

  potential({ currency, owner }: CardAccount): CryptoCardPotentialBalance {
    const assets = convertibles(this.exchange)
      .map(({ ticker }) => ({ asset: ticker, amount: this.spendable(owner, ticker) }))
      .map((coins) => ({ ...coins, worth: this.coins(coins.amount, coins.asset, currency).amount }))
      .filter(({ asset, worth }) => asset !== currency && worth.gt(0))
      .sort((a, b) => b.worth.comparedTo(a.worth))
      .map(({ amount, asset, worth }) => ({
        asset,
        amount: amount.toFixed(),
        equivalent: { amount: worth.toFixed() },
      }));
    return { equivalentAsset: currency, assets };
  }

  /** Converts all of the assets, or none, on the spot balance. */
  convert(
    { currency, owner }: CardAccount,
    fromAssets: unknown,
    toAsset: unknown,
  ): CryptoCardAsset {
    const { currencies, ledger, product } = this.exchange;
    const conversions = product(Conversions);
    rightRequire(owner, 'spotEnabled');
    if (toAsset !== currency) fail(422, `This account converts into ${currency}`);
    const given: Partial<CryptoCardAsset | null>[] = Array.isArray(fromAssets) ? fromAssets : [];
    const isEachOnce = new Set(given.map((each) => each?.asset)).size === given.length;
    if (given.length < 1 || given.length > 5 || !isEachOnce) fail(422, 'Choose one to five assets');
    const deals = given.map((each) => {
      const from = conversions.pairRead({ from: each?.asset, to: currency }).from.ticker;
      const give = moneyRead(currencies, from, each?.amount).amount;
      if (give.gt(conversions.spendable(owner, 'spot', from))) {
        fail(422, `Not enough ${from} on the spot balance`, { code: 'BLC001' });
      }
      const receive = this.coins(give, from, currency).amount;
      if (receive.isZero()) fail(422, `This amount of ${from} is too small to convert`);
      return {
        from,
        to: currency,
        give,
        receive,
        rate: this.worth('1', from, currency).toSignificantDigits(10),
      };
    });
    ledger.whole(() => {
      for (const deal of deals) conversions.book(owner, deal, 'spot');
    });
    return {
      asset: currency,
      amount: Decimal.sum(...deals.map(({ receive }) => receive)).toFixed(),
    };
  }

  private precision(ticker: string): number {
    return this.exchange.currencies.find((each) => each.ticker === ticker)!.precision;
  }
}
