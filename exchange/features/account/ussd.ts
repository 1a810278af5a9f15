/*
 * Connects a phone number to an account by means of a short-lived code. The user gets the code
 * after a second factor, the `ussd-connect` control plays the operator and hands it in, and
 * `connect` turns it into a connection. Only then can a PIN be set or the number be disconnected,
 * each with a second factor again. Codes and connections are kept apart, by account, in the one
 * `UssdConnections` that routes and controls share.
 */
import { randomInt } from 'node:crypto';
import type { UssdAccount } from '#/features/account/core/api/ussd';
import type { Whose } from '../../controlClient';
import type { Account } from '../../engine/accounts';
import { MINUTE, secondsOf } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { passwordHashMake } from '../../engine/passwords';
import type { Routes } from '../../server/routes';
import { twoFaConfirm } from '../../server/twoFaConfirm';

export const USSD_CODE_LIFETIME = 3 * MINUTE;

/**
 * `pinHash` is null until a PIN is set, and connecting anew starts without one.
 */
type Connection = { phone: string; connectedAt: number; pinHash: string | null };

/** The phone numbers that reach an account through their operator's menu. */
export class UssdConnections {
  readonly byAccount = new Map<Account, Connection>();
  private readonly codes = new Map<Account, { code: string; expiresAt: number }>();

  constructor(private readonly exchange: Exchange) {}

  get(account: Account): Connection {
    return this.byAccount.get(account) ?? fail(409, 'No phone number is connected');
  }

  /** Takes the place of an earlier code. */
  codeMake(account: Account): string {
    // A connected account has to disconnect first, so `connect` never replaces a number by way of
    // a new code.
    if (this.byAccount.has(account)) fail(409, 'A phone number is connected already');
    // The number lies between 0 and 99,999,999, and padding keeps it at eight digits: 4207 becomes
    // '00004207'. It stays a string so that the zeros survive.
    const code = String(randomInt(100_000_000)).padStart(8, '0');
    this.codes.set(account, { code, expiresAt: this.exchange.clock.now() + USSD_CODE_LIFETIME });
    return code;
  }

  /** The operator's side. Without `code`, the user has typed the right one. */
  connect(account: Account, phone: string, code?: string): void {
    const now = this.exchange.clock.now();
    const waiting = this.codes.get(account);
    // A code is too old from the moment `expiresAt` itself. When `code` is left out, the waiting
    // one is compared with itself and matches, but one must still be waiting and in time.
    if (!waiting || waiting.expiresAt <= now || waiting.code !== (code ?? waiting.code)) {
      fail(422, 'The code is wrong or too old');
    }
    // A code connects once; the next connection needs a new one.
    this.codes.delete(account);
    this.byAccount.set(account, { phone, connectedAt: now, pinHash: null });
  }
}

export function ussdRoutes({ get, post }: Routes, exchange: Exchange) {
  const connections = exchange.product(UssdConnections);

  get('/v2/ussd', ({ account }): { data: UssdAccount } => {
    const connection = connections.byAccount.get(account);
    if (!connection) return { data: { isConnected: false } };
    const { connectedAt, phone } = connection;
    return { data: { isConnected: true, connectedAt: secondsOf(connectedAt), phone } };
  });

  post('/v2/ussd', async (call) => {
    await twoFaConfirm(call, exchange, 'factor');
    return { data: { code: connections.codeMake(call.account) } };
  });

  post('/v2/ussd/pin', async (call) => {
    // Fails with 409 before a second factor is asked for, when there is no number to set a PIN
    // for.
    const connection = connections.get(call.account);
    // The PIN arrives as `code`, though its error is shown at the field 'pin'. It has to be sent
    // as a string: the number 420 would lack the zero of '0420' and be refused.
    const pin = String(call.body.code);
    if (!/^\d{4}$/.test(pin)) failField('pin', 'Enter exactly 4 digits');
    await twoFaConfirm(call, exchange, 'factor');
    connection.pinHash = passwordHashMake(pin);
  });

  post('/v2/ussd/disconnect', async (call) => {
    // Called only for its 409 when nothing is connected; the result isn't needed.
    connections.get(call.account);
    await twoFaConfirm(call, exchange, 'factor');
    connections.byAccount.delete(call.account);
  });
}

export function ussdControls({ product }: Exchange) {
  return {
    /** The user enters the connection code in the operator's menu. */
    'ussd-connect': (body: { code?: string; phone?: string }, { account }: Whose) =>
      product(UssdConnections).connect(account, body.phone ?? '+380 63 555 0142', body.code),
  };
}

declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof ussdControls> {}
}
