/*
 * Sells crypto for fiat money on top of the ordinary payments. A purchase charges fiat through
 * `Payments.pay`, while a callback turns what is left after the fee into the crypto that the
 * deposit brings. The purchase then waits in a set until the payments signal its end, which is
 * sent to the user as an event; the same result can also be fetched by id. Estimates and purchases
 * share one price calculation.
 */
import type { BuyCryptoDepositResult } from '#/features/buyCrypto/core/api/purchase';
import type { BuyCryptoDepositStatus } from '#/features/buyCrypto/core/api/purchaseStatus';
import type { BuyCryptoSettings } from '#/features/buyCrypto/core/buyCryptoSettings';
import type { Account } from '../../engine/accounts';
import { DAY } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { amountRead } from '../../engine/ledger';
import type { Seeding } from '../../engine/seeding';
import type { Call, Routes } from '../../server/routes';
import { siteOf } from '../../server/visitor';
import { billingAddressSeed } from '../billingAddress';
import { Cards, cardsSeed } from './cards';
import { type Payment, Payments, paymentRedirect, paymentStatus } from './Payments';
import { Providers } from './providers';

const PATH = '/v2/crypto-buy';
const DECIMALS = 8;

/** Null while the bank hasn't decided. */
function purchaseEnd(payment: Payment): BuyCryptoDepositStatus | null {
  // The crypto side comes from the deposit, the fiat side from the charge, so `fiatAmount` still
  // has the fee in it.
  const { amount, deposit, id, provider } = payment;
  const status = paymentStatus(payment);
  if (status === 'pending') return null;
  return {
    externalId: id,
    status,
    cryptoAmount: deposit.amount.toFixed(),
    cryptoTicker: deposit.ticker,
    fiatAmount: amount.toFixed(),
    fiatTicker: provider.ticker,
  };
}

/** Crypto for fiat money, at the price of the moment at which the payment is made. */
export class Purchases {
  /**
   * Accepting once is enough: later purchases pass without the flag.
   */
  readonly termsAccepted = new Set<Account>();
  /**
   * Tells purchases from plain fiat deposits, because the payments signal the end of both.
   */
  private readonly open = new Set<Payment>();

  constructor(private readonly exchange: Exchange) {
    exchange.product(Payments).finished.listen((payment) => {
      // `delete` gives false for a payment that isn't a purchase or was reported before, so a
      // purchase is announced at most once.
      if (!this.open.delete(payment)) return;
      const { account } = payment;
      exchange.events.emit({ account, name: 'cryptoBuyStatus', payload: purchaseEnd(payment) });
    });
  }

  settings(): BuyCryptoSettings {
    const { currencies, product } = this.exchange;
    const crypto = currencies
      .filter(({ kind, delistedAt }) => (kind === 'coin' || kind === 'stable') && !delistedAt)
      .map(({ ticker }) => ticker);
    return { crypto, fiat: product(Providers).purchaseMethods() };
  }

  /** What one unit of the crypto costs. */
  price(crypto: unknown, fiat: unknown): Decimal {
    const { markets } = this.exchange;
    const settings = this.settings();
    // `Object.hasOwn` keeps inherited names such as "toString" from passing for a currency.
    if (!settings.crypto.includes(String(crypto)) || !Object.hasOwn(settings.fiat, String(fiat))) {
      fail(422, 'This pair can’t be bought');
    }
    // Fiat per unit of crypto: with rates of 60000 and 1.2, one unit costs 50000.
    return new Decimal(markets.rate(String(crypto))).div(markets.rate(String(fiat)));
  }

  buy(account: Account, providerId: string, crypto: string, body: Call['body']): Payment {
    if (body.isTermsAccepted !== true && !this.termsAccepted.has(account)) {
      fail(422, 'Accept the terms of buying crypto first');
    }
    // If `pay` refuses, nothing below runs, so neither the acceptance nor the purchase is
    // recorded.
    const payment = this.exchange.product(Payments).pay({
      account,
      providerId,
      amount: body.amount,
      beneficiary: body.beneficiary,
      // Runs before the card's code is used up and before the deposit opens, so a refusal here
      // costs the user neither.
      buys: (net, { ticker }) => {
        // A charge of 100 with a fee of 2 leaves 98, which at a price of 50000 buys 0.00196.
        const amount = net.div(this.price(crypto, ticker)).toDecimalPlaces(DECIMALS);
        // Rounding to eight places can leave nothing of a tiny sum.
        if (amount.isZero()) failField('amount', 'This amount is too small');
        return { ticker: crypto, amount, type: 'crypto_buy' };
      },
    });
    this.termsAccepted.add(account);
    // The bank's answer is only scheduled by `pay`, so the payment gets into the set before its
    // end can be signalled.
    this.open.add(payment);
    return payment;
  }
}

export function cryptoBuySeed({ demo, product }: Exchange, seed: Seeding) {
  seed.needs(billingAddressSeed);
  seed.needs(cardsSeed);
  // The assertion holds because `cardsSeed` has been asked for above.
  const card = product(Cards).saved(demo.main)[0]!;
  seed.ago(26 * DAY, () => {
    // The charge uses up a code, so one has to be received first, in the same step to be fresh
    // enough.
    product(Cards).cvvReceive(card, '123');
    const body = { amount: '250', beneficiary: { cardToken: card.id }, isTermsAccepted: true };
    product(Purchases).buy(demo.main, 'EUR_CHECKOUT', 'BTC', body);
  });
}

export function cryptoBuyRoutes({ get, post }: Routes, { product }: Exchange) {
  const purchases = product(Purchases);

  get(`${PATH}/conversion/settings`, () => ({ data: purchases.settings() }));

  /** Before the fee, which depends on the method. */
  get(`${PATH}/conversion/estimate`, ({ query: { currencyFrom, currencyTo, ...query } }) => {
    const amount = amountRead(query.amount);
    // A currency that has payment providers counts as fiat; anything else is taken for crypto.
    const isFromFiat = product(Providers).of(currencyFrom).length > 0;
    // The price is always fiat per crypto, hence the swapped arguments. At 50000, a sum of 100
    // fiat is divided into 0.002 crypto, and 0.002 crypto is multiplied back into 100.
    const price = isFromFiat
      ? purchases.price(currencyTo, currencyFrom)
      : purchases.price(currencyFrom, currencyTo);
    const proceeds = isFromFiat ? amount.div(price) : amount.times(price);
    return {
      data: {
        amount: amount.toFixed(),
        proceeds: proceeds.toDecimalPlaces(DECIMALS).toFixed(),
        rate: price.toFixed(),
      },
    };
  });

  // The `transactionId` is the id that the route below takes.
  post(`${PATH}/deposits/:provider/:crypto`, (call): { data: BuyCryptoDepositResult } => {
    const { account, body, params, request } = call;
    const payment = purchases.buy(account, params.provider, params.crypto, body);
    return {
      data: { transactionId: payment.id, ...paymentRedirect(payment, siteOf(request).origin) },
    };
  });

  get(`${PATH}/deposits/:id`, ({ account, params }) => ({
    data: purchaseEnd(product(Payments).get(account, params.id)),
  }));
}
