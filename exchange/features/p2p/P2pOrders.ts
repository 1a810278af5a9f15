/*
 * Keeps the orders in which an account buys USDT from a seller or sells it to a buyer for fiat
 * money. An order has no status of its own: it shares the id of a deposit or withdrawal, and each
 * step reads and moves the status of that movement. A purchase goes from unconfirmed to pending
 * with its receipt, then a timer settles it; a sale is sent once it is confirmed. Timers cancel
 * what is still unconfirmed when its time runs out. A settled deposit comes back through the
 * deposits' change event, where its USDT is converted if the buyer chose another crypto.
 */
import { randomBytes } from 'node:crypto';
import { p2pIbanIsValid } from '#/shared/currency/core/p2pIban';
import type { Account } from '../../engine/accounts';
import { MINUTE, SECOND } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { ExchangeError, fail, failField } from '../../engine/fail';
import type { Deposit } from '../../engine/money/Deposits';
import { moneyRead } from '../../engine/money/Movements';
import type { Withdrawal } from '../../engine/money/Withdrawals';
import { Records } from '../../engine/records';
import { Conversions } from '../convert/Conversions';
import { Restrictions } from '../funds/restrictions';
import { CONFIRMATION_TIME } from '../funds/withdraw';
import { Cards, hasCheckDigit } from '../payments/cards';
import { providerLimitsCheck } from '../payments/providers';
import { Verifications } from '../verification/Verifications';
import { P2P_CRYPTO, type P2pMarket, p2pMarketGet } from './settings';

/** How long a deposit waits for its receipt. */
export const P2P_PAYING_TIME = 30 * MINUTE;
/** From the receipt until the seller releases the crypto. */
export const P2P_RELEASE_TIME = 10 * SECOND;
const CRYPTO_DECIMALS = 6;
const FIAT_DECIMALS = 2;

type Body = Record<string, unknown>;

/** An order has the id and the status of the deposit or withdrawal that moves its crypto. */
type Order<Movement> = {
  id: string;
  account: Account;
  createdAt: number;
  /**
   * The live object, not a snapshot: timers and requests read its status at the moment they act.
   */
  movement: Movement;
  fiatTicker: string;
  /**
   * For a purchase, what the buyer typed; for a sale, what the rate gives, rounded down.
   */
  fiatAmount: Decimal;
};

export type P2pPurchase = Order<Deposit> & {
  /**
   * Names the purchase in the path that its receipt is sent to, in place of the id.
   */
  hash: string;
  expiresAt: number;
  seller: P2pMarket['seller'];
  /** The crypto that the USDT is converted to when it arrives. */
  convertsTo?: string;
};

export type P2pSale = Order<Withdrawal>;

export class P2pOrders {
  readonly purchases = new Records<P2pPurchase>();
  readonly sales = new Records<P2pSale>();
  /** Their orders stay pending after the receipt or the confirmation. */
  readonly held = new Set<Account>();
  /** Cards that were typed for an order; only their masks are kept. */
  private readonly cards = new Records<{
    id: string;
    account: Account;
    createdAt: number;
    mask: string;
  }>();

  constructor(private readonly exchange: Exchange) {
    // Other kinds of deposit are heard here too; they have no purchase under their id and are
    // passed over.
    exchange.deposits.changed.listen(({ account, id, status }) => {
      const purchase = this.purchases.find(account, id);
      if (purchase && (status === 'success' || status === 'partially')) this.convert(purchase);
    });
  }

  /** The newest first. */
  of(account: Account): (P2pPurchase | P2pSale)[] {
    // Spreading makes a new array, so the sort leaves the stored records in their own order.
    const orders = [...this.purchases.of(account), ...this.sales.of(account)];
    return orders.sort((a, b) => b.createdAt - a.createdAt);
  }

  /**
   * Swaps a typed number for a token that works for this account alone. 4242424242424242 is kept
   * as 424242******4242.
   */
  cardToken(account: Account, cardNumber: unknown): string {
    const number = String(cardNumber);
    if (!/^\d{16}$/.test(number) || !hasCheckDigit(number)) {
      failField('cardNumber', 'Check the card number');
    }
    return this.cards.add({
      id: `p2p_${randomBytes(12).toString('hex')}`,
      account,
      createdAt: this.exchange.clock.now(),
      mask: `${number.slice(0, 6)}******${number.slice(-4)}`,
    }).id;
  }

  /** Finds a seller. Nothing is credited before the receipt. */
  buy(account: Account, body: Body, convertsTo?: string): P2pPurchase {
    const { currencies, deposits, product, scheduler } = this.exchange;
    const { provider, rate, seller, destination } = this.permit(
      account,
      'deposit',
      body.currencyFrom,
      body.currencyTo,
    );
    // The typed amount is fiat here but USDT in `sell`; the provider's limits are checked in fiat
    // both times.
    const fiatAmount = moneyRead(currencies, provider.ticker, body.amount).amount;
    providerLimitsCheck(provider.terms, fiatAmount, provider.ticker);
    // Rounded up, in the buyer's favour: 100 GEL at 2.82 is 35.4609929…, which becomes 35.460993
    // USDT.
    const amount = fiatAmount.div(rate).toDecimalPlaces(CRYPTO_DECIMALS, Decimal.ROUND_UP);
    // The estimate is thrown away. It is made so that a conversion that can't be done is refused
    // before a deposit is opened; `convert` asks for new terms later.
    if (convertsTo) {
      product(Restrictions).check(account, 'deposit', convertsTo);
      this.conversionTerms(amount, convertsTo);
    }
    const fiat = { fiatAmount, fiatTicker: provider.ticker };
    // In a purchase this is where the buyer pays from, so it goes into the details as the sender.
    const { address, holder } = this.destinationRead(account, destination, body);
    const details = { ...fiat, holder, sender: address, invoiceTtl: P2P_PAYING_TIME / SECOND };
    const movement = deposits.open(
      { account, amount, details, ticker: P2P_CRYPTO, type: 'p2p' },
      'unconfirmed',
    );

    const { createdAt, id } = movement;
    const expiresAt = createdAt + P2P_PAYING_TIME;
    // The timer is not withdrawn when a receipt comes, so it has to look at the status: a pending
    // or settled deposit must not be cancelled.
    scheduler.at(expiresAt, () => {
      if (movement.status === 'unconfirmed') deposits.cancel(movement);
    });
    const hash = randomBytes(16).toString('hex');
    return this.purchases.add({
      id,
      account,
      createdAt,
      movement,
      ...fiat,
      hash,
      expiresAt,
      seller,
      convertsTo,
    });
  }

  /** A further receipt changes nothing, so one whose answer was lost can be sent again. */
  receiptTake({ account, movement }: P2pPurchase): void {
    // The order of the status checks matters: a cancelled order is an error, while one that is
    // pending or settled returns quietly and starts no second timer.
    const { deposits, scheduler } = this.exchange;
    if (movement.status === 'canceled')
      fail(410, 'This order has ended. If you have paid, contact support');
    if (movement.status !== 'unconfirmed') return;
    deposits.hold(movement, 'pending');
    // Looked up once, at the receipt. Holding the account later doesn't stop a timer that runs
    // already, and letting it go doesn't start one.
    if (this.held.has(account)) return;
    scheduler.after(P2P_RELEASE_TIME, () => {
      // The order may have been settled or declined by hand within those seconds.
      if (movement.status === 'pending') deposits.settle(movement);
    });
  }

  /** Finds a buyer. Nothing moves before the confirmation. */
  sell(account: Account, body: Body): P2pSale {
    const { currencies, scheduler, withdrawals } = this.exchange;
    const { provider, rate, destination } = this.permit(
      account,
      'withdraw',
      body.currencyTo,
      body.currencyFrom,
    );
    const { amount } = moneyRead(currencies, P2P_CRYPTO, body.amount);
    // Rounded down, so the payout never exceeds the rate: 40.005 USDT at 2.82 is 112.8141, which
    // becomes 112.81 GEL.
    const fiatAmount = amount.times(rate).toDecimalPlaces(FIAT_DECIMALS, Decimal.ROUND_DOWN);
    providerLimitsCheck(provider.terms, fiatAmount, provider.ticker);
    const fiat = { fiatAmount, fiatTicker: provider.ticker };
    const { address, holder } = this.destinationRead(account, destination, body);
    const details = { ...fiat, holder };
    const movement = withdrawals.open({
      account,
      address,
      amount,
      details,
      ticker: P2P_CRYPTO,
      type: 'p2p',
    });

    // As in `buy`, a sale that was confirmed in time is left alone.
    scheduler.after(CONFIRMATION_TIME, () => {
      if (movement.status === 'unconfirmed') withdrawals.cancel(movement);
    });
    return this.sales.add({
      id: movement.id,
      account,
      createdAt: movement.createdAt,
      movement,
      ...fiat,
    });
  }

  /** Much can change while the user looks for the codes. */
  saleCheck({ account, fiatTicker, movement }: P2pSale): void {
    if (movement.status === 'canceled') fail(410, 'This withdrawal has expired. Start again');
    if (movement.status !== 'unconfirmed') fail(409, 'This withdrawal is confirmed already');
    this.permit(account, 'withdraw', fiatTicker, movement.ticker);
  }

  /**
   * Repeats the check, since the status or the account's permissions may have changed since the
   * codes were asked for. A held account's withdrawal is frozen instead of sent.
   */
  saleConfirm(sale: P2pSale): void {
    this.saleCheck(sale);
    this.exchange.withdrawals[this.held.has(sale.account) ? 'freeze' : 'send'](sale.movement);
  }

  /**
   * Takes the fiat currency before the crypto, whichever way the money goes, so `buy` and `sell`
   * pass their two currencies in opposite order.
   */
  private permit(
    account: Account,
    operation: 'deposit' | 'withdraw',
    fiat: unknown,
    crypto: unknown,
  ) {
    const { product } = this.exchange;
    product(Verifications).require(account);
    const market = p2pMarketGet(this.exchange, account, fiat, crypto);
    // A restriction on either side of the trade is enough to refuse it.
    for (const ticker of [P2P_CRYPTO, market.provider.ticker]) {
      product(Restrictions).check(account, operation, ticker);
    }
    return market;
  }

  /**
   * The market decides what is read: a card token becomes a mask, an IBAN or account number stays
   * as typed. A missing address turns into the text "undefined", which both formats refuse.
   */
  private destinationRead(account: Account, kind: P2pMarket['destination'], body: Body) {
    const { address, cardToken } = (body.requisite ?? {}) as Body;
    const holder = String(body.name ?? '');
    if (!/^[A-Za-z\s-]{0,255}$/.test(holder)) failField('name', 'Use only Latin letters');
    const text = kind === 'card' ? this.cardMask(account, cardToken) : String(address);
    if (kind === 'iban' && !p2pIbanIsValid(text)) failField('address', 'Check the IBAN');
    if (kind === 'account' && !/^\d{15,34}$/.test(text)) {
      failField('address', 'An account number has 15 to 34 digits, and nothing else');
    }
    // The name is optional; an empty one is stored as null.
    return { address: text, holder: holder || null };
  }

  /**
   * Looks among the account's saved cards first, then among those typed for an order. Only saved
   * ones are tested for expiry.
   */
  private cardMask(account: Account, token: unknown): string {
    const service = this.exchange.product(Cards);
    const saved = service.find(account, token);
    if (saved && service.isExpired(saved)) fail(422, 'This card has expired');
    return (saved ?? this.cards.find(account, token))?.mask ?? fail(422, 'Enter the card again');
  }

  private conversionTerms(amount: Decimal, to: string) {
    const request = { amount: amount.toFixed(), direction: 'from', from: P2P_CRYPTO, to };
    return this.exchange.product(Conversions).estimate(request);
  }

  /**
   * Runs after the USDT has arrived, so a refusal by the exchange must not undo the deposit.
   * Errors of other kinds are thrown on.
   */
  private convert({ account, convertsTo, movement }: P2pPurchase): void {
    if (!convertsTo) return;
    try {
      const terms = this.conversionTerms(movement.amount, convertsTo);
      this.exchange.product(Conversions).book(account, terms, 'main');
    } catch (error) {
      // The pair has closed since the order was made: the buyer keeps the USDT.
      if (!(error instanceof ExchangeError)) throw error;
    }
  }
}
