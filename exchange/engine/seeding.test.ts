/** @jest-environment node */
import { testExchangeStart } from '../testExchange';
import { DAY } from './clock';
import { exchangeMake } from './Exchange';
import type { Seed } from './seeding';

// The seed spends more than the demo account is listed with, so the opening amounts have to be
// raised to cover it, and what is left over at the end has to go again.
test("a seed may spend and earn as it likes: today's balances are those that were named", () => {
  const spender: Seed = ({ demo, deposits, ledger, scheduler, withdrawals }, seed) => {
    const account = demo.main;
    seed.ago(10 * DAY, () => deposits.credit({ account, ticker: 'AVAX', amount: '3' }));
    seed.ago(30 * DAY, () => {
      withdrawals.debit({ account, ticker: 'USDT', amount: '90000' });
      ledger.debit(account, 'spot', 'SOL', '50', { kind: 'plan', id: 1 });
      // Planned while the clock shows 30 days ago, so it falls due 29 days ago and not tomorrow.
      scheduler.after(DAY, () => deposits.credit({ account, ticker: 'USDT', amount: '89000' }));
    });
  };
  const credentials = { email: 'a@b.test', password: 'Secret-1' };
  const { clock, demo, ledger } = exchangeMake(credentials, [spender]);
  const course = (wallet: string, ticker: string) =>
    ledger
      .entries(demo.main)
      .filter((entry) => entry.wallet === wallet && entry.ticker === ticker)
      .map(({ at, holding }) => `${Math.round((clock.now() - at) / DAY)}: ${holding.available}`);

  // No AVAX is listed for the account, so the 3 that came in leave again on the same day.
  expect(course('main', 'AVAX')).toEqual(['10: 3', '10: 0']);
  // The opening amount is the 6.2 listed plus the 50 spent later.
  expect(course('spot', 'SOL')).toEqual(['370: 56.2', '30: 6.2']);
  // The last step takes out 84179.45, which brings 89000 down to the listed 4820.55.
  expect(course('main', 'USDT').slice(-3)).toEqual(['30: 0', '29: 89000', '29: 4820.55']);
});

test('every product starts, and the past that they write adds up', async () => {
  const { exchange, me } = await testExchangeStart();
  const { accounts, clock, deposits, ledger, transfers, withdrawals } = exchange;
  const wallets = ['main', 'spot', 'margin'] as const;
  expect(wallets.map((wallet) => me.balance('USDT', wallet))).toEqual([
    '4820.55',
    '2150.4',
    '1000',
  ]);

  const records = { deposit: deposits, withdrawal: withdrawals, transfer: transfers };
  const flawed = accounts
    .all()
    .flatMap((account) => ledger.entries(account))
    .filter(({ account, at, holding, record }) => {
      // Kinds other than these three give `undefined` here, and their entries are checked only for
      // amounts and time.
      const own = records[record.kind as keyof typeof records];
      const isBelowZero = Object.values(holding).some((part) => part.lt(0));
      return isBelowZero || at > clock.now() || (own && !own.find(account, record.id));
    });
  // Comparing a list with an empty one, rather than a count with zero, makes a failure print the
  // ticker and record of each bad entry.
  expect(flawed.map(({ ticker, record }) => ({ ticker, ...record }))).toEqual([]);
});
