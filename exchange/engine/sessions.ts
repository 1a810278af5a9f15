import { randomBytes } from 'node:crypto';
import type { Account, Accounts } from './accounts';
import type { Clock } from './clock';
import { Signal } from './signal';
import type { SignIn } from './signIn';
import { Tickets } from './tickets';

/** Where a request comes from. */
export type Visitor = {
  userAgent: string;
  ipAddress: string;
  /** Its code: LT. */
  country: string;
};

export type Session = {
  /** Known to the browser alone. */
  id: string;
  /** Names the session in lists. */
  publicId: string;
  /** Who signed in. */
  owner: Account;
  /** Who acts: changes when a main account enters one of its sub-accounts. */
  account: Account;
  visitor: Visitor;
  startedAt: number;
  lastActivityAt: number;
};

const SOCKET_TOKEN_LIFETIME = 60_000;
const MINUTE = 60_000;
const SIGN_IN_LIFETIME = 15 * MINUTE;

export class Sessions {
  private readonly sessions = new Map<string, Session>();
  private readonly endedIds = new Set<string>();
  private readonly socketTokens: Tickets<Session>;
  /** Sign-ins that something is still due for. Whatever ends their account's sessions ends them, too. */
  readonly signIns: Tickets<SignIn>;
  /** A session that ended or now acts for another account. */
  readonly changed = new Signal<Session>();
  /** A session that was ended from elsewhere. */
  readonly terminated = new Signal<Session>();
  readonly started = new Signal<Session>();

  constructor(
    private readonly clock: Clock,
    private readonly accounts: Accounts,
  ) {
    this.socketTokens = new Tickets(clock, SOCKET_TOKEN_LIFETIME);
    this.signIns = new Tickets(clock, SIGN_IN_LIFETIME);
  }

  start(account: Account, visitor: Visitor): Session {
    const now = this.clock.now();
    const session = {
      id: randomBytes(32).toString('base64url'),
      publicId: randomBytes(12).toString('hex'),
      owner: account,
      account,
      visitor,
      startedAt: now,
      lastActivityAt: now,
    };
    this.sessions.set(session.id, session);
    this.started.emit(session);
    return session;
  }

  /**
   * The session of a request, which counts as activity. One that lay idle for too long ends, and so
   * does that of an account that was frozen or blocked meanwhile.
   */
  find(id: string | undefined): Session | undefined {
    const session = id === undefined ? undefined : this.sessions.get(id);
    if (!session) return undefined;
    const now = this.clock.now();
    const { owner } = session;
    const isIdle =
      owner.logoutTime !== null && now - session.lastActivityAt > owner.logoutTime * MINUTE;
    if (isIdle || this.accounts.stateOf(owner) !== 'open') {
      this.end(session);
      return undefined;
    }
    session.lastActivityAt = now;
    return session;
  }

  /** Whether the session is of an earlier run of the exchange, which forgets all when it stops. */
  isForgotten(id: string): boolean {
    return !this.sessions.has(id) && !this.endedIds.has(id);
  }

  /** Everything that is signed in as the account. */
  list(owner: Account): Session[] {
    return [...this.sessions.values()].filter((session) => session.owner === owner);
  }

  end(session: Session): void {
    if (this.sessions.delete(session.id)) {
      this.endedIds.add(session.id);
      this.changed.emit(session);
    }
  }

  /** Ends a session from elsewhere; its phone learns of it. */
  terminate(session: Session): void {
    this.end(session);
    this.terminated.emit(session);
  }

  /** Every session that belongs to the account or acts for it. */
  of(account: Account): Session[] {
    return [...this.sessions.values()].filter(
      (session) => session.owner === account || session.account === account,
    );
  }

  terminateAll(account: Account): void {
    this.signInsDrop(account);
    for (const session of this.of(account)) this.terminate(session);
  }

  /** Leaves its owner signed in with this session alone. */
  terminateOthers(session: Session): void {
    this.signInsDrop(session.owner);
    for (const other of this.list(session.owner)) if (other !== session) this.terminate(other);
  }

  switchTo(session: Session, account: Account): void {
    session.account = account;
    this.changed.emit(session);
  }

  /** A short-lived pass with which a trade socket names its session, once. */
  socketTokenMake(session: Session): string {
    return this.socketTokens.make(session);
  }

  socketTokenUse(token: unknown): Session | undefined {
    const session = this.socketTokens.take(token);
    return session && this.sessions.has(session.id) ? session : undefined;
  }

  private signInsDrop(owner: Account): void {
    this.signIns.drop(({ account }) => account === owner);
  }
}
