/*
 * Hands out short-lived codes for signing in a computer by QR code. `start` files a login under
 * its own code, and `find` looks it up by that code until its two minutes are over.
 */
import { randomBytes } from 'node:crypto';
import type { Account } from './accounts';
import type { Clock } from './clock';
import type { Visitor } from './sessions';
import { Tickets } from './tickets';

/** A computer that shows a code and waits to be signed in. */
export type QrLogin = {
  code: string;
  visitor: Visitor;
  createdAt: number;
  /**
   * Starts as 'waiting'; an account here takes the place of both words.
   */
  state: 'waiting' | 'declined' | Account;
};

const LIFETIME = 2 * 60_000;

export class QrLogins {
  private readonly logins: Tickets<QrLogin>;

  constructor(private readonly clock: Clock) {
    this.logins = new Tickets(clock, LIFETIME);
  }

  start(visitor: Visitor): QrLogin {
    const code = `kx_login_${randomBytes(12).toString('hex')}`;
    const login: QrLogin = { code, visitor, createdAt: this.clock.now(), state: 'waiting' };
    this.logins.make(login, code);
    return login;
  }

  find(code: unknown): QrLogin | undefined {
    return this.logins.find(code);
  }
}
