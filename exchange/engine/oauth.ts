import { randomBytes } from 'node:crypto';
import type { Account } from './accounts';
import type { Clock } from './clock';
import type { Phrase } from './languages';

/** An application that may ask users for access. */
export type Client = {
  id: string;
  name: string;
  description: Phrase;
  /** Where its users are sent back to; a path is one of this exchange. */
  redirectUrl: string;
  isApiKey: boolean;
};

export type Grant = {
  id: string;
  account: Account;
  client: Client;
  scopes: Scope[];
  createdAt: number;
};

const CLIENTS: Client[] = [
  {
    id: 'portfolio-tracker',
    name: 'Ledgerleaf',
    description: {
      en: 'Keeps track of your portfolio and prepares tax reports.',
      uk: 'Стежить за вашим портфелем і готує податкові звіти.',
      zh: '跟踪您的投资组合并准备税务报告。',
    },
    redirectUrl: '/dev/oauth-client',
    isApiKey: false,
  },
  {
    id: 'trading-partner',
    name: 'Tradewind',
    description: {
      en: 'Runs trading strategies on your account.',
      uk: 'Виконує торгові стратегії у вашому акаунті.',
      zh: '在您的账户中运行交易策略。',
    },
    redirectUrl: '/dev/oauth-client',
    isApiKey: true,
  },
];

type Scope = { name: string; text: Phrase };

const SCOPES: Scope[] = [
  {
    name: 'profile',
    text: {
      en: 'See your email address and nickname',
      uk: 'Бачити вашу ел. пошту й нікнейм',
      zh: '查看您的邮箱和昵称',
    },
  },
  {
    name: 'balance:read',
    text: { en: 'See your balances', uk: 'Бачити ваші баланси', zh: '查看您的余额' },
  },
  {
    name: 'history:read',
    text: {
      en: 'See your trades, deposits and withdrawals',
      uk: 'Бачити ваші угоди, поповнення й виведення',
      zh: '查看您的交易、充值和提现',
    },
  },
  {
    name: 'order:write',
    text: {
      en: 'Place and cancel orders',
      uk: 'Створювати й скасовувати ордери',
      zh: '下单和撤单',
    },
  },
];

/** The applications that act for users, and what each user lets them do. */
export class OAuth {
  private grants: Grant[] = [];

  constructor(private readonly clock: Clock) {}

  client(id: unknown): Client | undefined {
    return CLIENTS.find((client) => client.id === id);
  }

  /** The scopes of a list of names; `undefined` when one of them doesn't exist. */
  scopes(names: string[]): Scope[] | undefined {
    const found = SCOPES.filter(({ name }) => names.includes(name));
    return found.length === new Set(names).size ? found : undefined;
  }

  /** Takes the place of what the account allowed the client before. */
  grant(account: Account, client: Client, scopes: Scope[]): void {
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
