/*
 * Keeps payments that a payee asks of one account, and takes the money when the customer approves.
 * A seed or a test control calls ask, which stores a bill; the routes then look it up by account
 * and id, and show or approve it. Routes, seed and controls all reach the same bills through
 * product(KxPayments). Expiry is not stored as a state: it is worked out from the clock at each
 * reading.
 */
import { randomUUID } from 'node:crypto';
import type { KxPayment } from '#/features/kxPay/kxPayments';
import type { Whose } from '../controlClient';
import type { Account } from '../engine/accounts';
import { DAY, HOUR, secondsOf } from '../engine/clock';
import type { Exchange } from '../engine/Exchange';
import { fail } from '../engine/fail';
import { moneyRead } from '../engine/money/Movements';
import { Records } from '../engine/records';
import type { Routes } from '../server/routes';
import { Restrictions } from './funds/restrictions';
import { Verifications } from './verification/Verifications';
import { Whitelists } from './whitelist';

/** The demo account's open payment: the link is /kx-pay/demo. */
export const KX_PAY_DEMO_ID = 'demo';

type Asked = Pick<KxPayment, 'amount' | 'payee' | 'ticker'>;

type Bill = Asked & {
  id: string;
  account: Account;
  /** Milliseconds since 1970. */
  createdAt: number;
  expiresAt: number;
  isPaid: boolean;
};

/** What a payee asks of one customer, who approves it in the app. */
class KxPayments extends Records<Bill> {
  constructor(private readonly exchange: Exchange) {
    super();
  }

  ask(account: Account, asked: Asked, lifetime: number, id: string = randomUUID()): Bill {
    const { clock, currencies } = this.exchange;
    // The amount is read by the rules of its ticker and written back as a plain string. Below, the
    // spread comes first, so this value replaces the raw input.
    const amount = moneyRead(currencies, asked.ticker, asked.amount).amount.toFixed();
    const createdAt = clock.now();
    return this.add({
      ...asked,
      amount,
      id,
      account,
      createdAt,
      expiresAt: createdAt + lifetime,
      isPaid: false,
    });
  }

  status({ expiresAt, isPaid }: Bill): KxPayment['status'] {
    // Paid is tested before the clock, so a paid bill stays paid after its lifetime. A bill made
    // at 12:00 for one hour is open at 12:59 and expired at 13:00 sharp.
    if (isPaid) return 'paid';
    return expiresAt > this.exchange.clock.now() ? 'open' : 'expired';
  }

  approve(bill: Bill): void {
    const { product, withdrawals } = this.exchange;
    const { account, amount, payee, ticker } = bill;
    // Tested before the expiry, so a second approval is told 409 even when the time is over. Every
    // check runs before money moves.
    if (bill.isPaid) fail(409, 'This payment is made already');
    if (this.status(bill) === 'expired') fail(410, 'This payment has expired');
    product(Verifications).require(account);
    product(Restrictions).check(account, 'withdraw', ticker);
    if (!product(Whitelists).allows(account, ticker, '')) {
      fail(403, 'Your whitelist is on, and this recipient is not in it');
    }
    withdrawals.debit({ account, amount, ticker, type: 'kx_pay', details: { payee } });
    // Set only after the debit went through: a debit that fails, as on too small a balance, leaves
    // the bill open for another try.
    bill.isPaid = true;
  }
}

export function kxPayRoutes({ get, post }: Routes, { product }: Exchange) {
  const bills = product(KxPayments);

  get('/v2/kx-pay/:id', ({ account, params }): { data: KxPayment } => {
    const bill = bills.get(account, params.id);
    const { amount, expiresAt, id, payee, ticker } = bill;
    return {
      data: {
        amount,
        id,
        payee,
        ticker,
        expiresAt: secondsOf(expiresAt),
        status: bills.status(bill),
      },
    };
  });

  post('/v2/kx-pay/:id/approve', ({ account, params }) =>
    bills.approve(bills.get(account, params.id)),
  );
}

export function kxPaySeed({ demo, product }: Exchange) {
  const asked = { amount: '18.5', payee: 'Linden Coffee Roasters', ticker: 'USDT' };
  // The fixed id replaces the random default, which keeps the demo link stable. The bill can be
  // paid for one day from the seeding.
  product(KxPayments).ask(demo.main, asked, DAY, KX_PAY_DEMO_ID);
}

export function kxPayControls({ product }: Exchange) {
  return {
    /** A payee asks the account for money; the link is /kx-pay/<id>. */
    'kx-pay': (asked: Partial<Asked> & { lifetime?: number }, { account }: Whose) => {
      const { amount = '25', lifetime = HOUR, payee = 'Northwind Books', ticker = 'USDT' } = asked;
      return { id: product(KxPayments).ask(account, { amount, payee, ticker }, lifetime).id };
    },
  };
}

declare module '../controlClient' {
  // Merges the controls above into the client's interface; taking the return type keeps names and
  // arguments in step with the function.
  interface Controls extends ReturnType<typeof kxPayControls> {}
}
