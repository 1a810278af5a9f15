/*
 * Fills a new exchange with accounts to try it out on. `demoMake` comes first and opens the two
 * main accounts; `accountsSeed` then gives them balances and messages, and adds the sub-accounts
 * and one account for each kind of sign-in. The tables above the functions hold the data, so a new
 * case is mostly a new row.
 */
import type { Account, AccountDraft, Accounts } from './accounts';
import type { Exchange } from './Exchange';
import type { Message } from './inbox';
import { ACCOUNT_AGE, type Balances, type Seeding } from './seeding';
import { seedPasskeyMake } from './seedPasskey';

/** The accounts that exist when the exchange starts. */
export type Demo = {
  /** The demo account: money in every wallet, no sub-accounts. */
  main: Account;
  /** An account with two sub-accounts. */
  family: Account;
};

/**
 * The tests of the seeding expect some of these figures, such as 4820.55 USDT in main and 6.2 SOL
 * in spot, so a change here needs one there.
 */
const DEMO_BALANCES: Balances = {
  main: {
    USDT: '4820.55',
    BTC: '0.18402155',
    ETH: '1.2504',
    KXT: '125',
    SOL: '14.75',
    XRP: '860',
    ADA: '1200',
    DOGE: '3500',
    TON: '95.4',
    EUR: '640.20',
    UAH: '12500',
    USDC: '300',
    PEPE: '18500000',
  },
  spot: { USDT: '2150.4', BTC: '0.052', ETH: '0.84', SOL: '6.2' },
  margin: { USDT: '1000', BTC: '0.01' },
  earn: { USDT: '1500', ETH: '0.5' },
  hold: { KXT: '100' },
};

const FAMILY_BALANCES: Balances = { main: { USDT: '12000', BTC: '0.5' }, spot: { USDT: '3000' } };

const SUB_BALANCES: Balances = { main: { USDT: '750', ETH: '0.2' } };

const SUB_ACCOUNTS = [
  { alias: 'Savings', avatarColor: 'accentBlue' },
  { alias: 'Trading', avatarColor: 'accentGreen' },
];

/**
 * The two flags aren't part of an account's draft; `accountsSeed` takes them out and acts on them
 * after the account exists.
 */
type SignInDraft = Partial<AccountDraft> & {
  hasTotp?: boolean;
  hasPasskey?: boolean;
};

/** Accounts for every way in which a sign-in can go, by the first part of their e-mail. */
const SIGN_INS: Record<string, SignInDraft> = {
  newdevice: { devices: [] },
  totp: { hasTotp: true },
  passkey: { hasPasskey: true },
  both: { hasTotp: true, hasPasskey: true },
  frozen: { state: 'frozen' },
  blocked: { state: 'blocked' },
  locked: { state: 'locked' },
  robot: { isSuspicious: true },
};

/** Of every seeded authenticator app. */
export const SEED_TOTP_SECRET = 'JBSWY3DPEHPK3PXPJBSWY3DPEHPK3PXP';

/**
 * In seconds, unlike the scheduler's milliseconds: an age of 3 * HOUR is 10800.
 */
const HOUR = 3600;
const MESSAGES: [tab: Message['tab'], title: string, text: string, age: number][] = [
  ['transactions', 'Deposit received', '0.05 BTC has been added to your main balance.', HOUR],
  ['trade', 'Order filled', 'You bought 0.25 ETH at 3,120.40 USDT.', 3 * HOUR],
  ['activity', 'Weekly summary', 'Your portfolio gained 2.4% this week.', 20 * HOUR],
  ['cards', 'Card payment', 'You paid 12.90 EUR at the Corner Bakery.', 27 * HOUR],
  [
    'system',
    'Planned maintenance',
    'Withdrawals pause on Sunday from 02:00 to 03:00 UTC.',
    30 * HOUR,
  ],
  ['transactions', 'Withdrawal sent', '250 USDT is on its way to your address.', 52 * HOUR],
  ['miningPool', 'Payout', '0.00012 BTC from the mining pool.', 75 * HOUR],
];

export function demoMake(
  accounts: Accounts,
  credentials: { email: string; password: string },
  now: number,
): Demo {
  // `isSeeded` comes after the draft's own fields, so no draft can switch it off, and the creation
  // time lies `ACCOUNT_AGE` before now.
  const open = (draft: AccountDraft) =>
    accounts.create({ ...draft, isSeeded: true }, now - ACCOUNT_AGE);
  const main = open({ ...credentials, nickname: 'Alex' });
  // The family account takes over the finished hash, so the password from `credentials` opens both
  // accounts.
  const { passwordHash } = main;
  return { main, family: open({ email: 'family@korvex.test', passwordHash, nickname: 'Marta' }) };
}

export function accountsSeed({ demo, inbox, passkeys, totps }: Exchange, seed: Seeding): void {
  seed.balances(demo.main, DEMO_BALANCES);
  seed.balances(demo.family, FAMILY_BALANCES);
  for (const [index, sub] of SUB_ACCOUNTS.entries()) {
    // Without a password hash of its own, a sub-account hangs on the family account through
    // `main`. The index makes the names family+1 and family+2.
    const draft = { ...sub, main: demo.family, nickname: sub.alias, passwordHash: null };
    seed.account(`family+${index + 1}`, SUB_BALANCES, draft);
  }
  for (const [tab, title, text, age] of MESSAGES) inbox.add(demo.main, { tab, title, text }, age);
  for (const [name, { hasTotp, hasPasskey, ...draft }] of Object.entries(SIGN_INS)) {
    const account = seed.account(name, { main: { USDT: '1000' } }, draft);
    if (hasTotp) totps.set(account, SEED_TOTP_SECRET);
    if (hasPasskey) {
      // Only the public half is kept here. The key pair is derived from the e-mail, so a test can
      // make the same private half again by calling this with the same account's data.
      const { credential } = seedPasskeyMake(account.email, account.externalId);
      passkeys.add(account, credential, 'Phone');
    }
  }
}
