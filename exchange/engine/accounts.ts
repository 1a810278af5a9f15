import { createHash } from 'node:crypto';
import type { AuthProviderName } from '#/features/auth/core/api/authContract';
import { fail } from './fail';
import type { Language } from './languages';
import { passwordHashMake, passwordMatches } from './passwords';

/** Whether an account can be entered, and if not, why. */
type AccountState = 'open' | 'frozen' | 'blocked' | 'locked';

/** One person's account, or a sub-account of one. */
export type Account = {
  id: number;
  externalId: string;
  email: string;
  /** Without one, the account is entered through a provider or its main account. */
  passwordHash: string | null;
  /** The account that owns this sub-account; `null` for a main account. */
  mainAccountExternalId: string | null;
  nickname: string;
  alias: string | null;
  avatarColor: string | null;
  country: string;
  /** The one that the exchange writes to its owner in. */
  language: Language;
  createdAt: number;
  state: AccountState;
  /** Devices that have been confirmed; `null` where any device may sign in. */
  devices: Set<string> | null;
  /** Signs in only with a solved puzzle. */
  isSuspicious: boolean;
  /** The e-mail of the identity with which each provider signs the user in. */
  providers: Partial<Record<AuthProviderName, string>>;
  /** Minutes after which an idle session ends; `null` until the user has chosen. */
  logoutTime: number | null;
  isQrLoginOn: boolean;
  /** Where it may place orders: a main account decides that for its sub-accounts. */
  rights: { spotEnabled: boolean; collateralEnabled: boolean };
  consents: Consents | null;
  /** A seed or a test has made it: it never went through the registration. */
  isSeeded: boolean;
  /** Keeps it out of answers, also as the owner of a record that is sent whole. */
  toJSON: () => void;
};

/** What the user agreed to when registering, and who brought them. */
type Consents = {
  terms: boolean;
  acceptWarning: boolean;
  commercialEmails: boolean;
  processingPersonalData: boolean;
  referralCode: string | null;
  affiliateCode: string | null;
  affiliateIsAnonymous: boolean;
};

export type AccountDraft = {
  email: string;
  password?: string;
  passwordHash?: string | null;
  nickname: string;
  main?: Account;
  alias?: string;
  avatarColor?: string;
  country?: string;
  language?: Language;
  state?: AccountState;
  devices?: string[];
  isSuspicious?: boolean;
  consents?: Consents;
  isSeeded?: boolean;
};

/** The same after a restart, so that the app goes on with the same user. */
export function externalIdMake(email: string): string {
  return createHash('sha256').update(email).digest('hex').slice(0, 24);
}

/** To throw would end the workers of tests, which hand over what was compared as JSON, too. */
function toJSON(): void {
  console.error(
    'An account stays out of all JSON, with its password hash: name the fields that an answer needs',
  );
}

export class Accounts {
  private list: Account[] = [];
  private lastId = 100_000;

  create(draft: AccountDraft, now: number): Account {
    const { password, passwordHash = null } = draft;
    const account: Account = {
      id: ++this.lastId,
      externalId: externalIdMake(draft.email),
      email: draft.email,
      passwordHash: password === undefined ? passwordHash : passwordHashMake(password),
      mainAccountExternalId: draft.main?.externalId ?? null,
      nickname: draft.nickname,
      alias: draft.alias ?? null,
      avatarColor: draft.avatarColor ?? null,
      country: draft.country ?? 'LT',
      language: draft.language ?? 'en',
      createdAt: now,
      state: draft.state ?? 'open',
      devices: draft.devices ? new Set(draft.devices) : null,
      isSuspicious: draft.isSuspicious ?? false,
      providers: {},
      logoutTime: null,
      isQrLoginOn: true,
      rights: { spotEnabled: true, collateralEnabled: true },
      consents: draft.consents ?? null,
      isSeeded: draft.isSeeded ?? false,
      toJSON,
    };
    this.list.push(account);
    return account;
  }

  /** `owed` says why money would be lost if an account were gone now. */
  constructor(private readonly owed: (account: Account) => string | undefined = () => undefined) {}

  /** Nobody leaves money behind that is still due to them, nor does a sub-account. */
  leaveCheck(account: Account): void {
    const message = this.owed(account);
    if (message) fail(409, message, { notification: { message } });
  }

  /** Nothing finds the account any more, and its e-mail is free again. */
  remove(account: Account): void {
    this.leaveCheck(account);
    this.list = this.list.filter((each) => each !== account);
  }

  all(): readonly Account[] {
    return this.list;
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

  byProvider(provider: AuthProviderName, identity: string): Account | undefined {
    return this.list.find(({ providers }) => providers[provider] === identity);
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

  /** The account that a sub-account belongs to; a main account itself. */
  mainOf(account: Account): Account {
    return this.byExternalId(account.mainAccountExternalId ?? '') ?? account;
  }

  /** A sub-account is closed together with its main account. */
  stateOf(account: Account): AccountState {
    return account.state === 'open' ? this.mainOf(account).state : account.state;
  }
}
