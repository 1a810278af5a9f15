import type { PaymentBeneficiary, PaymentRedirect } from '#/features/payment/core/payment';
import type { Account } from '../../engine/accounts';
import { MINUTE, SECOND } from '../../engine/clock';
import type { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { Deposit } from '../../engine/money/Deposits';
import { moneyRead } from '../../engine/money/Movements';
import { Records } from '../../engine/records';
import { Signal } from '../../engine/signal';
import { Tickets } from '../../engine/tickets';
import { BillingAddresses } from '../billingAddress';
import { Restrictions } from '../funds/restrictions';
import { Verifications } from '../verification/Verifications';
import { type Card, Cards } from './cards';
import {
  type Provider,
  Providers,
  providerFee,
  providerLimitsCheck,
  providerTermsFor,
} from './providers';
import { Wallet } from './wallet';
import { ZenLinks } from './zen';

export const BANK_PAGE_PATH = '/provider/bank/:key';
/** How long a bank thinks when it needn't ask its customer. */
export const BANK_ANSWER_TIME = SECOND;
const LAPSE_TIME = 15 * MINUTE;
const DECLINED_CARD = '0002';
const ASKING_CARD = '3220';

/** A charge of fiat money. It has the id and the status of the deposit that it pays for. */
export type Payment = {
  id: string;
  account: Account;
  createdAt: number;
  provider: Provider;
  /** What is charged, with the fee in it. */
  amount: Decimal;
  fee: Decimal;
  deposit: Deposit;
  /** The path of the bank's page, when the customer has to decide there. */
  bankPage: string | null;
  /** Where that page sends the customer afterwards. */
  returnPath: string;
  isAnswered: boolean;
};

type PaymentOrder = {
  account: Account;
  providerId: unknown;
  amount: unknown;
  beneficiary?: unknown;
  /** What arrives in place of the fiat money that is left after the fee. It may refuse. */
  buys?: (net: Decimal, provider: Provider) => { ticker: string; amount: Decimal; type: string };
  returnPath?: (id: string) => string;
};

export function paymentStatus({ deposit }: Payment): 'pending' | 'success' | 'canceled' {
  if (deposit.status === 'partially') return 'success';
  return deposit.status === 'success' || deposit.status === 'canceled' ? deposit.status : 'pending';
}

/** What the app needs in order to go on; `origin` is `siteOf(request).origin`. */
export function paymentRedirect({ bankPage }: Payment, origin: string): PaymentRedirect {
  return { needRedirect: bankPage !== null, action: bankPage && origin + bankPage };
}

/** Every payment by card, wallet or bank, whatever it pays for. */
export class Payments extends Records<Payment> {
  /** A payment was credited, declined or has lapsed. */
  readonly finished = new Signal<Payment>();
  /** Their payments stay pending after the bank's approval. */
  readonly held = new Set<Account>();
  readonly bankPages: Tickets<Payment>;

  constructor(private readonly exchange: Exchange) {
    super();
    this.bankPages = new Tickets(exchange.clock, LAPSE_TIME);
    exchange.deposits.changed.listen((deposit) => {
      const payment = this.find(deposit.account, deposit.id);
      if (payment && exchange.deposits.isFinished(deposit)) this.finished.emit(payment);
    });
  }

  /** Checks everything and asks the bank. Nothing is credited before the bank approves. */
  pay({ account, buys, returnPath, ...order }: PaymentOrder): Payment {
    const { clock, currencies, deposits, product, scheduler } = this.exchange;
    const provider = this.providerCheck(account, order.providerId);
    const { amount } = moneyRead(currencies, provider.ticker, order.amount);
    const beneficiary = (order.beneficiary ?? {}) as PaymentBeneficiary;
    const card =
      provider.kind === 'card' ? product(Cards).get(account, beneficiary.cardToken) : undefined;
    const terms = providerTermsFor(provider, card?.scheme);
    providerLimitsCheck(terms, amount, provider.ticker);
    const fee = providerFee(terms, amount);
    if (fee.gte(amount)) failField('amount', 'The amount must be above the fee');
    const arrival = buys?.(amount.minus(fee), provider) ?? { ticker: provider.ticker, amount, fee };
    product(Restrictions).check(account, 'deposit', arrival.ticker);
    const lastDigits = this.consentUse(provider, amount, card, beneficiary);

    const details = {
      provider: provider.id,
      method: provider.name,
      card: lastDigits,
      fiatAmount: amount.toFixed(),
      fiatFee: fee.toFixed(),
      fiatTicker: provider.ticker,
    };
    const deposit = deposits.open({ account, ...arrival, details });
    const payment = this.add({
      id: deposit.id,
      account,
      createdAt: clock.now(),
      provider,
      amount,
      fee,
      deposit,
      bankPage: null,
      returnPath: returnPath?.(deposit.id) ?? '/payment/return',
      isAnswered: false,
    });
    if (provider.kind === 'bank' || lastDigits === ASKING_CARD) {
      payment.bankPage = BANK_PAGE_PATH.replace(':key', this.bankPages.make(payment));
      scheduler.after(LAPSE_TIME, () => this.answer(payment, false));
    } else {
      scheduler.after(BANK_ANSWER_TIME, () => this.answer(payment, lastDigits !== DECLINED_CARD));
    }
    return payment;
  }

  /** Only the bank's first word counts. */
  answer(payment: Payment, isApproved: boolean): void {
    const { deposits } = this.exchange;
    if (payment.isAnswered || deposits.isFinished(payment.deposit)) return;
    payment.isAnswered = true;
    if (!isApproved) deposits.cancel(payment.deposit);
    else if (!this.held.has(payment.account)) deposits.settle(payment.deposit);
  }

  private providerCheck(account: Account, id: unknown): Provider {
    const { product } = this.exchange;
    product(Verifications).require(account);
    const provider = product(Providers).usable(account, id);
    product(Restrictions).check(account, 'deposit', provider.ticker);
    if (provider.kind === 'sepa' || provider.kind === 'p2p') {
      fail(422, 'This method takes transfers only');
    }
    if (
      provider.terms.options?.isNeedBillingInfo &&
      !product(BillingAddresses).byAccount.has(account)
    ) {
      fail(422, 'Add a billing address first');
    }
    if (provider.kind === 'zen' && !product(ZenLinks).isConnected(account)) {
      fail(422, 'Link your Zen wallet first');
    }
    return provider;
  }

  /** Uses up the payer's consent to one charge, and gives the last digits of the card. */
  private consentUse(
    { kind, ticker }: Provider,
    amount: Decimal,
    card: Card | undefined,
    { googlePay }: PaymentBeneficiary,
  ): string | null {
    const { product } = this.exchange;
    if (kind === 'wallet') return product(Wallet).use(googlePay?.signature, amount, ticker);
    if (card) product(Cards).cvvUse(card);
    return card?.mask.slice(-4) ?? null;
  }
}
