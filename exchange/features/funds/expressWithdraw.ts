/*
 * Lets a payee ask for a fixed sum by a token, which a signed-in customer can look at and pay.
 * Paying opens an ordinary withdrawal request, so the confirmation and its codes are handled
 * there. The invoice takes part through two callbacks: one refuses a paid or expired invoice, the
 * other marks it paid. Invoices live in memory, and a control issues them.
 */
import { randomUUID } from 'node:crypto';
import type { ExpressWithdraw } from '#/features/withdraw/core/api/withdrawals';
import { HOUR } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import { moneyRead } from '../../engine/money/Movements';
import type { Routes } from '../../server/routes';
import { WithdrawalRequests } from './withdraw';

type Asked = Omit<ExpressWithdraw, 'status'>;

type Invoice = Asked & {
  /** Milliseconds since 1970. */
  expiresAt: number;
  isPaid: boolean;
};

/** Payees' requests for money, by their token. Anybody may pay one, once and without a fee. */
class ExpressInvoices {
  private readonly byToken = new Map<string, Invoice>();

  constructor(private readonly exchange: Exchange) {}

  /**
   * Reading the amount as money refuses a bad one here, before a token exists, and stores it in
   * plain notation. The lifetime is in milliseconds.
   */
  issue({ amount: value, payee, ticker }: Asked, lifetime: number): string {
    const { clock, currencies } = this.exchange;
    const amount = moneyRead(currencies, ticker, value).amount.toFixed();
    const token = randomUUID();
    const expiresAt = clock.now() + lifetime;
    this.byToken.set(token, { amount, payee, ticker, expiresAt, isPaid: false });
    return token;
  }

  get(token: string): Invoice {
    return this.byToken.get(token) ?? fail(404, 'This payment request doesn’t exist');
  }

  /**
   * Payment is looked at first, so a paid invoice stays 'used' after its time. At the very moment
   * of expiresAt an unpaid one is already expired.
   */
  status({ expiresAt, isPaid }: Invoice): ExpressWithdraw['status'] {
    if (isPaid) return 'used';
    return expiresAt > this.exchange.clock.now() ? 'open' : 'expired';
  }
}

export function expressWithdrawRoutes({ get, post }: Routes, { product }: Exchange) {
  const invoices = product(ExpressInvoices);

  get('/v2/express-withdraw/:token', ({ params, viewer }): { data: ExpressWithdraw } => {
    if (!viewer) fail(401, 'Unauthenticated.');
    const invoice = invoices.get(params.token);
    const { amount, payee, ticker } = invoice;
    return { data: { amount, payee, ticker, status: invoices.status(invoice) } };
  });

  post('/v2/express-withdraw/:token', ({ account, params }) => {
    const invoice = invoices.get(params.token);
    const { amount, payee, ticker } = invoice;
    return product(WithdrawalRequests).open(
      { account, amount, ticker, details: { payee } },
      {
        // Runs when the withdrawal is opened and again when it is confirmed. Two customers may
        // both hold a draft for one invoice; the first to confirm pays it, and the other gets 409.
        check: () => {
          const status = invoices.status(invoice);
          if (status === 'used') fail(409, 'This request is paid already');
          if (status === 'expired') fail(410, 'This request has expired');
        },
        onConfirmed: () => {
          // Changes the object held in the map, which is what every other draft for this token
          // sees.
          invoice.isPaid = true;
        },
      },
    );
  });
}

export function expressWithdrawControls({ product }: Exchange) {
  return {
    /** A payee asks for money; the link is /express-withdraw?token=… */
    'express-token': (asked: Partial<Asked> & { lifetime?: number }) => {
      const { amount = '25', lifetime = HOUR, payee = 'Northwind Books', ticker = 'USDT' } = asked;
      return { token: product(ExpressInvoices).issue({ amount, payee, ticker }, lifetime) };
    },
  };
}

declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof expressWithdrawControls> {}
}
