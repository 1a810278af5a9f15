import { createHash, randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';

/** One person's account, or a sub-account of one. */
export interface Account {
  id: number;
  externalId: string;
  email: string;
  passwordHash: string | null;
  /** The account that owns this sub-account; `null` for a main account. */
  mainAccountExternalId: string | null;
  nickname: string;
  alias: string | null;
  avatarColor: string | null;
  country: string;
  language: string;
  createdAt: number;
  isBlocked: boolean;
}

export interface AccountDraft {
  email: string;
  password?: string;
  nickname: string;
  main?: Account;
  alias?: string;
  avatarColor?: string;
  country?: string;
}

function passwordHashMake(password: string): string {
  const salt = randomBytes(16);
  return `${salt.toString('hex')}:${scryptSync(password, salt, 32).toString('hex')}`;
}

function passwordMatches(password: string, stored: string): boolean {
  const [salt = '', hash = ''] = stored.split(':');
  const given = scryptSync(password, Buffer.from(salt, 'hex'), 32);
  return timingSafeEqual(given, Buffer.from(hash, 'hex'));
}

export class Accounts {
  private readonly list: Account[] = [];

  create(draft: AccountDraft, now: number): Account {
    const account: Account = {
      id: 100_001 + this.list.length,
      // The same after a restart, so that the app goes on with the same user.
      externalId: createHash('sha256').update(draft.email).digest('hex').slice(0, 24),
      email: draft.email,
      passwordHash: draft.password === undefined ? null : passwordHashMake(draft.password),
      mainAccountExternalId: draft.main?.externalId ?? null,
      nickname: draft.nickname,
      alias: draft.alias ?? null,
      avatarColor: draft.avatarColor ?? null,
      country: draft.country ?? 'LT',
      language: 'en',
      createdAt: now,
      isBlocked: false,
    };
    this.list.push(account);
    return account;
  }

  byId(id: number): Account | undefined {
    return this.list.find((account) => account.id === id);
  }

  byExternalId(externalId: string): Account | undefined {
    return this.list.find((account) => account.externalId === externalId);
  }

  byEmail(email: string): Account | undefined {
    const wanted = email.trim().toLowerCase();
    return this.list.find((account) => account.email.toLowerCase() === wanted);
  }

  /** The account behind an e-mail and its password; nothing when either is wrong. */
  byCredentials(email: string, password: string): Account | undefined {
    const account = this.byEmail(email);
    const isRight = account?.passwordHash && passwordMatches(password, account.passwordHash);
    return isRight ? account : undefined;
  }

  subAccounts(main: Account): Account[] {
    return this.list.filter((account) => account.mainAccountExternalId === main.externalId);
  }
}
