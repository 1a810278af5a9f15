import { randomBytes } from 'node:crypto';
import type { OAuthScope } from '#/features/oauth/core/api/oauthClientQuery';
import type { Account } from './accounts';
import type { Clock } from './clock';

/** An application that may ask users for access. */
export type Client = {
  id: string;
  name: string;
  description: string;
  /** Where its users are sent back to; a path is one of this exchange. */
  redirectUrl: string;
  isApiKey: boolean;
};

export type Grant = {
  id: string;
  account: Account;
  client: Client;
  scopes: OAuthScope[];
  createdAt: number;
};

const CLIENTS: Client[] = [
  {
    id: 'portfolio-tracker',
    name: 'Ledgerleaf',
    description: 'Keeps track of your portfolio and prepares tax reports.',
    redirectUrl: '/dev/oauth-client',
    isApiKey: false,
  },
  {
    id: 'trading-partner',
    name: 'Tradewind',
    description: 'Runs trading strategies on your account.',
    redirectUrl: '/dev/oauth-client',
    isApiKey: true,
  },
];

const SCOPES: OAuthScope[] = [
  { scope_name: 'profile', scope_description: 'See your email address and nickname' },
  { scope_name: 'balance:read', scope_description: 'See your balances' },
  { scope_name: 'history:read', scope_description: 'See your trades, deposits and withdrawals' },
  { scope_name: 'order:write', scope_description: 'Place and cancel orders' },
];

/** The applications that act for users, and what each user lets them do. */
export class OAuth {
  private grants: Grant[] = [];

  constructor(private readonly clock: Clock) {}

  client(id: unknown): Client | undefined {
    return CLIENTS.find((client) => client.id === id);
  }

  /** The scopes of a list of names; `undefined` when one of them doesn't exist. */
  scopes(names: string[]): OAuthScope[] | undefined {
    const found = SCOPES.filter(({ scope_name }) => names.includes(scope_name));
    return found.length === new Set(names).size ? found : undefined;
  }

  /** Takes the place of what the account allowed the client before. */
  grant(account: Account, client: Client, scopes: OAuthScope[]): void {
    this.revoke(account, { clientId: client.id });
    const id = randomBytes(8).toString('hex');
    this.grants.push({ id, account, client, scopes, createdAt: this.clock.now() });
  }

  of(account: Account): Grant[] {
    return this.grants.filter((grant) => grant.account === account);
  }

  /** Takes back one grant, one client's or all of them. */
  revoke(account: Account, { clientId, id }: { clientId?: unknown; id?: unknown }): void {
    this.grants = this.grants.filter(
      (grant) =>
        grant.account !== account ||
        (clientId !== undefined && grant.client.id !== clientId) ||
        (id !== undefined && grant.id !== id),
    );
  }
}
