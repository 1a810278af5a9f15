import { randomBytes } from 'node:crypto';
import type { Account } from './accounts';
import type { Clock } from './clock';
import { Signal } from './signal';

export interface Session {
  id: string;
  /** Who acts: changes when a main account enters one of its sub-accounts. */
  account: Account;
  startedAt: number;
}

const SOCKET_TOKEN_LIFETIME = 60_000;

export class Sessions {
  private readonly sessions = new Map<string, Session>();
  private readonly socketTokens = new Map<string, { session: Session; expiresAt: number }>();
  /** A session that ended or now acts for another account. */
  readonly changed = new Signal<Session>();
  /** A session that the exchange ended, not its user. */
  readonly terminated = new Signal<Session>();

  constructor(private readonly clock: Clock) {}

  start(account: Account): Session {
    const session = {
      id: randomBytes(32).toString('base64url'),
      account,
      startedAt: this.clock.now(),
    };
    this.sessions.set(session.id, session);
    return session;
  }

  find(id: string | undefined): Session | undefined {
    return id === undefined ? undefined : this.sessions.get(id);
  }

  end(session: Session): void {
    if (this.sessions.delete(session.id)) {
      this.changed.emit(session);
    }
  }

  /** Ends every session that acts for the account; its user learns of it. */
  terminateAll(account: Account): void {
    const ended = [...this.sessions.values()].filter((session) => session.account === account);
    for (const session of ended) {
      this.end(session);
      this.terminated.emit(session);
    }
  }

  switchTo(session: Session, account: Account): void {
    session.account = account;
    this.changed.emit(session);
  }

  /** A short-lived pass with which a trade socket names its session, once. */
  socketTokenMake(session: Session): string {
    const now = this.clock.now();
    for (const [token, { expiresAt }] of this.socketTokens) {
      if (expiresAt < now) {
        this.socketTokens.delete(token);
      }
    }
    const token = randomBytes(24).toString('base64url');
    this.socketTokens.set(token, { session, expiresAt: now + SOCKET_TOKEN_LIFETIME });
    return token;
  }

  socketTokenUse(token: unknown): Session | undefined {
    const entry = typeof token === 'string' ? this.socketTokens.get(token) : undefined;
    if (!entry) {
      return undefined;
    }
    this.socketTokens.delete(token as string);
    const isValid = entry.expiresAt >= this.clock.now() && this.sessions.has(entry.session.id);
    return isValid ? entry.session : undefined;
  }
}
