import type { Account, Accounts } from './accounts';
import type { Clock } from './clock';
import type { Ledger, Wallet } from './ledger';

/** The accounts that exist when the exchange starts. */
export interface Demo {
  /** The demo account: money in every wallet, no sub-accounts. */
  main: Account;
  /** An account with two sub-accounts. */
  family: Account;
}

type Balances = [wallet: Wallet, balances: Record<string, string>][];

const DEMO_BALANCES: Balances = [
  [
    'main',
    {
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
  ],
  ['spot', { USDT: '2150.4', BTC: '0.052', ETH: '0.84', SOL: '6.2' }],
  ['margin', { USDT: '1000', BTC: '0.01' }],
  ['earn', { USDT: '1500', ETH: '0.5' }],
  ['hold', { KXT: '100' }],
];

const FAMILY_BALANCES: Balances = [
  ['main', { USDT: '12000', BTC: '0.5' }],
  ['spot', { USDT: '3000' }],
];

const SUB_BALANCES: Balances = [['main', { USDT: '750', ETH: '0.2' }]];

export function seed(
  { accounts, clock, ledger }: { accounts: Accounts; clock: Clock; ledger: Ledger },
  credentials: { email: string; password: string },
): Demo {
  const now = clock.now();
  const fill = (account: Account, balances: Balances) => {
    for (const [wallet, amounts] of balances) {
      for (const [ticker, amount] of Object.entries(amounts)) {
        ledger.credit(account, wallet, ticker, amount);
      }
    }
    return account;
  };
  const main = accounts.create({ ...credentials, nickname: 'Alex' }, now);
  const family = accounts.create(
    { email: 'family@korvex.test', password: credentials.password, nickname: 'Marta' },
    now,
  );
  const subs = [
    { alias: 'Savings', avatarColor: 'accentBlue' },
    { alias: 'Trading', avatarColor: 'accentGreen' },
  ].map((sub, index) =>
    accounts.create(
      { ...sub, main: family, email: `family+${index + 1}@korvex.test`, nickname: sub.alias },
      now,
    ),
  );
  fill(main, DEMO_BALANCES);
  fill(family, FAMILY_BALANCES);
  for (const sub of subs) {
    fill(sub, SUB_BALANCES);
  }
  return { main, family };
}
